namespace Game.AI;

// Queries for the safest, most contested or nearest points.
public sealed partial class NavigationManager
{
    private static readonly Comparison<NavigationPoint> ByTension = static (a, b) =>
        b.Tension.CompareTo(a.Tension);

    private readonly List<NavigationPoint> _reachable = [];

    /// <summary>The most contested points.</summary>
    public ArraySegment<NavigationPoint> GetHighTensionPoints(int count)
    {
        ArraySegment<NavigationPoint> found = GetSortedPoints(count, ByTension);
        for (int i = 0; i < _navigationPoints.Length; i++)
            _navigationPoints[i].selected = i < found.Count;
        return found;
    }

    /// <summary>The most contested points that the bot can reach. The list is reused.</summary>
    public List<NavigationPoint> GetHighTensionPointsForBot(Character character)
    {
        _reachable.Clear();
        foreach (NavigationPoint point in GetHighTensionPoints(10))
            if (IsTherePathTo(character.Object.Position, point.Position))
                _reachable.Add(point);
        return _reachable;
    }

    public NavigationPoint? GetHighTensionPoint() =>
        Best(this, static (_, p) => p.TeamId is not (TeamId.GANG or TeamId.SWAT), static (_, p) => p.Tension);

    public NavigationPoint? GetSafePointOnBase(TeamId team) =>
        Best(team, static (team, p) => p.TeamId == team, static (team, p) => p.GetTeamSafety(team));

    public NavigationPoint? GetSafePointInRadius(Character character, float radius) =>
        Best(
            (character.Object.Position, radius, team: character.GetTeamId()),
            static (at, p) => Vector3.DistanceSquared(at.Position, p.Position) <= at.radius * at.radius,
            static (at, p) => p.GetTeamSafety(at.team)
        );

    private NavigationPoint? Best<T>(
        T state,
        Func<T, NavigationPoint, bool> fits,
        Func<T, NavigationPoint, float> rate
    )
    {
        NavigationPoint? best = null;
        float most = 0;
        foreach (NavigationPoint point in _navigationPoints)
        {
            if (!fits(state, point))
                continue;
            float value = rate(state, point);
            if (best == null || value > most)
                (best, most) = (point, value);
        }
        return best;
    }

    /// <summary>A random point of a base, except the given one.</summary>
    public NavigationPoint? GetRandomPointOnBase(TeamId team, NavigationPoint? excluded)
    {
        NavigationPoint? pick = null;
        int count = 0;
        foreach (NavigationPoint point in _basePoints)
            if (point.TeamId == team && point != excluded && RandomUtils.Next(++count) == 0)
                pick = point;
        return pick;
    }

    /// <summary>The first points in the given order. Sorts the manager's own list and returns a slice of it.</summary>
    public ArraySegment<NavigationPoint> GetSortedPoints(int count, Comparison<NavigationPoint> order) =>
        GetSortedPoints(_navigationPoints, count, order);

    public static ArraySegment<NavigationPoint> GetSortedPoints(
        ArraySegment<NavigationPoint> points,
        int count,
        Comparison<NavigationPoint> order
    )
    {
        points.AsSpan().Sort(order);
        return points[..Math.Min(count, points.Count)];
    }

    /// <summary>The points closest to a position, and the most contested among twice as many.</summary>
    public void GetPointsCloseToObject(
        Vector3 position,
        int count,
        out NavigationPoint[] closest,
        out NavigationPoint[] highTension
    )
    {
        closest =
        [
            .. GetSortedPoints(2 * count, (a, b) =>
                Grid.DistToNodeSquared(a.Position, position)
                    .CompareTo(Grid.DistToNodeSquared(b.Position, position))
            ),
        ];
        highTension = [.. GetSortedPoints(closest, count, ByTension)];
    }

    /// <summary>Debug output: the number of points around a position, 200 at most.</summary>
    public int DebugGetNumNavPointsCloseToObjectInRadius(Vector3 target, float radius)
    {
        GetPointsCloseToObject(target, 100, out NavigationPoint[] closest, out _);
        return closest.Count(point => Vector3.Distance(point.Position, target) <= radius);
    }
}
