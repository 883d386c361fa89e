/*
 * Checks two recorders for developers: the profiler of received network traffic, which writes to
 * the log, and the automatic match player, which writes its progress and the errors to separate
 * files.
 */
using Engine;
using KNet;

namespace Game.Tests;

public class RecordingTests : GameTest
{
    [Fact]
    public void Traffic_is_measured_between_frames_only()
    {
        NetworkEnviroment.Init(NetworkType.Client, NetworkConfig.Instance);
        Run(1);
        NetworkClientProfiler.EnableProfiler = true;
        try
        {
            NetworkClientProfiler.LogPacket(1);
            // The state of a whole world is received in one frame.
            for (int i = 0; i < 3; i++)
                NetworkClientProfiler.LogPacket(20_000);
            Run(1);
            NetworkClientProfiler.LogPacket(20_000);
            NetworkClientProfiler.LogPacket(1000);
            // 1 + 3 x 20,000 + 20,000 + 1,000 = 81,001 bytes, shown as 81 KB.
            Assert.Contains(Logged, line => line.Text.Contains("Net: 81 KB received; data rate: "));
            // Packets of the same frame have no time between them, and this must not lead to a
            // negative rate.
            Assert.DoesNotContain(Logged, line => line.Text.Contains("rate: -"));
            string last = Logged[^1].Text;
            Assert.InRange(int.Parse(last.Split("rate: ")[1].Split(' ')[0]), 50, 70);
        }
        finally
        {
            // The switch is static and would stay on for later tests.
            NetworkClientProfiler.EnableProfiler = false;
        }
    }

    [Fact]
    public void Playing_by_itself_ends_and_leaves_two_files()
    {
        ExpectError("noted");
        ExpectError("too late");
        // With no matches to play, the player ends by itself within the 31 seconds below. Errors
        // logged after that must stay out of its file.
        DebugAutoMatchPlayer.Instance.PlayMatches(0);
        Logger.LogError("noted");
        Run(31);
        Assert.False(DebugAutoMatchPlayer.IsActive);
        Logger.LogError("too late");
        string errors = File.ReadAllText(
            Assert.Single(Directory.GetFiles(Files.Developer, "err-match-autoplay-*"))
        );
        Assert.Contains("Error: noted", errors);
        Assert.DoesNotContain("too late", errors);
        string progress = File.ReadAllText(
            Assert.Single(Directory.GetFiles(Files.Developer, "match-autoplay-*"))
        );
        Assert.EndsWith("AutoPlay finished", progress.TrimEnd());
    }
}
