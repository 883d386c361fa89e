using System.Numerics;
using Engine;
using Game;
using KNet;
using Grid = Game.AI.Grid;

namespace Chance;

/// <summary>
/// A battle in which all heroes do everything at random. Nobody may leave the level, remain in a half state, or suddenly
/// be dead or elsewhere for no reason.
/// </summary>
public sealed class ChanceBattle
{
    /// <summary>In seconds. The longest regular state is an ability of ten seconds.</summary>
    private const float Longest = 12;

    /// <summary>In metres from the nearest place where one can walk.</summary>
    private const float FarOutside = 3.5f;

    /// <summary>In metres.</summary>
    private const float Below = -3;

    /// <summary>In metres a frame. The fastest vehicle drives 0.4.</summary>
    private const float LongestStep = 1;

    /// <summary>The speed in metres per second up to which a vehicle counts as parked.</summary>
    private const float Parked = 0.2f;

    /// <summary>What a living hero gets out of by himself, and after how many seconds at the latest.</summary>
    private static readonly (string Name, float Longest, Func<Character, bool> Holds)[] States =
    [
        ("is half in a vehicle", Longest, h => h.CurrentControllable != null && !h.IsInsideVehicle()),
        ("uses his first ability", Longest, h => h.firstAbility.IsActive),
        ("uses his second ability", Longest, h => h.secondAbility.IsActive),
        ("has an ability's weapon", Longest, h =>
            h.CurrentControllable == null && h.weapon.MustUseWeapon.Exists()
        ),
        ("can't use weapons", Longest, h => !h.Animator.GetBool(h.animatorLogic.canUseWeaponParam.Id)),
        ("can't change weapons", Longest, h => !h.Animator.GetBool(h.animatorLogic.canChangeWeaponParam.Id)),
        ("changes weapons", Longest, h => h.Animator.GetBool(h.animatorLogic.isChangingWeaponParam.Id)),
        ("can't be hurt", Longest, h => h.Health.IsImmune() || h.Health.GodMode && !h.IsInsideVehicle()),
        ("can't be aimed at", Longest, h => !h.BattleEntity.isTarget || !h.BattleEntity.IsEnabled),
        // In a corner, chance can need many attempts to find the way out.
        ("doesn't move", 30, h => h.CurrentControllable == null && h.Controller.Velocity.Length() < 0.2f),
    ];

    private readonly Dictionary<BattleManager.Player, ChanceHero> _heroes = [];
    private readonly Dictionary<(Character, string), double> _since = [];
    private readonly Dictionary<Character, Vector3> _last = [];
    private readonly HashSet<Health> _watched = [];
    private readonly Rng _rng;
    private readonly Findings _findings;

    private ChanceBattle(uint seed, Findings findings) => (_rng, _findings) = (new(seed), findings);

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>Plays in a game that was just started, and returns what was wrong.</summary>
    /// <param name="isSeen">Shows the battle screen, which takes half as long again.</param>
    public static List<string> Play(LevelData level, uint seed, float seconds, bool isSeen = false)
    {
        using Findings findings = new(() => level.sceneName);
        QuickMatch.Start(level.missionType.ToString(), level.id.GetName(), isBot: true, isSeen);
        QuickMatch.Play(seconds, new ChanceBattle(seed, findings).OnFrame);
        return findings.All;
    }

    private void OnFrame()
    {
        if (!Battle.Exists() || Battle.IsGameFinished)
            return;
        foreach (BattleManager.Player player in Battle.Players)
        {
            if (player.teamId is not (TeamId.GANG or TeamId.SWAT))
                continue;
            if (!_heroes.TryGetValue(player, out ChanceHero? hero))
                _heroes[player] = hero = new(player, _rng);
            Examine(player.ActiveAvatar);
            hero.Act();
        }
    }

    private void Examine(Character hero)
    {
        if (!hero.IsDead && IsOutside(hero))
            Report(hero, "is outside the level");
        foreach ((string name, float longest, Func<Character, bool> holds) in States)
            Follow(hero, name, longest, !hero.IsDead && holds(hero));
        WatchWay(hero);
        WatchHealth(hero, hero.Health);
        if (hero.CurrentControllable?.ConnectedVehicle.OrNull() is { } vehicle)
            WatchHealth(vehicle, vehicle.Health);
        bool mayReturn = NetworkEnviroment.TimeManager.CurrentTime > hero.Player!.syncData.ForcedRespawnTime;
        Follow(hero, "doesn't return", Longest, hero.IsDead && mayReturn);
    }

    private void Follow(Character hero, string state, float longest, bool holds)
    {
        if (!holds)
            _since.Remove((hero, state));
        else if (!_since.TryAdd((hero, state), Clock.Now) && Clock.Now - _since[(hero, state)] > longest)
            Report(hero, $"{state} for {longest} s");
    }

    /// <summary>Only teleports, by an ability or on his return, may take a hero far at once.</summary>
    private void WatchWay(Character hero)
    {
        Vector3 place = hero.Object.Position;
        if (
            !hero.IsDead
            && _last.TryGetValue(hero, out Vector3 last)
            && !hero.SyncTransformComponent!.ServerTeleporatationBit
            // Whatever appears under him lifts him.
            && ((place - last) with { Y = 0 }).Length() > LongestStep
        )
            Report(hero, "is suddenly elsewhere");
        _last[hero] = place;
        // Offline, nothing sends it. Each teleport sets it again.
        hero.SyncTransformComponent!.ServerTeleporatationBit = false;
    }

    /// <summary>Neither a hero nor a vehicle may lose more than half of the health and be dead for no reason.</summary>
    private void WatchHealth(Component who, Health health)
    {
        if (_watched.Add(health))
            health.onValueChanged += change =>
            {
                if (
                    change.percent == 0
                    && change.delta > health.GetMaxValue() / 2
                    && !CanKill(change.impactDealer, who.Object.Position)
                    && who is not Character { CurrentControllable.Health.IsDead: true }
                )
                    Report(who, $"suddenly dies of {change.impactDealer.damageType}");
            };
    }

    /// <summary>Vehicles only kill while they move. The shells of their guns name nobody but the gunner.</summary>
    private static bool CanKill(ImpactDealer dealer, Vector3 place) =>
        dealer.vehicle.OrNull() is { } vehicle
            ? vehicle.Controller.Rigidbody.VelocityAt(place).Length() > Parked
            : dealer.character.Exists()
                || dealer.damageType
                    is not (
                        DamageType.None
                        or DamageType.Physics
                        or DamageType.Vehicle
                        or DamageType.ArmoredVehicle
                        or DamageType.Tank
                    );

    private static bool IsOutside(Character hero)
    {
        Vector3 place = hero.Object.Position;
        // Also true for a place that isn't a number.
        if (!(place.Y > Below))
            return true;
        return hero.CurrentControllable == null
            && Grid.Instance.FindNode(place, Grid.SearchMode.Any) is { isActive: false }
            && !Grid.Instance.Nodes.Any(node =>
                node.isActive && Grid.DistToNodeSquared(place, node.position) < FarOutside * FarOutside
            );
    }

    private void Report(Component who, string what)
    {
        string? name = who is Character hero ? hero.GetHeroData()?.id.GetName() : who.Object.Name;
        _findings.Add($"{name} {what}", $", at {who.Object.Position:0.0}");
    }
}
