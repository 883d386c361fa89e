namespace Utils;

/// <summary>A component with one instance per scene, destroyed with that scene.</summary>
public abstract class Singleton<T> : Component
    where T : Component
{
    private static T? _instance;

    /// <summary>Not available if no loaded scene has one; check with <c>Exists()</c> where that is possible.</summary>
    public static T Instance =>
        (_instance.Exists() ? _instance : _instance = Living<T>.Any ? Scenes.Find<T>() : null)!;

    protected Singleton() => Living<T>.Add(this);

    /// <summary>Overrides must call the base: a static reference would keep the whole scene in memory.</summary>
    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
        Living<T>.Remove(this);
    }
}
