using System.Numerics;
using Engine;
using Game;
using KNet;
using Grid = Game.AI.Grid;

namespace Chance;

/// <summary>
/// A battle in which all heroes do everything at random. Nobody may leave the level or remain in a half state.
/// </summary>
public sealed class ChanceBattle
{
    /// <summary>In seconds. The longest regular state is an ability of ten seconds.</summary>
    private const float Longest = 12;

    /// <summary>In metres from the nearest place where one can walk.</summary>
    private const float FarOutside = 3.5f;

    /// <summary>In metres.</summary>
    private const float Below = -3;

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

    private void Report(Character hero, string what) =>
        _findings.Add($"{hero.GetHeroData()?.id.GetName()} {what}", $", at {hero.Object.Position:0.0}");
}
