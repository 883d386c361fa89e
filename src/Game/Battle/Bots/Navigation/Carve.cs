namespace Game.AI;

/// <summary>An obstacle that moves or breaks: bots walk round it where it stands now.</summary>
public sealed class Carve : Component
{
    /// <summary>All colliders below the object count, not only its own.</summary>
    [Authored]
    private bool _children = true;

    /// <summary>The grid has to look for obstacles again.</summary>
    public static bool HasNewCarves { get; internal set; }

    public bool Children => _children;

    protected override void OnStart() => HasNewCarves = true;
}
