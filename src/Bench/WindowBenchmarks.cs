using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Game;

namespace Bench;

/// <summary>Benchmarks that need the real window.</summary>
internal static class WindowBenchmarks
{
    private const float FrameTime = 0.1f;

    /// <param name="Seconds">From the start of the process to the first frame of the lobby.</param>
    /// <param name="CpuSeconds">CPU time of the main thread: the duration on an idle machine.</param>
    public sealed record Lobby(double Seconds, double CpuSeconds);

    /// <param name="Megabytes">Memory during a match.</param>
    public sealed record Memory(double Megabytes);

    /// <param name="Megabytes">Memory in the lobby, after a battle in each level.</param>
    public sealed record LongMemory(double Megabytes);

    /// <summary>Frames per second without a limit.</summary>
    /// <param name="Battle">The mean over all levels.</param>
    /// <param name="SlowestBattle">In the level with the fewest.</param>
    public sealed record FrameRate(double Battle, double SlowestBattle, string SlowestLevel, double Lobby);

    public static Lobby OpenLobby(string data)
    {
        using Window window = Launch(data);
        Stopwatch clock = Stopwatch.StartNew();
        for (double last = 0, now; !IsLobbyShown(); last = now)
        {
            now = clock.Elapsed.TotalSeconds;
            if (now > 60)
                throw new TimeoutException("The lobby has not opened");
            App.Frame((float)(now - last));
        }
        using Process own = Process.GetCurrentProcess();
        return new((Clock.Local.DateTime - own.StartTime).TotalSeconds, ProcessorTime.Seconds);
    }

    public static Memory PlayMatch(string data)
    {
        const int frames = 300;
        using Window window = Open(data);
        QuickMatch.Start("Deathmatch", null, true, isSeen: true);
        for (int i = 0; i < frames; i++)
            App.Frame(0.1f);
        using Process own = Process.GetCurrentProcess();
        return new(own.WorkingSet64 / 1e6);
    }

    public static LongMemory PlayAllLevels(string data)
    {
        const float seconds = 20;
        using Window window = Launch(data);
        RunUntil(IsLobbyShown);
        VisitLevels(_ => PlayWithBots(seconds));
        using Process own = Process.GetCurrentProcess();
        return new(own.WorkingSet64 / 1e6);
    }

    public static FrameRate CountFrames(string data)
    {
        const float secondsUntilFight = 10;
        using Window window = Launch(data);
        RunUntil(IsLobbyShown);
        PlayWithBots(1);
        double lobby = CountFrames();
        List<(double Rate, string Level)> battles = [];
        VisitLevels(level =>
        {
            PlayWithBots(secondsUntilFight);
            battles.Add((CountFrames(), level.id.GetName()!));
        });
        (double slowest, string name) = battles.Min();
        return new(battles.Average(b => b.Rate), slowest, name, lobby);
    }

    private static double CountFrames()
    {
        const int warmUp = 60;
        const int frames = 240;
        Quality.FrameCap = -1;
        Quality.VerticalSync = 0;
        for (int i = 0; i < warmUp; i++)
            App.Frame(1 / 60f);
        Stopwatch clock = Stopwatch.StartNew();
        for (int i = 0; i < frames; i++)
            App.Frame(1 / 60f);
        return frames / clock.Elapsed.TotalSeconds;
    }

    /// <summary>Enters a battle in each level and returns to the lobby each time, as in a long session.</summary>
    private static void VisitLevels(Action<LevelData> play)
    {
        const int framesInLobby = 30;
        ClientManager session = ClientManager.Instance;
        foreach (LevelData level in LevelsConfig.Instance.levels)
        {
            if (level.missionType == LevelData.MissionType.Tutorial)
                continue;
            session.EnterOfflineMatch(level.id, TeamId.GANG, false);
            RunUntil(() => session.State == ClientState.Playing);
            play(level);
            session.LeaveMatch(false);
            // The level is unloaded some frames after the lobby has opened.
            for (int i = 0; i < framesInLobby; i++)
                App.Frame(FrameTime);
        }
    }

    private static void PlayWithBots(float seconds)
    {
        ClientManager session = ClientManager.Instance;
        for (float time = 0; time < seconds; time += FrameTime)
        {
            if (session.State == ClientState.Playing)
                foreach (BattleManager.Player player in BattleManager.Instance.Players)
                    player.forceAiControlled = player.playerWantsRespawn = true;
            App.Frame(FrameTime);
        }
    }

    private static void RunUntil(Func<bool> isDone)
    {
        for (int i = 0; !isDone(); i++)
        {
            if (i > 1000)
                throw new TimeoutException("The match or lobby has not started");
            App.Frame(FrameTime);
        }
    }

    /// <summary>Starts the game like a player who has already given consent.</summary>
    private static Window Launch(string data)
    {
        File.WriteAllText(Path.Combine(data, "keys.json"), $$"""{"{{PrelaunchScene.ConsentKey}}": 1}""");
        Window window = Open(data);
        LaunchLogic.DebugSkipTutorial = true;
        PrelaunchScene.Open();
        return window;
    }

    private static Window Open(string data)
    {
        App.Prepare();
        Window window = new("Skirmaro");
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = data,
                Desktop = window,
            }
        );
        return window;
    }

    private static bool IsLobbyShown() =>
        UIManager.Instance.OrNull()?.CurrentState.screen is Game.UI2.MainScreen;
}
