namespace Utils;

/// <summary>A component that a scene brings along and that then outlives it.</summary>
public abstract class SingletonCrossScene<T> : Component
    where T : Component
{
    private static T? _instance;

    /// <summary>Missing when no scene has brought one yet: ask <c>Exists()</c> where that can be.</summary>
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

    /// <summary>Never searches the scenes.</summary>
    public static bool HasInstance => _instance.Exists();

    protected override void OnWake()
    {
        _instance = Object.Get<T>();
        Object.KeepAcrossScenes();
    }
}
