namespace AssetBundles;

/// <summary>
/// Takes single assets from bundles and counts their uses. A bundle is a folder or file of the content, so it needs
/// neither a list nor others to be opened with it.
/// </summary>
public static class AssetBundleManager
{
    public enum LogMode
    {
        All,
        JustErrors,
    }

    private const int MostLogLines = 1000;

    private static readonly Dictionary<string, Bundle> _loadedAssetBundles = [];
    private static readonly Dictionary<string, string> _downloadingErrors = [];
    private static int _inProgress;

    public static LogMode logMode = LogMode.All;

    /// <summary>The last lines that were logged here, for developer menus.</summary>
    public static List<string> log { get; } = [];

    static AssetBundleManager() =>
        Engine.App.Resetting += () =>
        {
            _loadedAssetBundles.Clear();
            _downloadingErrors.Clear();
            _inProgress = 0;
            log.Clear();
        };

    public static IReadOnlyDictionary<string, Bundle> DebugLoadedAssetBundles => _loadedAssetBundles;

    public static string GetDebugState() =>
        $"errors = {_downloadingErrors.Count}, active = {_inProgress}, loaded = {_loadedAssetBundles.Count}";

    /// <summary>Ready by the next frame, also when there is no such asset.</summary>
    public static AssetLoadOperation<T> LoadAssetAsync<T>(string bundle, string asset)
        where T : EngineObject
    {
        Write($"Loading {asset} from {bundle} bundle");
        var operation = new AssetLoadOperation<T>();
        _inProgress++;
        App.Post(() =>
        {
            _inProgress--;
            operation.Finish(Take<T>(bundle, asset));
        });
        return operation;
    }

    /// <summary>Null when there is no such asset.</summary>
    public static T? LoadAssetSync<T>(string bundle, string asset)
        where T : EngineObject
    {
        Write($"Sync loading {asset} from {bundle} bundle");
        return Take<T>(bundle, asset);
    }

    public static Bundle? GetLoadedAssetBundle(string bundle) =>
        _loadedAssetBundles.GetValueOrDefault(bundle);

    /// <summary>Gives up one use; the last one closes the bundle. What was taken from it stays.</summary>
    public static void UnloadAssetBundle(string bundle)
    {
        if (!_loadedAssetBundles.TryGetValue(bundle, out var opened))
            return;
        opened.Close();
        if (opened.IsOpen)
            return;
        _loadedAssetBundles.Remove(bundle);
        Write($"{bundle} has been unloaded successfully");
    }

    private static T? Take<T>(string bundle, string asset)
        where T : EngineObject
    {
        try
        {
            var opened = Assets.OpenBundle(bundle);
            _loadedAssetBundles[bundle] = opened;
            if (opened.Get<T>(asset) is { } found)
                return found;
            UnloadAssetBundle(bundle);
            Fail(bundle, $"{bundle} holds no {typeof(T).Name} {asset}");
        }
        catch (ContentException e)
        {
            Fail(bundle, $"Failed downloading bundle {bundle} from {Files.Content}: {e.Message}");
        }
        return null;
    }

    private static void Fail(string bundle, string text)
    {
        _downloadingErrors[bundle] = text;
        Remember(text);
        Logger.LogError("[AssetBundleManager] " + text);
    }

    private static void Write(string text)
    {
        Remember(text);
        if (logMode == LogMode.All)
            Logger.Log("[AssetBundleManager] " + text);
    }

    private static void Remember(string text)
    {
        if (log.Count == MostLogLines)
            log.RemoveAt(0);
        log.Add(text);
    }
}
