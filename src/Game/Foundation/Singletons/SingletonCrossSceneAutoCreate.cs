namespace Utils;

/// <summary>A manager that comes into being on first use and lives until the game ends.</summary>
public abstract class SingletonCrossSceneAutoCreate<T> : Component
    where T : Component, new()
{
    private static T? _instance;
    private static bool _destroyed;

    static SingletonCrossSceneAutoCreate() => App.Resetting += () => _destroyed = false;

    /// <summary>Missing only once the game quits, so that shutdown code creates no manager anew.</summary>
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

    /// <summary>There is one and the game is not quitting. Never creates it.</summary>
    public static bool Exists => !_destroyed && _instance.Exists();

    protected override void OnQuit() => _destroyed = true;
}
