namespace Game.AI;

/// <summary>What drives a bot's character. Each bot has a copy of its template.</summary>
public abstract class AbstractBehaviour : Component
{
    public Character Character { get; set; } = null!;

    /// <summary>The side of the level to head for first.</summary>
    public Grid.NodePositionType InitDirection { get; set; }

    /// <summary>One decision.</summary>
    public abstract void UpdateLogic();

    /// <summary>The facing along a way, in degrees.</summary>
    protected static float GetYaw(Vector3 way) =>
        AngleUtils.Normalize360(90 - float.RadiansToDegrees(MathF.Atan2(way.Z, way.X)));
}
