using System.Numerics;
using Engine;

namespace Game.Tests.World;

/// <summary>A bunker of the enemy in an empty field.</summary>
public class BunkerTests : Field
{
    private const float HalfWidth = 3;

    private readonly Game.Health _bunker;

    public BunkerTests()
    {
        SceneObject bunker = Put("battle/Bunker", Middle);
        List<BattleEntity> targets = [];
        bunker.GetAll(targets, Search.Below);
        foreach (BattleEntity target in targets)
            target.teamId = TeamId.SWAT;
        _bunker = bunker.Get<Game.Health>()!;
        foreach (Game.Character character in Battle.Characters)
        {
            character.Health.GodMode = true;
            character.BattleEntity.isTarget = false;
        }
        Battle.RebuildEnemies();
    }

    private static void Act(Game.Character who, PlayerInput input, PlayerActionInput action = default)
    {
        who.input.ApplyInput(input);
        who.input.ApplyActionInput(action);
    }

    private static Vector3 Way(float angle)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(sin, 0, cos);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_faces_it_hits_it(bool isCrouching)
    {
        Game.Character[] team =
        [
            .. Battle.Players.Where(p => p.teamId == Hero.GetTeamId()).Select(p => p.ActiveAvatar),
        ];
        if (isCrouching)
            foreach (Game.Character who in team)
                Act(who, default, new() { crouchButton = true });
        List<string> silent = [];
        foreach (float distance in (float[])[0.6f, 4.8f])
            for (float angle = 0; angle < 360; angle += 22.5f)
            {
                Vector3 way = Way(angle);
                float corner = HalfWidth / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Z));
                _bunker.SetValue(_bunker.GetMaxValue(), default);
                foreach (Game.Character who in team)
                {
                    who.Object.Position = Middle + way * (corner + distance);
                    who.Object.Angles = new(0, angle + 180, 0);
                    who.weapon.PrimaryWeapon!.ResetAmmo(who);
                    Act(who, new() { direction = (angle + 180) % 360 });
                }
                Wait(1.5f);
                silent.AddRange(
                    team.Where(who => _bunker.GetTimeSinceLastDamagedByMs(who) is < 0 or > 1400)
                        .Select(who =>
                            $"{who.weapon.PrimaryWeapon!.Object.Name} at {angle}° and {distance} m"
                        )
                );
            }
        Assert.Empty(silent);
    }

    [Theory]
    [InlineData("Tank", "RightHatch", DamageType.MachineGun, DamageType.Tank)]
    [InlineData("Switchboard", "Entrance", DamageType.StationaryMachineGun)]
    public void So_do_gunners(string mount, string entrance, params DamageType[] weapons)
    {
        SceneObject place = Put($"vehicles/{mount}", Middle + new Vector3(0, 0.05f, 40));
        Hero.controllable.EnterToControllable(
            place.GetBelow<MachineGun>()!,
            place.FindBelow(entrance)!.Get<ControllableEntrance>()!
        );
        Wait(3);
        HashSet<DamageType> hits = [];
        _bunker.onValueChanged += change => hits.Add(change.impactDealer.damageType);
        for (int angle = 0; angle < 360; angle += 45)
        {
            _bunker.Object.Position = place.Position + 12 * Way(angle);
            PlayerInput input = new() { direction = angle };
            for (int i = 0; i < 130; i++)
            {
                Act(Hero, input);
                Wait(0.03f);
            }
            hits.Clear();
            Act(Hero, input, new() { firstAbilityButton = true });
            Wait(1);
            Assert.Equal(weapons.Order(), hits.Order());
        }
    }
}
