using Game;

namespace AssetBundles;

/// <summary>
/// Opens bundles with their dependencies, counts their references and closes them after the last use.
/// </summary>
public static partial class AssetBundleManager
{
    public enum LogMode
    {
        All,
        JustErrors,
    }

    private const int MostLogLines = 1000;

    /// <summary>Developer option: if 1, bundles are downloaded from URLs.</summary>
    internal const string WebKey = "ab_use_www";
    private const string FileScheme = "file://";

    /// <summary>Requested bundle variants, in order of preference.</summary>
    internal static string[] _activeVariants = [];
    internal static AssetBundleManifest? _assetBundleManifest;

    private static readonly Dictionary<string, LoadedAssetBundle> LoadedAssetBundles = [];
    private static readonly Dictionary<string, string> DownloadingErrors = [];

    /// <summary>Bundles that are being opened, with the number of requests.</summary>
    private static readonly Dictionary<string, int> DownloadingBundles = [];
    private static readonly Dictionary<string, string[]> Dependencies = [];
    private static readonly List<AssetBundleLoadOperation> InProgressOperations = [];
    private static string _baseDownloadingURL = "";

    public static LogMode _logMode = LogMode.All;

    /// <summary>Callbacks that return another folder or URL for a bundle, or null. The first result is used.</summary>
    public static readonly List<Func<string, string?>> overrideBaseDownloadingURL = [];

    /// <summary>Recent log messages of this class, for debug menus.</summary>
    public static List<string> log { get; } = [];

    static AssetBundleManager() => App.Resetting += Reset;

    public static IReadOnlyDictionary<string, LoadedAssetBundle> DebugLoadedAssetBundles =>
        LoadedAssetBundles;

    public static string GetDebugState() =>
        $"errors = {DownloadingErrors.Count}, active = {InProgressOperations.Count}, loaded = {LoadedAssetBundles.Count}";

    private static void Reset()
    {
        LoadedAssetBundles.Clear();
        DownloadingErrors.Clear();
        DownloadingBundles.Clear();
        Dependencies.Clear();
        InProgressOperations.Clear();
        overrideBaseDownloadingURL.Clear();
        log.Clear();
        _activeVariants = [];
        _assetBundleManifest = null;
        _baseDownloadingURL = "";
        _logMode = LogMode.All;
    }

    /// <summary>On phones a path, elsewhere a file URL.</summary>
    private static string DataPath => (Phone.IsThere ? "" : FileScheme) + Files.Content;

    /// <param name="relativePath">Relative to the content folder.</param>
    public static void SetSourceAssetBundleDirectory(string relativePath)
    {
        Write("[DIR]: " + DataPath);
        _baseDownloadingURL = DataPath + relativePath;
    }

    public static string GetPlatformName() =>
        Phone.IsAndroid ? "Android"
        : Phone.IsIos ? "iOS"
        : OperatingSystem.IsWindows() ? "StandaloneWindows"
        : OperatingSystem.IsMacOS() ? "OSX"
        : "Linux";

    /// <summary>Starts loading the bundle manifest, for which all other operations wait.</summary>
    public static AssetBundleLoadOperation Initialize(string manifestAssetBundleName)
    {
        SceneObject loader = new(nameof(AssetBundleManager));
        loader.KeepAcrossScenes();
        loader.Add<Loader>();
        Write("Init with manifestAssetBundleName = " + manifestAssetBundleName);
        if (manifestAssetBundleName.Contains("windows", StringComparison.OrdinalIgnoreCase))
        {
            manifestAssetBundleName = Path.GetFileName(Files.Content);
            Write("New manifestAssetBundleName = " + manifestAssetBundleName);
        }
        LoadAssetBundle(manifestAssetBundleName, true);
        AssetBundleLoadManifestOperation operation = new(manifestAssetBundleName);
        InProgressOperations.Add(operation);
        return operation;
    }

    public static AssetBundleLoadAssetOperation<T> LoadAssetAsync<T>(string bundle, string asset)
        where T : EngineObject
    {
        Write($"Loading {asset} from {bundle} bundle");
        if (_assetBundleManifest == null)
        {
            Fail(bundle, "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()");
            return new AssetBundleLoadAssetOperationSimulation<T>(null);
        }
        bundle = RemapVariantName(bundle);
        LoadAssetBundle(bundle, false);
        AssetBundleLoadAssetOperationFull<T> operation = new(bundle, asset);
        InProgressOperations.Add(operation);
        return operation;
    }

    /// <summary>Null if the bundle cannot be opened.</summary>
    public static AssetBundleLoadAssetOperationSimulation<T>? LoadAssetSync<T>(string bundle, string asset)
        where T : EngineObject
    {
        Write($"Sync loading {asset} from {bundle} bundle");
        bundle = RemapVariantName(bundle);
        if (LoadedAssetBundles.TryGetValue(bundle, out LoadedAssetBundle? opened))
            opened._referencedCount++;
        else if ((opened = OpenSync(bundle)) == null)
            return null;
        else
            foreach (string dependency in Dependencies.GetValueOrDefault(bundle, []))
                if (!LoadedAssetBundles.ContainsKey(dependency))
                    OpenSync(dependency);
        string? problem = null;
        if (Take<T>(opened, asset, ref problem) is { } found)
            return new(found);
        if (problem != null)
            Write(problem);
        string? typeInside = Take<EngineObject>(opened, asset, ref problem)?.GetType().Name;
        UnloadAssetBundle(bundle);
        return new(null, typeInside);
    }

    private static LoadedAssetBundle? OpenSync(string bundle)
    {
        try
        {
            return LoadedAssetBundles[bundle] = new(Assets.OpenBundle(FindSource(bundle)));
        }
        catch (ContentException)
        {
            Write("Failed to load AssetBundle (sync): " + bundle);
            return null;
        }
    }

    public static LoadedAssetBundle? GetLoadedAssetBundle(string bundle) =>
        GetLoadedAssetBundle(bundle, out _);

    /// <summary>Null until the bundle and all its dependencies are open.</summary>
    /// <param name="error">Set if the bundle could not be opened.</param>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string bundle, out string? error)
    {
        if (DownloadingErrors.TryGetValue(bundle, out error))
            return null;
        if (!LoadedAssetBundles.TryGetValue(bundle, out LoadedAssetBundle? opened))
            return null;
        foreach (string dependency in Dependencies.GetValueOrDefault(bundle, []))
            if (
                DownloadingErrors.TryGetValue(dependency, out error)
                || !LoadedAssetBundles.ContainsKey(dependency)
            )
                return null;
        return opened;
    }

    /// <summary>
    /// Releases one reference; the last one closes the bundle. Assets that were loaded from it stay valid.
    /// </summary>
    public static void UnloadAssetBundle(string bundle)
    {
        bundle = RemapVariantName(bundle);
        if (GetLoadedAssetBundle(bundle) is not { } opened || --opened._referencedCount > 0)
            return;
        opened.OnUnload();
        LoadedAssetBundles.Remove(bundle);
        Write($"{bundle} has been unloaded successfully");
    }

    /// <summary>Loads an asset from an open bundle, or returns the problem with its file.</summary>
    internal static T? Take<T>(LoadedAssetBundle opened, string asset, ref string? problem)
        where T : EngineObject
    {
        try
        {
            return opened._assetBundle.Get<T>(asset);
        }
        catch (ContentException e)
        {
            problem = e.Message;
            return null;
        }
    }

    /// <summary>Logs an error and releases the reference to the bundle.</summary>
    internal static void Fail(string bundle, string text)
    {
        UnloadAssetBundle(bundle);
        Remember(text);
        Logger.LogError("[AssetBundleManager] " + text);
    }

    private static void Write(string text)
    {
        Remember(text);
        if (_logMode == LogMode.All)
            Logger.Log("[AssetBundleManager] " + text);
    }

    private static void Remember(string text)
    {
        if (log.Count == MostLogLines)
            log.RemoveAt(0);
        log.Add(text);
    }
}
