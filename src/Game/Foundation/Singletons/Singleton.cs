namespace Utils;

/// <summary>A component of which a scene holds one, gone with that scene.</summary>
public abstract class Singleton<T> : Component
    where T : Component
{
    private static T? _instance;

    /// <summary>Missing when no loaded scene has one: ask <c>Exists()</c> where that can be.</summary>
    public static T Instance =>
        (_instance.Exists() ? _instance : _instance = Living<T>.Any ? Scenes.Find<T>() : null)!;

    protected Singleton() => Living<T>.Add(this);

    /// <summary>Call it from overrides: what a static field refers to stays in memory with its whole scene.</summary>
    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
        Living<T>.Remove(this);
    }
}
