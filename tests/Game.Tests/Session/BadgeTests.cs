using Engine;
using Game.Meta;
using Host;

namespace Game.Tests;

/// <summary>Badges and titles for what a mode is about.</summary>
public class BadgeTests : BattleScreenTest
{
    [Fact]
    public void Whoever_cares_for_the_flags_earns_badges()
    {
        Game.Character hero = StartAlone("CaptureTheFlag"),
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        GameServer.Stage(Incident.TakesFlag);
        Run(0.5f);
        GameServer.Stage(Incident.BringsFlag);
        Run(0.5f);
        Assert.Equal(["SpecialDelivery"], Badges(hero));

        List<FlagItem> flags = [];
        Scenes.FindAll(flags);
        FlagItem own = flags.Find(flag => flag.TeamRestriction == enemy.GetTeamId())!;
        enemy.picker.Pick(own, false);
        Kill(enemy, hero);
        Assert.Contains("ExitInterview", Badges(hero));
        Run(0.5f);
        hero.picker.Pick(own, false);
        Assert.Equal("LostAndFound", Badges(hero).Last());
    }

    [Fact]
    public void Whoever_stays_in_the_zones_earns_a_badge_and_a_title()
    {
        Game.Character hero = StartAlone("ZoneControl"),
            friend = BattleManager.Instance.Characters.First(other =>
                other.Player != hero.Player && other.IsFriend(hero)
            );
        foreach (Game.Character enemy in BattleManager.Instance.GetEnemies(hero.GetTeamId()).ToArray())
            Kill(enemy, hero);
        BattleManager.Instance.HandlePlayerRespawn(
            friend,
            friend.Player,
            Scenes.Find<ZoneControlPoint>()!.Object
        );
        Run(62);
        Assert.Equal(["DeskDuty"], Badges(friend));

        BattleManager.Instance.FinishBattle(hero.GetTeamId());
        RunUntil(() => MatchDoneEvent.LatestMatchResult is { leaders.Length: > 0 }, 20);
        Assert.Equal(
            GameResultConfig.LeaderMetricType.TimeCapturingZoneControlPoints,
            MatchDoneEvent
                .LatestMatchResult.leaders.Single(leader => leader.playerId == friend.Player!.id)
                .metric
        );
    }

    private static IEnumerable<string?> Badges(Game.Character of) =>
        of.Player!.patchState.Patches.Select(id => id.GetName());
}
