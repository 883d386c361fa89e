namespace Game.AI;

/// <summary>A dynamic obstacle that moves or breaks. Bots avoid its current position.</summary>
public sealed class Carve : Component
{
    /// <summary>Include the colliders of all child objects.</summary>
    [Authored]
    private bool _children = true;

    /// <summary>The grid has to search for dynamic obstacles again.</summary>
    public static bool HasNewCarves { get; internal set; }

    public bool Children => _children;

    protected override void OnEnabled() => HasNewCarves = true;
}
