namespace Game.AI;

/// <summary>A place that bots may want to be at.</summary>
public sealed class NavigationPoint : Component
{
    /// <summary>How contested it is.</summary>
    public float tension;
}
