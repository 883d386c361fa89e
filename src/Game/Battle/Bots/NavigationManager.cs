namespace Game.AI;

/// <summary>The level's points of interest for bots.</summary>
public sealed class NavigationManager : Singleton<NavigationManager>
{
    /// <summary>A control point with the places around it.</summary>
    public sealed class ObjectivePoint
    {
        public ControlPoint controlPoint = null!;
    }

    [Pending("the level's objective points")]
    public ObjectivePoint[] GetControlPoints() => [];

    [Pending("the most contested points")]
    public NavigationPoint[] GetHighTensionPoints(int count) => [];
}
