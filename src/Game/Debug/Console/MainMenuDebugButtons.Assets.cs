/*
 * Shows and unloads asset bundles, keeps a short log of errors, and starts test scenes.
 * MetaDebugAssetBundles prints the contexts through PrintContexts and then pages through the
 * loaded bundles. OnErrorReceived fills errorLog while the panel is enabled, and the log page
 * reads it under the same lock. DrawTestScenePicker stacks the groups by the heights that
 * DrawLevels returns, and StartTestScene sets the loading flags that make DrawLevels show a notice
 * instead of buttons.
 */
using AssetBundles;
using MetaDebug;

namespace Game.UI2;

// Lists loaded assets, and opens test scenes.
public sealed partial class MainMenuDebugButtons
{
    private const int BundlesPerPage = 5;
    private const int MaxErrorLines = 200;
    private const int ErrorLinesShown = 15;
    private const int ErrorLineLength = 130;
    private const float LoadingNotice = 3;

    /// <summary>
    /// Static like the flag below, so the loading state doesn't depend on one instance of the
    /// panel.
    /// </summary>
    private static double _loadingSceneTimeout;
    private static bool _loadingScene;

    /// <summary>
    /// Oldest entry first. Lock the list itself for any access, because errors can arrive on other
    /// threads.
    /// </summary>
    private readonly List<string> errorLog = [];
    private int loadedOnesOffset;

    /// <summary>
    /// Must be paired with OnDisabled. Without it the panel would stay subscribed, and after the
    /// next enabling each error would be recorded twice.
    /// </summary>
    protected override void OnEnabled() => Log.Written += OnErrorReceived;

    protected override void OnDisabled() => Log.Written -= OnErrorReceived;

    private void MetaDebugAssetBundles(LinePrinter printer)
    {
        bool usesWeb = Prefs.GetInt(AssetBundleManager.WebKey) == 1;
        if (printer.HalfButton1(usesWeb ? "Use files" : "Use WWW"))
        {
            Prefs.Set(AssetBundleManager.WebKey, usesWeb ? 0 : 1);
            Prefs.Save();
        }
        if (printer.HalfButton2("Show log"))
            metaDebugMode = EMetaDebugMode.AssetBundlesErrorLog;
        foreach (EAssetGroup group in Enum.GetValues<EAssetGroup>())
        {
            AssetLoadContext context = AssetManager.Instance.GetContextForAssetGroup(group);
            PrintContexts(printer, group.ToString(), [context]);
        }
        // Loops over a copy, because a click on Unload inside the loop may change the tracked
        // contexts.
        foreach (
            (Type owner, List<AssetLoadContext> contexts) in AssetManager
                .Instance.GetTrackedContextsForDebug()
                .ToArray()
        )
            PrintContexts(printer, $"[{owner.FullName}]", contexts);
        printer.Print("-- AB Mgr loaded bundles:");
        if (printer.HalfButton1("Next 5"))
            loadedOnesOffset += BundlesPerPage;
        // Stops at 0, so the first page can't be passed backwards.
        if (printer.HalfButton2("Prev 5"))
            loadedOnesOffset = Math.Max(0, loadedOnesOffset - BundlesPerPage);
        foreach (
            (string name, LoadedAssetBundle bundle) in AssetBundleManager
                .DebugLoadedAssetBundles.Skip(loadedOnesOffset)
                .Take(BundlesPerPage)
        )
            printer.Print($"{name}, num refs: {bundle._referencedCount}");
    }

    /// <summary>
    /// Prints nothing if the contexts hold no bundles. The first two buttons serve as labels, and
    /// their results are ignored; only the third one acts.
    /// </summary>
    private static void PrintContexts(
        LinePrinter printer,
        string name,
        IReadOnlyList<AssetLoadContext> contexts
    )
    {
        int count = contexts.Sum(context => context.GetNumberOfBundlesInList());
        if (count == 0)
            return;
        printer.StartToggleButtons(3);
        printer.ToggleSlimActionButton(name);
        printer.ToggleSlimActionButton($"# res: {count}");
        if (!printer.ToggleSlimActionButton("Unload"))
            return;
        foreach (AssetLoadContext context in contexts)
            context.UnloadLoadedAssets();
    }

    private void MetaDebugAssetBundlesLog(LinePrinter printer)
    {
        string[] lines;
        // Copies under the lock and draws from the copy, so a thread that logs an error doesn't
        // wait for the drawing.
        lock (errorLog)
            lines = [.. errorLog];
        printer.Print($"{lines.Length} errors");
        // Removes the oldest entries from the list, not from the copy, so the lines vanish with
        // the next draw. If only 3 are left, 3 are removed.
        if (printer.Button("Remove 5"))
            lock (errorLog)
                errorLog.RemoveRange(0, Math.Min(5, errorLog.Count));
        foreach (string line in lines.Take(ErrorLinesShown))
            printer.Print(line.Length > ErrorLineLength ? line[..ErrorLineLength] + "…" : line);
    }

    /// <summary>Called on the thread that logged the error.</summary>
    private void OnErrorReceived(LogEntry line)
    {
        // Relies on the order of LogKind: Error and the kinds above it are kept.
        if (line.Kind < LogKind.Error)
            return;
        lock (errorLog)
        {
            // Makes room by dropping the oldest entry. A test for equality is enough, since each
            // call adds one entry under the lock.
            if (errorLog.Count == MaxErrorLines)
                errorLog.RemoveAt(0);
            errorLog.Add($"{line.Kind} {line.Text}; {line.Trace}".ReplaceLineEndings(" "));
        }
    }

    private void DrawTestScenePicker()
    {
        Panes.DrawModal(new(0, 0, Screen.X, Screen.Y));
        const int left = 32;
        OfflineTestScenesConfig config = OfflineTestScenesConfig.Instance;
        float width = Screen.X * 0.75f,
            y = left;
        y += DrawLevels(left, y, width, config.ArtScenes, "Art") + left;
        y += DrawLevels(left, y, width, config.GameplayScenes, "Gameplay");
        // Tested after both groups are drawn, because DrawLevels can start or end the loading
        // state in this same pass.
        if (!_loadingScene && Overlay.Button(new(left, y, 200, 30), "Back to main"))
            CloseMenu();
    }

    /// <returns>The height used.</returns>
    private float DrawLevels(float x, float y, float width, string[] scenes, string group)
    {
        if (_loadingScene && Clock.SinceLoad < _loadingSceneTimeout)
        {
            Overlay.Button(new((Screen.X - 640) / 2, (Screen.Y - 480) / 2, 640, 480), "LOADING...");
            return 0;
        }
        // The time is up. The flag is cleared and the main menu chosen, but this pass still draws
        // the buttons.
        if (_loadingScene)
        {
            _loadingScene = false;
            activeMenu = MenuType.Main;
        }
        Overlay.Label(new(x, y, 200, 23), group + " scenes:");
        // Three columns: a width of 910 gives a column of 300, with buttons 295 wide at x, x + 300
        // and x + 600.
        float column = (width - 10) / 3,
            row = y + 23;
        int place = 0;
        foreach (string path in scenes)
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (name.Length == 0)
                continue;
            // Wraps only when a fourth name needs a place, so a full last row isn't followed by an
            // empty one.
            if (place == 3)
            {
                place = 0;
                row += 35;
            }
            if (Overlay.Button(new(x + place++ * column, row, column - 5, 30), name))
                StartTestScene(name);
        }
        // Up to three scenes take 23 + 35 + 5 = 63; a fourth adds a row and makes it 98.
        return row + 35 - y + 5;
    }

    private void StartTestScene(string name)
    {
        // The loop goes on drawing buttons after a click, so a second start in the same pass is
        // ignored here.
        if (_loadingScene)
            return;
        _loadingScene = true;
        _loadingSceneTimeout = Clock.SinceLoad + LoadingNotice;
        DeveloperTools.StartTestMatch(name);
        // Test scenes are shown without developer tools.
        UIManager.EnableDebugUI = false;
    }

    public void RestartApp() => App.Quit();
}
