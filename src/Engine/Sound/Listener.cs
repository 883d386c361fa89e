namespace Engine;

/// <summary>The position from which sounds are heard. If there are several, the one enabled last is used.</summary>
public sealed class Listener : Component
{
    private static readonly List<Listener> All = [];

    internal static Listener? Current => All.Count > 0 ? All[^1] : null;

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    internal static void Reset() => All.Clear();
}
