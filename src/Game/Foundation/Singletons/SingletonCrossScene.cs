namespace Utils;

/// <summary>A single component that is part of a scene and persists when other scenes are loaded.</summary>
public abstract class SingletonCrossScene<T> : Component
    where T : Component
{
    private static T? _instance;

    /// <summary>
    /// Not available until a scene with it was loaded; check with <c>Exists()</c> where that is possible.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = Living<T>.Any ? Scenes.Find<T>() : null;
            _instance.OrNull()?.Object.KeepAcrossScenes();
            return _instance!;
        }
    }

    protected SingletonCrossScene() => Living<T>.Add(this);

    /// <summary>Does not search the scenes.</summary>
    public static bool HasInstance => _instance.Exists();

    protected override void OnWake()
    {
        _instance = Object.Get<T>();
        Object.KeepAcrossScenes();
    }
}
