namespace Utils;

/// <summary>
/// Settings assets referenced by scenes. The first storage takes over the assets of later ones; an asset that none of
/// them lists is loaded by its type name.
/// </summary>
public sealed class ConfigSingletonsStorage : Component
{
    private static ConfigSingletonsStorage? _instance;

    [Authored]
    private List<Asset> _singletons = [];

    public static ConfigSingletonsStorage Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = Scenes.Find<ConfigSingletonsStorage>();
            _instance.OrNull()?.Object.KeepAcrossScenes();
            return _instance!;
        }
    }

    public List<Asset> GetSingletons() => _singletons;

    public T? GetInstance<T>()
        where T : Asset => Search<T>(_singletons);

    internal static T? Find<T>()
        where T : Asset => Search<T>(Instance.OrNull()?._singletons ?? []);

    private static T? Search<T>(List<Asset> listed)
        where T : Asset
    {
        foreach (Asset asset in listed)
            if (asset is T found)
                return found;
        if (Assets.Has<T>(typeof(T).Name))
            return Assets.Get<T>(typeof(T).Name);
        Logger.LogErrorFormat("Singleton {0} is not in storage!", typeof(T).FullName);
        return null;
    }

    protected override void OnWake()
    {
        if (_instance.Exists() && _instance != this)
        {
            _instance._singletons.AddRange(_singletons);
            Remove();
            return;
        }
        _instance = this;
        Object.KeepAcrossScenes();
    }
}
