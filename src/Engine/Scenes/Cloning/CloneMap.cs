using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Maps originals to their copies during one call of <see cref="Cloning"/>.</summary>
internal sealed class CloneMap
{
    private static readonly Stack<CloneMap> Free = [];

    private readonly Dictionary<EngineObject, EngineObject> _copies = [];
    private readonly List<(Component From, Component To)> _components = [];

    public static CloneMap Take() => Free.TryPop(out CloneMap? map) ? map : new CloneMap();

    public static void Return(CloneMap map)
    {
        map._copies.Clear();
        map._components.Clear();
        Free.Push(map);
    }

    public void Add(SceneObject from, SceneObject to) => _copies.Add(from, to);

    public void Add(Component from, Component to)
    {
        _copies.Add(from, to);
        _components.Add((from, to));
    }

    /// <summary>The copy of an object inside the cloned tree; objects outside of it are returned unchanged.</summary>
    public T? Own<T>(T? o)
        where T : class =>
        o is EngineObject e && _copies.TryGetValue(e, out EngineObject? copy) ? (T)(object)copy : o;

    public void Fill()
    {
        foreach ((Component from, Component to) in CollectionsMarshal.AsSpan(_components))
            ClonePlan.Of(from.GetType()).Copy(from, to, this);
    }
}
