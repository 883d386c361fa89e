using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime;

namespace Engine;

/// <summary>The running game. There is one per process, and only <see cref="Frame"/> advances its time.</summary>
public static class App
{
    private static readonly ConcurrentQueue<Action> Posted = new();
    private static readonly Vector2 SizeWithoutWindow = new(1280, 720);
    private static Task? _preparing;

    public static IDesktop? Desktop { get; private set; }
    public static IScreenKeyboard? ScreenKeyboard { get; private set; }
    public static Device Device { get; private set; } = new();
    public static string Version { get; } = typeof(App).Assembly.GetName().Version?.ToString(3) ?? "0.0.0";
    public static Vector2 ScreenSize => Desktop?.Size ?? SizeWithoutWindow;
    public static string[] Arguments { get; private set; } = [];

    /// <summary>
    /// Raised by <see cref="Reset"/> after all objects are destroyed. A class with static state subscribes in its
    /// static constructor and restores the state that it had at the start of the program.
    /// </summary>
    public static event Action? Resetting;

    /// <summary>True after a request to quit; the main loop ends after the current frame.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>The window is minimised.</summary>
    internal static bool IsPaused { get; private set; }

    /// <summary>
    /// Loads in the background what every start needs: the types that content names, typeface and icons. Call it before
    /// opening the window, which takes as long.
    /// </summary>
    /// <remarks>
    /// The runtime also writes a profile of the methods it had to compile, and compiles them early at the next start.
    /// </remarks>
    public static void Prepare()
    {
        ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
        ProfileOptimization.StartProfile("start.profile");
        _preparing = Task.Run(() =>
        {
            _ = TypeNames.All(typeof(Asset)).Count();
            _ = FontFace.Of(400);
            _ = UiKit.Icons;
        });
    }

    /// <summary>Ends a run: destroys all objects and resets static state, without calling the quit hooks.</summary>
    public static void Reset()
    {
        // An earlier game in the same process may have unsaved data, unless its folder was deleted.
        if (Directory.Exists(Files.Data))
            Prefs.WriteIfDue(isLast: true);
        SceneRoots.Reset();
        Hooks.Reset();
        CoroutineRunner.Reset();
        DestructionQueue.Reset();
        Posted.Clear();
        Resetting?.Invoke();
    }

    /// <summary>Starts a run, after resetting the state of an earlier one.</summary>
    public static void Start(AppOptions options)
    {
        _preparing?.Wait();
        Reset();
        IsQuitting = IsPaused = false;
        Component.ResetAges();
        Clock.Reset(options.TimeProvider);
        uint seed = options.Seed ?? (uint)Clock.Utc.Ticks;
        Rng.Shared.Seed(seed);
        Rng.Free.Seed(~seed);
        Rng.Effects.Seed(seed);
        Desktop = options.Desktop;
        ScreenKeyboard = options.ScreenKeyboard;
        Java.Runtime = options.Android;
        Arguments = options.Arguments;
        Device = new Device();
        Files.Open(options);
        Prefs.Open(options.IsTrial);
        RenderWorld.Reset();
        Physics.Reset();
        Layers.Load(Files.Content);
        Animation.Reset();
        Mixer.Reset();
        Pointers.Reset();
        UiPainter.Clear = ClearMode.Depth;
        UiLayout.Reset();
        Scenes.Reset();
        Transport.AreStepped = options.IsNetworkStepped;
    }

    /// <summary>Runs one frame of the given length. Nothing else advances time.</summary>
    public static void Frame(float seconds)
    {
        Clock.BeginFrame(seconds);
        for (int left = Posted.Count; left > 0 && Posted.TryDequeue(out Action? work); left--)
            Guard(work);
        Pointers.Poll();
        Pointers.Advance();

        Hooks.RunStarts();
        while (Clock.BeginStep())
        {
            Physics.BeginStep();
            Hooks.RunStarts();
            Hooks.RunSteps();
            Physics.Advance();
            CoroutineRunner.RunAfterStep();
            Animation.AdvanceStep();
            Physics.EndStep();
            Clock.EndStep();
        }

        Hooks.RunStarts();
        Hooks.RunFrames();
        CoroutineRunner.RunFrame();
        Animation.Advance(Clock.Delta);
        Physics.Interpolate();
        Particles.Advance(Clock.Delta);
        Hooks.RunLateFrames();
        CoroutineRunner.RunEndOfFrame();
        Mixer.Advance(seconds);

        if (Desktop != null)
        {
            UiLayout.Refresh();
            Overlay.Begin();
            Hooks.RunOverlays();
            Overlay.End();
            Desktop.Draw();
            Physics.EndInterpolation();
        }

        DestructionQueue.Run();
        Scenes.Advance();
        if (IsQuitting)
            Finish();
        else
            Prefs.WriteIfDue(isLast: false);
    }

    /// <summary>Ends the game after an unhandled exception: saves, and writes a crash report.</summary>
    public static void Fail(Exception e)
    {
        // First, because the message about the crash may wait for the player.
        QuitAtOnce();
        CrashReport.Write(e);
    }

    /// <summary>Quits and saves, without waiting for the end of the frame. There must be no further frame.</summary>
    public static void QuitAtOnce()
    {
        IsQuitting = true;
        Guard(Finish);
    }

    private static void Finish()
    {
        Hooks.RunQuits();
        Prefs.Save();
        Prefs.WriteIfDue(isLast: true);
    }

    /// <summary>
    /// Runs a callback on the main thread at the start of the next frame. Can be called from any thread.
    /// </summary>
    public static void Post(Action work) => Posted.Enqueue(work);

    public static void Quit() => IsQuitting = true;

    /// <summary>Opens a URL in the user's browser.</summary>
    public static void OpenAddress(string url)
    {
        if (
            Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            && address.Scheme is "http" or "https" or "mailto"
        )
            Desktop?.OpenAddress(address.AbsoluteUri);
        else
            Log.Warning($"'{url}' is not a web address");
    }

    /// <summary>Called when the window was minimised or restored.</summary>
    internal static void SetPaused(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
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
