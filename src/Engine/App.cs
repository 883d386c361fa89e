using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime;

namespace Engine;

/// <summary>The running program: one game a process, moved only by <see cref="Frame"/>.</summary>
public static class App
{
    private static readonly ConcurrentQueue<Action> Posted = new();
    private static readonly Vector2 SizeWithoutWindow = new(1280, 720);
    private static Task? _preparing;
    private static bool _isPaused;

    public static IDesktop? Desktop { get; private set; }
    public static IScreenKeyboard? ScreenKeyboard { get; private set; }
    public static Device Device { get; private set; } = new();
    public static string Version { get; } = typeof(App).Assembly.GetName().Version?.ToString(3) ?? "0.0.0";
    public static Vector2 ScreenSize => Desktop?.Size ?? SizeWithoutWindow;
    public static string[] Arguments { get; private set; } = [];

    /// <summary>
    /// Raised by <see cref="Reset"/> when all objects are gone. A class that keeps state of a run in static members
    /// subscribes in its static constructor and puts that state back to where it was at the start of the program.
    /// </summary>
    public static event Action? Resetting;

    /// <summary>Somebody asked to quit; the main loop ends after the current frame.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>
    /// Reads on another core what every start needs: the types that content names, typeface and icons. Call it before
    /// opening the window, which takes as long.
    /// </summary>
    /// <remarks>
    /// The runtime also notes beside the program what it had to compile, and at the next start does that early.
    /// </remarks>
    public static void Prepare()
    {
        ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
        ProfileOptimization.StartProfile("start.profile");
        _preparing = Task.Run(() =>
        {
            _ = TypeNames.All(typeof(Asset)).Count();
            _ = Face.Of(400);
            _ = UiKit.Icons;
        });
    }

    /// <summary>Ends a run: destroys all objects and resets static state. Quit hooks are not called.</summary>
    public static void Reset()
    {
        // What a game before this one in the same process still had to write, unless its folder went with it.
        if (Directory.Exists(Files.Data))
            Prefs.Settle(isLast: true);
        SceneRoots.Reset();
        Hooks.Reset();
        TaskRunner.Reset();
        Departures.Reset();
        Posted.Clear();
        Resetting?.Invoke();
    }

    /// <summary>Begins a run, after resetting what an earlier one left.</summary>
    public static void Start(AppOptions options)
    {
        _preparing?.Wait();
        Reset();
        IsQuitting = _isPaused = false;
        Component.ResetAges();
        Clock.Reset(options.TimeProvider);
        var seed = options.Seed ?? (uint)Clock.Utc.Ticks;
        Rng.Shared.Seed(seed);
        Rng.Free.Seed(~seed);
        Desktop = options.Desktop;
        ScreenKeyboard = options.ScreenKeyboard;
        Java.Runtime = options.Android;
        Arguments = options.Arguments;
        Device = new Device();
        Files.Open(options);
        Prefs.Open(options.IsTrial);
        Stage.Reset();
        Physics.Reset();
        Layers.Load(Files.Content);
        Animation.Reset();
        Mixer.Reset();
        Pointers.Reset();
        UiPainter.Clear = Clear.Depth;
        UiLayout.Reset();
        Scenes.Reset();
        Transport.AreStepped = options.IsNetworkStepped;
    }

    /// <summary>Runs everything that happens within some seconds. The only thing that moves time.</summary>
    public static void Frame(float seconds)
    {
        Clock.BeginFrame(seconds);
        for (var left = Posted.Count; left > 0 && Posted.TryDequeue(out var work); left--)
            Guard(work);
        Pointers.Poll();
        Pointers.Advance();

        Hooks.RunStarts();
        while (Clock.BeginStep())
        {
            Hooks.RunStarts();
            Hooks.RunSteps();
            Physics.Advance();
            TaskRunner.RunAfterStep();
            Animation.AdvanceStep();
            Clock.EndStep();
        }

        Hooks.RunStarts();
        Hooks.RunFrames();
        TaskRunner.RunFrame();
        Animation.Advance(Clock.Delta);
        Particles.Advance(Clock.Delta);
        Hooks.RunLateFrames();
        TaskRunner.RunEndOfFrame();
        Mixer.Advance(seconds);

        if (Desktop != null)
        {
            UiLayout.Settle();
            Overlay.Begin();
            Hooks.RunOverlays();
            Overlay.End();
            Desktop.Draw();
        }

        Departures.Run();
        Scenes.Advance();
        if (IsQuitting)
            Finish();
        else
            Prefs.Settle(isLast: false);
    }

    /// <summary>Ends the game because of an exception that nothing has caught: saves, and leaves a report.</summary>
    public static void Fail(Exception e)
    {
        IsQuitting = true;
        CrashReport.Write(e);
        Guard(Finish);
    }

    private static void Finish()
    {
        Hooks.RunQuits();
        Prefs.Save();
        Prefs.Settle(isLast: true);
    }

    /// <summary>From any thread: runs work at the start of the next frame.</summary>
    public static void Post(Action work) => Posted.Enqueue(work);

    public static void Quit() => IsQuitting = true;

    /// <summary>Opens a web address in the user's browser.</summary>
    public static void OpenAddress(string url)
    {
        if (
            Uri.TryCreate(url, UriKind.Absolute, out var address)
            && address.Scheme is "http" or "https" or "mailto"
        )
            Desktop?.OpenAddress(address.AbsoluteUri);
        else
            Log.Warning($"'{url}' is no web address");
    }

    /// <summary>The window was minimised or came back.</summary>
    internal static void SetPaused(bool paused)
    {
        if (_isPaused == paused)
            return;
        _isPaused = paused;
        Hooks.RunPauses(paused);
    }

    private static void Guard(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
