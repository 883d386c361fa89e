/*
 * Checks both ends of the debug channel without a connection: the server's handler, which obeys or
 * ignores a command, and the client's handler, which stores lines and computes the ping. Each test
 * first sets up the network environment for its role. The server test changes shared configuration
 * and a static AI switch, so it has to restore them.
 */
using Game.AI;
using KNet;

namespace Game.Tests;

public class BattleCommandTests : GameTest
{
    /// <summary>
    /// A command counts only if both conditions hold: a development version and a listed sender.
    /// </summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void Only_developers_command_and_only_in_development(bool isDevelopment, bool isListed, bool obeys)
    {
        NetworkEnviroment.Init(NetworkType.Server, NetworkConfig.Instance);
        (VersionsConfig versions, DebugConfig config) = (VersionsConfig.Instance, DebugConfig.Instance);
        // The command toggles a static switch, so obedience shows as a change from this value and
        // not as a fixed state.
        bool wasDisabled = DefaultBehaviour.IsAiDisabled;
        try
        {
            versions.isDevelopmentVersion = isDevelopment;
            if (isListed)
                config.developerIds.Add("me");
            OnlineGameDebug.HandleDebugMessage_Server(new() { debugCmd = "toggle_ai" }, "me");
            Assert.Equal(obeys, DefaultBehaviour.IsAiDisabled != wasDisabled);
            // Messages from players must never throw.
            OnlineGameDebug.HandleDebugMessage_Server(
                new() { debugCmd = "srv-log-last", debugCmdParam = "many" },
                "me"
            );
        }
        finally
        {
            // Runs even when an assertion fails, since later tests share these objects.
            versions.isDevelopmentVersion = false;
            config.developerIds.Clear();
            if (DefaultBehaviour.IsAiDisabled != wasDisabled)
                DefaultBehaviour.ToggleDisableAI();
        }
    }

    [Fact]
    public void A_client_takes_lines_and_pings()
    {
        NetworkEnviroment.Init(NetworkType.Client, NetworkConfig.Instance);
        OnlineGameDebug client = OnlineGameDebug.GetInstance();
        Answer("draw_line", "red|1.0000|2.0000|3.0000|4.0000|5.0000|6.0000");
        Answer("draw_line", "mauve|0|0|0|0|0|1");
        Answer("draw_line", "red|1|2");
        Answer("draw_line", "red|1|2|3|4|five|6");
        // The first two answers give two colours, red and whatever an unknown name turns into. The
        // one with too few numbers and the one with "five" are dropped without an exception.
        Assert.Equal(2, client.ServerReceivedLineSegments.Count);
        Assert.Equal(
            new OnlineGameDebug.LineSegment(new(1, 0, 0), new(1, 2, 3), new(4, 5, 6)),
            Assert.Single(client.ServerReceivedLineSegments[new(1, 0, 0)])
        );

        NetworkEnviroment.TimeManager.CurrentTime = 1000;
        OnlineGameDebug.RequestPingExt(1000);
        NetworkEnviroment.TimeManager.CurrentTime = 1080;
        // The test doesn't know the number of its request, so it answers every number from 1 to
        // 99.
        for (int i = 1; i < 100; i++)
            Answer($"ping_{i}", "pong");
        // The answer comes 80 after the request, and the ping is half of that round trip.
        Assert.Equal(40, OnlineGameDebug.CurrentPing);

        void Answer(string command, string result) =>
            client.HandleServerResponse(new() { debugCmd = command, debugCmdResult = result });
    }
}
