namespace Utils;

/// <summary>A manager that is created on first use and persists until the game exits.</summary>
public abstract class SingletonCrossSceneAutoCreate<T> : Component
    where T : Component, new()
{
    private static T? _instance;
    private static bool _destroyed;

    static SingletonCrossSceneAutoCreate() => App.Resetting += () => _destroyed = false;

    /// <summary>
    /// Not available only while the game is quitting, so that shutdown code does not create managers again.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            if (_destroyed)
                return null!;
            _instance = Scenes.Find<T>();
            if (!_instance.Exists())
                _instance = new SceneObject("(singleton) " + typeof(T).FullName).Add<T>();
            _instance.Object.KeepAcrossScenes();
            return _instance;
        }
    }

    /// <summary>True if the instance exists and the game is not quitting. Never creates it.</summary>
    public static bool Exists => !_destroyed && _instance.Exists();

    protected override void OnQuit() => _destroyed = true;
}
