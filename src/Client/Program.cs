using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Client;
using Engine;
using Engine.Desktop;

ParentConsole.Connect();
Log.Printed = LogKind.Error;
Options options;
try
{
    options = Options.Read(args);
}
catch (FormatException e)
{
    Notice.Show($"{e.Message}\n{Options.Help}");
    return 2;
}
if (options.WantsHelp)
{
    Notice.Show(Options.Help, isError: false);
    return 0;
}

// Runs the module initializer that registers the game's types for content files.
RuntimeHelpers.RunModuleConstructor(typeof(Game.AbstractEnum).Module.ModuleHandle);
if (SystemLibraries.FindMissing(options.IsFast) is { } missing)
{
    Notice.Show(missing);
    return 2;
}
ManualResetEventSlim hasEnded = new();
return options.IsFast ? FastMatch.Run(options, args) : Play();

int Play()
{
    // Checked first, so that an error is printed before a window opens.
    if (!options.IsTrial && !Options.TryOpen(() => Files.Reserve()))
        return 2;
    // The process ends when this handler of unhandled exceptions returns.
    AppDomain.CurrentDomain.UnhandledException += (_, e) => CrashReport.Write((Exception)e.ExceptionObject);
    App.Prepare();

    // These samples use an account of their own, which must not overwrite the player's.
    using ScratchFolder? scratch =
        Game.UI.LegacySamples.Has(options.Screen) || options.Screen == nameof(Game.UIScreens.FriendsScreen)
            ? new()
            : null;
    using Window window = new("Skirmaro", options.Width, options.Height, silent: options.Shot != null);
    AppOptions start = new()
    {
        Desktop = window,
        Data = scratch?.Path,
        IsTrial = options.IsTrial,
        Arguments = args,
        Seed = options.Seed,
    };
    try
    {
        if (!Options.TryOpen(() => App.Start(start)))
            return 2;
        window.SetIcon(Path.Combine(Files.Content, "pictures/goods/GoodsGoldCase.png"));
        // Pictures of previews have the same size on every screen.
        bool isPicture = options.IsTrial && (options.Shot ?? options.Cards) != null;
        if (options.HasUsualSize && !isPicture)
            window.Restore();
        Log.Printed = Game.VersionsConfig.Instance.PrintedLog;
        if (!Options.TryOpen(() => Open(window)))
            return 2;
        RunFrames(window);
        return 0;
    }
    catch (Exception e)
    {
        scratch?.Keep();
        App.Fail(e);
        return 1;
    }
}

void Open(Window window)
{
    if (options is { Model: not null, Cards: not null })
        CardImages.Open(window, options.Model.Split(','), options.Cards);
    else if (options.Model != null)
        ModelPreview.Build(options.Model.Split(','));
    else if (options.Match != null)
        Game.QuickMatch.Start(options.Match, options.Level, options.IsBot, isSeen: true);
    else if (options.Screen != null)
        ScreenPreview.Build(options.Screen);
    else if (options.Scene != null)
    {
        SceneNames.Check("scene", options.Scene, SceneNames.In("tests"));
        Game.DeveloperTools.OpenScene(options.Scene);
    }
    else if (options.Level != null)
    {
        SceneNames.Check(
            "level",
            options.Level,
            Game.LevelsConfig.Instance.levels.Select(level => level.sceneName)
        );
        LevelView.Open(options.Level, options.At);
    }
    else
        Game.PrelaunchScene.Open();
}

// A logout or Ctrl+C in the terminal quits like a closed window. A second Ctrl+C ends the process at once.
void QuitOn(PosixSignalContext signal)
{
    bool isFirst = !App.IsQuitting;
    if (!isFirst && signal.Signal == PosixSignal.SIGINT)
        return;
    App.Quit();
    // When the console is closed, Windows ends the process as soon as this returns, or after five seconds. Linux sends a
    // second signal when a terminal is closed or the system shuts down, which may only end a game that hangs.
    bool hasSaved = hasEnded.Wait(TimeSpan.FromSeconds(5));
    signal.Cancel = isFirst || hasSaved;
}

void RunFrames(Window window)
{
    using PosixSignalRegistration ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitOn);
    using PosixSignalRegistration interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitOn);
    using PosixSignalRegistration hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitOn);
    Stopwatch clock = Stopwatch.StartNew();
    TimeSpan last = clock.Elapsed;
    int frames = 0;
    double drawing = 0;
    while (!App.IsQuitting)
    {
        TimeSpan now = clock.Elapsed;
        if (options.Shot != null && now.TotalSeconds >= (options.After ?? 1) && frames > 2)
        {
            window.SaveScreenshot(options.Shot);
            App.Quit();
        }
        App.Frame((float)(now - last).TotalSeconds);
        last = now;
        frames++;
        drawing += window.DrawTime;
    }
    // Closes the connection, which first sends what is still waiting.
    Game.Meta.ServerConnection.Instance.OrNull()?.Object.DestroyNow();
    hasEnded.Set();
    if (options.Shot != null)
        Log.Info(
            $"{frames} frames, {frames / clock.Elapsed.TotalSeconds:F0} per second, {drawing / frames:F1} ms each, "
                + $"{window.Drawn.Calls} draw calls for {window.Drawn.Copies} instances"
        );
}
