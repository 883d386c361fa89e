namespace Game.AI;

/// <summary>The target area of alternative routes.</summary>
public sealed class BotAltPathTargetZone : Component
{
    [Authored]
    public float Radius = 5;

    public bool IsInside(Vector3 position) =>
        Vector3.DistanceSquared(position, Object.Position) < Radius * Radius;
}
