/*
 * Measures an offline match in which all avatars walk in circles, and prints the memory allocated
 * and the speed compared with real time. It asserts nothing.
 */
using System.Diagnostics;
using Engine;

namespace Game.Tests.Character;

[Collection("App")]
public class TmpTests
{
    [Fact]
    public void T()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        ClientManager.Instance.EnterOfflineMatch(LevelsConfig.Instance.levels[0].id, TeamId.GANG, false);
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        foreach (var p in BattleManager.Instance.Players)
            p.forceAiControlled = true;
        void All()
        {
            // The direction turns by 40 degrees a second, a full circle in 9 s.
            foreach (var p in BattleManager.Instance.Players)
                p.ActiveAvatar.input.ApplyInput(
                    new() { speed = 1, direction = (float)(Clock.Now * 40 % 360) }
                );
            App.Frame(0.03f);
        }
        // These frames run before the measurement, which keeps their one-time costs out of the
        // figures.
        for (int i = 0; i < 300; i++)
            All();
        long a = GC.GetAllocatedBytesForCurrentThread();
        var w = Stopwatch.StartNew();
        for (int i = 0; i < 1000; i++)
            All();
        // 1000 frames of 0.03 s are 30,000 ms of play, so a run of 300 ms prints 100.
        Console.WriteLine(
            $"DBG {(GC.GetAllocatedBytesForCurrentThread() - a) / 2000} bytes a step, {30000 / w.Elapsed.TotalMilliseconds:F0} times life"
        );
    }
}
