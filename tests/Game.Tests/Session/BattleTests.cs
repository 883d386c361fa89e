using Engine;
using Game.AI;
using KNet;

namespace Game.Tests.Session;

public class BattleTests : GameTest
{
    private sealed class Rules : AbstractGameLogic
    {
        public override int WinningScore => 100;
        public override int WarningScore => 25;

        public override TeamId GetWinner(List<BattleManager.Player> players) => DefaultGetWinnerByScore(100);

        public override int GetRemainingTime() => _gameDuration * 1000 - Now;

        public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Domination;

        public override void UpdateAIObjective(AIContext context) { }
    }

    private readonly BattleManager _battle;
    private readonly Rules _rules;

    public BattleTests()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        SceneObject o = new("battle") { IsActive = false };
        o.Add<NetworkIdentity>();
        SyncIntVarComponent scores = o.Add<SyncIntVarComponent>();
        scores.Vars.Add(new() { maxValue = 200 });
        scores.Vars.Add(new() { maxValue = 200 });
        _rules = o.Add<Rules>();
        _battle = o.Add<BattleManager>();
        Set("_scoreSync", scores);
        o.IsActive = true;
        NetworkEnviroment.World.Init(false);
    }

    private void Set(string field, object value) =>
        typeof(BattleManager)
            .GetField(
                field,
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(_battle, value);

    [Theory]
    [InlineData(40, 40, 135000, TeamId.NONE)]
    [InlineData(40, 40, 180015, TeamId.GANG)]
    [InlineData(100, 99, 15, TeamId.GANG)]
    [InlineData(50, 20, 90000, TeamId.NONE)]
    [InlineData(20, 50, 90015, TeamId.SWAT)]
    public void The_score_wins(int gang, int swat, int time, TeamId winner)
    {
        _battle.GangScore = gang;
        _battle.SwatScore = swat;
        NetworkEnviroment.TimeManager.CurrentTime = time;
        Assert.Equal(winner, _rules.GetWinner([]));
    }

    [Fact]
    public void Scores_stop_at_their_bound_and_at_the_end()
    {
        _battle.AddScore(TeamId.GANG, 98, 100);
        _battle.AddScore(TeamId.GANG, 5, 100);
        Assert.Equal(100, _battle.GangScore);
        _battle.AddScore(TeamId.GANG, 5, -1);
        _battle.AddScore(TeamId.ZOMBIE, 5, -1);
        _battle.FinishBattle(TeamId.GANG);
        _battle.AddScore(TeamId.SWAT, 5, -1);
        Assert.Equal((105, 0, TeamId.GANG), (_battle.GangScore, _battle.SwatScore, _battle.WinnerTeam));
    }

    [Fact]
    public void Who_chose_a_ready_preset_returns_with_it()
    {
        BattleManager.Player player = new() { presets = new BattleManager.Player.Gear[3], activePreset = 1 };
        for (int i = 0; i < 3; i++)
            player.presets[i].hero.id = new(i + 1);
        player.SelectAvailablePresetIfNeeded();
        Assert.Equal(1, player.activePreset);
        player.syncData.respawnTimePerPreset[1] = 9000;
        player.SelectAvailablePresetIfNeeded();
        Assert.Equal(2, player.activePreset);
        player.syncData.respawnTimePerPreset[0] = player.syncData.respawnTimePerPreset[2] = 9000;
        player.SelectAvailablePresetIfNeeded();
        Assert.Equal(0, player.activePreset);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    [InlineData(12)]
    public void There_is_always_a_place_to_return_to(int count)
    {
        SceneObject[] points =
        [
            .. Enumerable.Range(0, count).Select(i => new SceneObject("point") { Position = new(i, 3, 0) }),
        ];
        _battle.ReplaceRespawnPoints(points, points);
        SceneObject point = _battle.GetRespawnPoint(TeamId.SWAT);
        Assert.Contains(point, points);
        Assert.Equal(0, point.Position.Y);
    }
}
