using Engine;
using Game.UI.GameScreenComponents;
using KNet;

namespace Game.Tests.Session;

public class ModeTests : GameTest
{
    private readonly SceneObject _battle = null!;

    public ModeTests()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        _battle = new("battle") { IsActive = false };
        _battle.Add<NetworkIdentity>();
    }

    private T Begin<T>(params ControlPoint.State[] points)
        where T : AbstractGameLogic, new()
    {
        foreach (ControlPoint.State state in points)
        {
            SceneObject point = new("point");
            point.Add<NetworkIdentity>();
            point.Add<ControlPoint>().syncData.state = state;
        }
        SyncIntVarComponent scores = _battle.Add<SyncIntVarComponent>();
        scores.Vars.AddRange([new() { maxValue = 200 }, new() { maxValue = 200 }]);
        T rules = _battle.Add<T>();
        BattleManager battle = _battle.Add<BattleManager>();
        typeof(BattleManager)
            .GetField(
                "_scoreSync",
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(battle, scores);
        _battle.IsActive = true;
        NetworkEnviroment.World.Init(false);
        NetworkEnviroment.World.PrepareComponents();
        return rules;
    }

    [Fact]
    public void Held_points_pay_at_each_beat()
    {
        DominationGameLogic rules = Begin<DominationGameLogic>(
            ControlPoint.State.CapturedByAttackers,
            ControlPoint.State.Activated,
            ControlPoint.State.CapturedByDefenders,
            ControlPoint.State.Neutral
        );
        rules.UpdateState(5);
        Assert.Equal(0, BattleManager.Instance.GangScore);
        rules.UpdateState(0.5f);
        Assert.Equal((2, 1), (BattleManager.Instance.GangScore, BattleManager.Instance.SwatScore));
        rules.UpdateState(11);
        Assert.Equal((6, 3), (BattleManager.Instance.GangScore, BattleManager.Instance.SwatScore));
    }

    [Fact]
    public void After_a_tie_at_the_winning_score_points_and_kills_still_count()
    {
        DominationGameLogic rules = Begin<DominationGameLogic>(
            ControlPoint.State.CapturedByAttackers,
            ControlPoint.State.CapturedByDefenders,
            ControlPoint.State.CapturedByDefenders
        );
        BattleManager battle = BattleManager.Instance;
        (battle.GangScore, battle.SwatScore) = (99, 98);
        rules.UpdateState(5.5f);
        Assert.Equal((100, 100), (battle.GangScore, battle.SwatScore));
        Assert.Equal(TeamId.NONE, rules.GetWinner([]));
        rules.UpdateState(5);
        Assert.Equal(TeamId.SWAT, rules.GetWinner([]));

        foreach (AbstractGameLogic mode in (AbstractGameLogic[])[rules, _battle.Add<DeathmatchGameLogic>()])
        {
            (battle.GangScore, battle.SwatScore) = (100, 100);
            mode.OnPlayerDeath(new() { teamId = TeamId.SWAT }, null, new() { teamId = TeamId.GANG });
            Assert.Equal(TeamId.GANG, mode.GetWinner([]));
        }
    }

    [Theory]
    [InlineData(100, 64, 80, "Your team got to 100 first")]
    [InlineData(102, 101, 80, "Your team broke the tie")]
    [InlineData(57, 56, 89.91f, "Time ran out with your team ahead")]
    [InlineData(57, 56, 90.03f, "Time ran out with your team ahead")]
    [InlineData(57, 56, 95, "Your team broke the tie")]
    public void The_result_says_what_decided_the_match(int own, int other, float time, string reason)
    {
        Begin<DeathmatchGameLogic>();
        BattleManager battle = BattleManager.Instance;
        (battle.GangScore, battle.SwatScore) = (own, other);
        NetworkEnviroment.TimeManager.CurrentTime = (int)(time * 1000);
        battle.FinishBattle(TeamId.GANG);
        Assert.Equal(reason, MatchRules.GetVerdict(battle, TeamId.GANG));
    }

    [Fact]
    public void A_capture_under_way_holds_the_end_up()
    {
        ControlGameLogic rules = Begin<ControlGameLogic>(ControlPoint.State.CapturedByDefenders);
        ref ControlPoint.SyncData point = ref rules.controlPoints[0].syncData;
        TeamId At(int time)
        {
            NetworkEnviroment.TimeManager.CurrentTime = time;
            return rules.GetWinner([]);
        }

        Assert.Equal(TeamId.NONE, At(90000));
        point.captureProgress = 0.1f;
        Assert.Equal(TeamId.NONE, At(90015));
        Assert.Equal(TeamId.SWAT, At(690015));
        point.captureProgress = 0;
        Assert.Equal(TeamId.SWAT, At(90015));
        point.state = ControlPoint.State.Activated;
        Assert.Equal(TeamId.GANG, At(90015));
    }

    [Fact]
    public void After_its_time_an_assault_goes_to_who_did_more_damage()
    {
        Game.Health union = Bunker(TeamId.GANG),
            office = Bunker(TeamId.SWAT);
        AssaultGameLogic rules = Begin<AssaultGameLogic>();
        TeamId At(int time)
        {
            NetworkEnviroment.TimeManager.CurrentTime = time;
            return rules.GetWinner([]);
        }

        union.SetValue(600, ImpactDealer.Physics);
        office.SetValue(700, ImpactDealer.Physics);
        Assert.Equal(TeamId.NONE, At(90000));
        Assert.Equal(TeamId.SWAT, At(90015));
        office.SetValue(600, ImpactDealer.Physics);
        Assert.Equal(TeamId.GANG, At(90015));

        static Game.Health Bunker(TeamId team)
        {
            SceneObject at = new("Bunker") { IsActive = false };
            at.Add<NetworkIdentity>();
            Game.Health health = at.Add<Game.Health>();
            health.SetMaxValue(1000);
            health.Revive();
            at.Add<BunkerObject>().Team = team;
            at.IsActive = true;
            return health;
        }
    }

    [Fact]
    public void Secondary_points_open_the_level_and_close_it_again()
    {
        CapturePointsGameLogic rules = Begin<CapturePointsGameLogic>();
        ControlPoint[] points =
        [
            .. Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}").Add<ControlPoint>()),
        ];
        rules.pointsControlledByDefenders.AddRange(points);
        List<string> heard = [];
        rules.twoSecondaryPointsCapturedByAttackersEvent += () => heard.Add("two");
        rules.twoSecondaryPointsLostByAttackersEvent += () => heard.Add("lost");
        rules.allSecondaryPointsCapturedByAttackersEvent += () => heard.Add("all");
        rules.allSecondaryPointsNoLongerCapturedByAttackersEvent += () => heard.Add("not all");
        foreach (ControlPoint point in points)
            rules.OnSecondaryPointCaptured(point, true);
        foreach (ControlPoint point in points)
            rules.OnSecondaryPointCaptured(point, false);
        Assert.Equal(["two", "all", "two", "not all", "lost"], heard);
    }
}
