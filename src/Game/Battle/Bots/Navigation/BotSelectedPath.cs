using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>An alternative route that a bot is following.</summary>
public sealed class BotSelectedPath(BotAltPathZone.Path path)
{
    /// <summary>Number of nodes to aim ahead, because a bot covers more than one cell between two decisions.</summary>
    private const int LookAheadNodes = 2;

    private bool _firstNodeReached;
    private Node? _prevCurrentNode;
    private Node? _prevNextNode;

    /// <summary>The next point on a route, if the bot follows one or is where one begins.</summary>
    public static bool GetNextPoint(
        ref BotSelectedPath? selected,
        Vector3 position,
        Vector3 target,
        out Vector3 goal
    )
    {
        selected ??= Select(position, target);
        Node? next = selected?.GetNextNode(position);
        if (next == null)
            selected = null;
        goal = next?.position ?? default;
        return next != null;
    }

    private static BotSelectedPath? Select(Vector3 position, Vector3 target)
    {
        foreach (BotAltPathZone zone in NavigationManager.Instance.BotAlternativePathZones)
            if (zone.IsOverridingPath(position, target))
                return new(zone.GetUniquePath());
        return null;
    }

    /// <summary>Null at the end of the route, or if the bot has left it.</summary>
    public Node? GetNextNode(Vector3 position)
    {
        Node? current = Grid.Instance.FindNode(position, Grid.SearchMode.Default);
        if (current != null && current == _prevCurrentNode)
            return _prevNextNode;
        if (path.Nodes.Count == 0 || current == path.Nodes[^1])
            return null;
        Node? next = GetNextNodeForCurrentOne(current);
        _firstNodeReached |= next != null;
        if (next == null && !_firstNodeReached)
            next = path.Nodes[0];
        for (int i = 0; i < LookAheadNodes; i++)
            next = GetNextNodeForCurrentOne(next);
        if (next == null)
            return null;
        _prevCurrentNode = current;
        return _prevNextNode = next;
    }

    /// <summary>Null if the node is far from the route, or the next node is blocked.</summary>
    public Node? GetNextNodeForCurrentOne(Node? node) =>
        node != null
        && (
            path.ExactNextNodes.TryGetValue(node, out Node? next)
            || path.ExtendedNextNodes.TryGetValue(node, out next)
        )
        && next is { isActive: true, isCarved: false }
            ? next
            : null;
}
