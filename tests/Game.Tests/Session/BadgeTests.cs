using Engine;
using Game.Meta;
using Host;
using Metric = Game.GameResultConfig.LeaderMetricType;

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
            friend = FindFriend(hero);
        foreach (Game.Character enemy in BattleManager.Instance.GetEnemies(hero.GetTeamId()).ToArray())
            Kill(enemy, hero);
        BattleManager.Instance.HandlePlayerRespawn(
            friend,
            friend.Player,
            Scenes.Find<ZoneControlPoint>()!.Object
        );
        Run(62);
        Assert.Equal(["DeskDuty"], Badges(friend));

        Assert.Equal(Metric.TimeCapturingZoneControlPoints, FinishAndGetTitle(friend));
    }

    [Fact]
    public void Who_has_just_returned_gets_no_sick_note_but_who_is_hurt_does()
    {
        Game.Character hero = StartAlone();
        BattleManager.Player self = hero.Player!;
        Game.Character[] enemies = [.. BattleManager.Instance.GetEnemies(hero.GetTeamId())];
        Kill(hero, enemies[0]);
        self.playerWantsRespawn = true;
        RunUntil(() => !self.ActiveAvatar.IsDead, 30);
        hero = self.ActiveAvatar;
        Kill(enemies[1], hero);
        Kill(enemies[2], hero);
        Assert.DoesNotContain("SickNote", Badges(hero));

        hero.Health.SetImmune(0);
        hero.Health.SetValue(1, ImpactDealer.Physics);
        Kill(enemies[3], hero);
        Kill(enemies[4], hero);
        Assert.Contains("SickNote", Badges(hero));
    }

    [Fact]
    public void Late_passengers_are_no_opponents()
    {
        const int Quest = 21;
        Game.Character hero = StartAlone("Scavenging");
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.quests = [new() { id = Quest, period = QuestsPoolData.QuestPeriod.Weekly }];
        Account.Instance.Init(record, true);
        ILookup<TeamId, Game.Character> all = BattleManager.Instance.Players.ToLookup(
            player => player.teamId,
            player => player.ActiveAvatar
        );
        Game.Character passenger = all[TeamId.ZOMBIE].First();
        BattleManager.Instance.HandlePlayerRespawn(passenger, passenger.Player, hero.Object);
        Kill(passenger, hero);
        foreach (Game.Character enemy in all[TeamId.SWAT])
            Kill(enemy, hero);
        Assert.Contains("RoundRobin", Badges(hero));
        BattleManager.Instance.FinishBattle(TeamId.GANG);
        RunUntil(() => ClientManager.Instance.State != ClientState.Playing, 1);
        Assert.Equal((5, 5), (Account.Instance.TotalKills, Account.Instance.GetQuest(Quest)!.progress));
    }

    [Fact]
    public void The_profile_counts_every_death()
    {
        Game.Character hero = StartAlone();
        Kill(hero, hero, DamageType.Mine);
        BattleManager.Instance.FinishBattle(TeamId.GANG);
        RunUntil(() => ClientManager.Instance.State != ClientState.Playing, 1);
        Assert.Equal(1, Account.Instance.TotalDeaths);
    }

    [Theory]
    [InlineData(DamageType.WeaponButt, Metric.MeleeKills)]
    [InlineData(DamageType.Mine, Metric.ExplosiveKills)]
    public void There_is_a_title_for_every_kind_of_blow_and_blast(DamageType type, Metric title)
    {
        Game.Character hero = StartAlone(),
            friend = FindFriend(hero);
        Game.Character[] enemies = [.. BattleManager.Instance.GetEnemies(hero.GetTeamId())];
        // Who has beaten most gets another title.
        Kill(enemies[0], hero);
        Kill(enemies[1], hero);
        Kill(enemies[2], friend, type);
        Assert.Equal(title, FinishAndGetTitle(friend));
    }

    private static Game.Character FindFriend(Game.Character of) =>
        BattleManager.Instance.Characters.First(other => other.Player != of.Player && other.IsFriend(of));

    private Metric FinishAndGetTitle(Game.Character winner)
    {
        BattleManager.Instance.FinishBattle(winner.GetTeamId());
        RunUntil(() => MatchDoneEvent.LatestMatchResult is { leaders.Length: > 0 }, 20);
        return MatchDoneEvent
            .LatestMatchResult.leaders.Single(leader => leader.playerId == winner.Player!.id)
            .metric;
    }

    private static IEnumerable<string?> Badges(Game.Character of) =>
        of.Player!.patchState.Patches.Select(id => id.GetName());
}
