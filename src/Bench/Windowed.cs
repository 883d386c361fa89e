using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Game;

namespace Bench;

/// <summary>What needs the real window.</summary>
static class Windowed
{
    /// <param name="Seconds">From the start of the process to the first picture of the lobby.</param>
    /// <param name="Effort">What of it the processor worked for the main thread: the time on an idle machine.</param>
    public sealed record Lobby(double Seconds, double Effort);

    /// <param name="Megabytes">Of a match in its window.</param>
    public sealed record Memory(double Megabytes);

    public static Lobby OpenLobby(string data)
    {
        // Consent was given before.
        File.WriteAllText(Path.Combine(data, "keys.json"), $$"""{"{{PrelaunchScene.ConsentKey}}": 1}""");
        using var window = Open(data);
        LaunchLogic.DebugSkipTutorial = true;
        PrelaunchScene.Open();
        var clock = Stopwatch.StartNew();
        for (double last = 0, now; !IsLobbyShown(); last = now)
        {
            now = clock.Elapsed.TotalSeconds;
            if (now > 60)
                throw new TimeoutException("The lobby doesn't come");
            App.Frame((float)(now - last));
        }
        using var own = Process.GetCurrentProcess();
        return new((DateTime.Now - own.StartTime).TotalSeconds, ProcessorTime.Seconds);
    }

    public static Memory PlayMatch(string data)
    {
        const int frames = 300;
        using var window = Open(data);
        QuickMatch.Start("Deathmatch", null, true, isSeen: true);
        for (int i = 0; i < frames; i++)
            App.Frame(0.1f);
        using var own = Process.GetCurrentProcess();
        return new(own.WorkingSet64 / 1e6);
    }

    static Window Open(string data)
    {
        App.Prepare();
        var window = new Window("Skirmaro");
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

    static bool IsLobbyShown() => UIManager.Instance.OrNull()?.CurrentState.screen is Game.UI2.MainScreen;
}
