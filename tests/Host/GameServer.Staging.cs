using System.Numerics;
using Player = Game.BattleManager.Player;

namespace Host;

// Sets up situations for tests that would take too long to play.
public sealed partial class GameServer
{
    /// <summary>An empty area of the dockyard, with thirty metres of free ground to the east.</summary>
    private static readonly Vector3 Quay = new(-32, 0, 6);

    private Character? _enemy;

    private IEnumerable<Player> Humans => _battle.Players.Where(player => !player.isBot);

    /// <summary>Teleports the human players to the entrance of a seat and makes them invulnerable.</summary>
    public void BringTo(int seatId)
    {
        Controllable seat = World.GetObject<Controllable>(seatId)!;
        seat.Root.IsActive = true;
        // A tank that hasn't appeared yet would stand in its cover.
        foreach (SceneObject cover in Scenes.Roots.Where(o => o.Name.EndsWith("Sheet")))
            cover.IsActive = false;
        List<ControllableEntrance> doors = [];
        seat.Root.GetAll(doors, Search.Below, true);
        foreach (Player player in Humans)
        {
            _battle.HandlePlayerRespawn(
                player.ActiveAvatar,
                player,
                doors.First(d => d.Controllable == seat).Object
            );
            player.ActiveAvatar.Health.GodMode = true;
        }
    }

    /// <summary>Destroys the first intact prop of this name, with an explosion to its west.</summary>
    public static void Break(string name)
    {
        List<DestructibleObjectBase> props = [];
        Scenes.FindAll(props);
        SceneObject prop = props
            .First(p => p.Object.Name == name && p.Object.Get<Health>() is { IsDead: false })
            .Object;
        prop.GetBelow<ColliderMaterial>()!
            .HandleExplosionForce(prop.Position + new Vector3(-2, 0.5f, 0), 500, 6, [], default);
        prop.Get<Health>()!.SetValue(0, ImpactDealer.Physics);
    }

    /// <summary>
    /// Has a hero with the given ability or trait act in an empty area, with a friend beside it and an enemy in front, while
    /// all others idle.
    /// </summary>
    public void Perform(Deed deed)
    {
        if (deed.Kind == Deed.Does.Approach)
        {
            _enemy!.Object.Position = Quay + new Vector3(deed.Distance, 0, 0);
            return;
        }
        foreach (Player player in _battle.Players)
        {
            player.DebugDisableAi = true;
            player.ActiveAvatar.BattleEntity.isTarget = false;
        }
        Character actor = _battle
            .Players.Select(player => player.ActiveAvatar)
            .First(c => FindAbility(c, deed.Name) != null || GetTrait(c) == deed.Name);
        Character enemy = _enemy = _battle.Players.First(p => !p.ActiveAvatar.IsFriend(actor)).ActiveAvatar,
            friend =
                _battle
                    .Players.First(p => p.ActiveAvatar != actor && p.teamId == actor.GetTeamId())
                    .ActiveAvatar;
        Stand(actor, 0, 0);
        Stand(enemy, deed.Distance, 0);
        Stand(friend, -1, 1);
        _battle.Players.ForEach(player => player.ResetInput());
        switch (deed.Kind)
        {
            case Deed.Does.Use:
                enemy.BattleEntity.isTarget = true;
                FindAbility(actor, deed.Name)!.Use(actor, 1);
                break;
            case Deed.Does.Shoot:
                foreach (Character who in (Character[])[actor, enemy])
                    who.input.ApplyInput(new() { direction = 90 });
                enemy.BattleEntity.isTarget = true;
                break;
            case Deed.Does.Kill:
                enemy.Health.SetValue(0, new(actor, null, DamageType.AssaultRifle));
                break;
            case Deed.Does.Die:
                actor.Health.SetValue(0, new(enemy, null, DamageType.AssaultRifle));
                break;
            case Deed.Does.Reload:
                actor.weapon.PrimaryWeapon!.syncData.clipCapacity = 1;
                actor.reload.StartReload(true);
                break;
        }
    }

    private static AbstractAbility? FindAbility(Character character, string name) =>
        new[] { character.firstAbility.Ability, character.secondAbility.Ability }.FirstOrDefault(a =>
            a?.Id.GetName() == name
        );

    private static string? GetTrait(Character character) =>
        GameDataConfig.Instance.GetHero(character.GetHeroId())?.perk?.AssetName;

    private static void Stand(Character who, float east, float north)
    {
        who.Object.Position = Quay + new Vector3(east, 0, north);
        who.Object.Angles = new(0, 90, 0);
        who.input.Direction = 90;
        who.buffLogic.Clear();
        who.Health.SetMaxValue(5000);
        who.Health.SetValue(5000, ImpactDealer.empty);
    }

    /// <summary>Works in an offline battle too.</summary>
    public static void Stage(Incident incident)
    {
        Character hero = BattleManager.Instance.Players.First(player => !player.isBot).ActiveAvatar;
        hero.Health.SetImmune(0);
        hero.BattleEntity.isTarget = false;
        Vehicle vehicle = Scenes.Find<Vehicle>()!;
        switch (incident)
        {
            case Incident.TakesFlag:
                hero.Object.Position = World
                    .GetComponents<PickableItem>()!
                    .OfType<FlagItem>()
                    .First(flag => flag.TeamRestriction == hero.GetTeamId())
                    .Object.Position;
                break;
            case Incident.BringsFlag:
                hero.Object.Position = BattleManager
                    .GetGameModeLogic<CaptureTheFlagGameLogic>()!
                    .GetBase(hero.GetTeamId())!
                    .Value;
                break;
            case Incident.GetsIntoVehicle:
                ControllableEntrance door = vehicle.Object.GetBelow<ControllableEntrance>(true)!;
                hero.controllable.EnterToControllable(door.Controllable, door);
                break;
            case Incident.IsRunOver:
                hero.Health.SetValue(0, new(null, vehicle, DamageType.Vehicle), true);
                break;
        }
    }

    public void KillHumans()
    {
        foreach (Player player in Humans)
        {
            Character enemy = _battle.Players.First(other => other.teamId != player.teamId).ActiveAvatar;
            player.ActiveAvatar.Health.SetValue(0, new(enemy, null, DamageType.AssaultRifle));
        }
    }
}
