using Engine;
using KNet;

namespace Game.Tests.Bots;

public class BotMatchTests : GameTest
{
    [Theory]
    [InlineData("Deathmatch", "Dockyard")]
    [InlineData("Deathmatch", "NightMarket")]
    [InlineData("Domination", "OldTown")]
    [InlineData("ZoneControl", "NewYard")]
    [InlineData("CaptureTheFlag", "FerryTerminal")]
    public void Bots_are_always_up_to_something(string mode, string level)
    {
        BotWatch watch = new();
        QuickMatch.Start(mode, level, true);
        while (ClientManager.Instance.State == ClientState.EnteringOfflineMatch)
            App.Frame(0.03f);
        BattleManager battle = BattleManager.Instance;
        while (NetworkEnviroment.TimeManager.CurrentTime < 90_000)
        {
            App.Frame(0.03f);
            watch.Look();
        }
        if (Environment.GetEnvironmentVariable("PICTURES") is { } folder)
        {
            GridPicture.Save(AI.Grid.Instance, Path.Combine(folder, level + "Match.png"), watch);
            File.WriteAllLines(Path.Combine(folder, level + "Match.txt"), watch.Report());
        }
        Assert.True(watch.Trails.Count >= 10);
        foreach (BotWatch.Trail trail in watch.Trails.Values)
            Assert.True(trail is { LongestStill: < 10, LongestPush: < 2 }, string.Join('\n', watch.Report()));
        Assert.Contains(battle.History.log, e => e is BattleHistory.Kill);
        Assert.True(battle.GangScore + battle.SwatScore > 0);
    }
}
