using Node = Game.AI.Grid.Node;

namespace Game.AI;

// Queries about reachability.
public sealed partial class NavigationManager
{
    private readonly HashSet<Node> _spread = [];

    public bool IsTherePathTo(Vector3 from, Vector3 to)
    {
        Grid grid = Grid.Instance;
        Node? goal = grid.FindNode(to, Grid.SearchMode.Default);
        return goal != null
            && GroundDistance(goal.position, to) <= 2 * grid.GridSize
            && IsTherePathTo(grid.FindNode(from, Grid.SearchMode.Default), goal);
    }

    public bool IsTherePathTo(Node? start, Node? goal) =>
        goal is { isCarved: false, isReachable: true } && Grid.Instance.Path(start, goal, out _);

    /// <summary>Tries one random free position around a location.</summary>
    public bool GetReachablePointInRange(
        Vector3 location,
        float innerRadius,
        float maxRadius,
        out Vector3 point
    )
    {
        bool isFree = IsFree(PickSpot(location, innerRadius, maxRadius, out point));
        if (!isFree)
            point = default;
        return isFree;
    }

    /// <summary>Tries several random free positions around a location until one is reachable.</summary>
    /// <param name="node">The node of the last attempt, even if all failed.</param>
    public bool GetReachablePointInRange(
        Vector3 from,
        Vector3 location,
        int tries,
        float innerRadius,
        float maxRadius,
        out Vector3 point,
        out Node? node
    )
    {
        Node? start = Grid.Instance.FindNode(from, Grid.SearchMode.Precise);
        node = null;
        for (; tries > 0; tries--)
        {
            node = PickSpot(location, innerRadius, maxRadius, out point);
            if (IsFree(node) && IsTherePathTo(start, node))
                return true;
        }
        point = default;
        return false;
    }

    private static bool IsFree(Node? node) => node is { isReachable: true, isActive: true, isCarved: false };

    /// <summary>If the position is blocked, the nearest free node is used.</summary>
    private static Node? PickSpot(Vector3 location, float innerRadius, float maxRadius, out Vector3 spot)
    {
        float radius = RandomUtils.Next(innerRadius, maxRadius);
        (float sin, float cos) = Trig.SinCos(RandomUtils.Next(0, MathF.Tau));
        spot = location + new Vector3(cos * radius, 0, sin * radius);
        Node? node = Grid.Instance.FindNode(spot, Grid.SearchMode.Default);
        if (node != null && GroundDistance(node.position, spot) > Grid.Instance.GridSize)
            spot = node.position;
        return node;
    }

    /// <summary>The connected nodes around a position, nearest first.</summary>
    public List<Node> GetNodesInArea(Vector3 centre, float radius, bool isSquare)
    {
        Node? node = Grid.Instance.FindNode(centre, Grid.SearchMode.Default)
            ?? Grid.Instance.FindNode(centre, Grid.SearchMode.Any);
        return node == null ? [] : GetNodesInArea(node, centre, radius, isSquare);
    }

    public List<Node> GetNodesInArea(Node centreNode, Vector3 centre, float radius, bool isSquare)
    {
        List<Node> found = [centreNode];
        FillNeighbourPoints(found, int.MaxValue, IsInside);
        return found;

        bool IsInside(Node node) =>
            isSquare
                ? MathF.Abs(node.position.X - centre.X) <= radius
                    && MathF.Abs(node.position.Z - centre.Z) <= radius
                : Vector3.Distance(node.position, centre) <= radius;
    }

    /// <summary>Flood-fills from the listed nodes to their neighbours until no new ones are found.</summary>
    private void FillNeighbourPoints(List<Node> found, int most, Func<Node, bool>? isInside)
    {
        _spread.Clear();
        _spread.UnionWith(found);
        for (int i = 0; i < found.Count; i++)
            foreach (Grid.Edge edge in found[i].edges)
            {
                if (found.Count >= most)
                    return;
                if (
                    Grid.Instance.CanEnter(found[i], edge, out Node next)
                    && isInside?.Invoke(next) != false
                    && _spread.Add(next)
                )
                    found.Add(next);
            }
    }
}
