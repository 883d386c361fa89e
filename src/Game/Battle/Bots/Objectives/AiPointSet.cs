/*
 * Caches two groups of navigation points near a target and hands out random positions from them.
 * Update refreshes both groups together, and the getters read whatever the last refresh left. A
 * group that is null or empty is replaced by a contested point of the level, so a getter also
 * works before the first Update.
 */
namespace Game.AI;

/// <summary>Positions around a moving object, updated several times per second.</summary>
public sealed class AiPointSet
{
    public int numPointsToFind = 5;
    public float updateInterval = 0.25f;

    private float _nextUpdateTime;
    private NavigationPoint[]? _closestPoints;
    private NavigationPoint[]? _closestHighTensionPoints;

    public void Update(Vector3 target)
    {
        // With the default interval, a refresh at 10.0 makes calls before 10.25 keep the old
        // groups.
        if (_nextUpdateTime > Clock.Real)
            return;
        _nextUpdateTime = (float)Clock.Real + updateInterval;
        NavigationManager.Instance.GetPointsCloseToObject(
            target,
            numPointsToFind,
            out _closestPoints,
            out _closestHighTensionPoints
        );
    }

    public Vector3 GetRandomClosestPoint() => Pick(_closestPoints);

    public Vector3 GetRandomHighTensionPoint() => Pick(_closestHighTensionPoints);

    /// <summary>
    /// An empty but non-null group can still be drawn here; Pick then leads to the fallback.
    /// </summary>
    public Vector3 GetRandomClosestOrHighTensionPoint() =>
        _closestHighTensionPoints == null || RandomUtils.NextBool()
            ? GetRandomClosestPoint()
            : GetRandomHighTensionPoint();

    /// <summary>One of the most contested points, or the centre of a level that has none.</summary>
    public static Vector3 GetFallbackPoint()
    {
        ArraySegment<NavigationPoint> points = NavigationManager.Instance.GetHighTensionPoints(
            BotBehaviour.GetNumHighTensionPoints()
        );
        return points.Count > 0 ? RandomUtils.PickRandom(points).Position : default;
    }

    private static Vector3 Pick(NavigationPoint[]? points) =>
        points is { Length: > 0 } ? RandomUtils.PickRandom(points).Position : GetFallbackPoint();
}
