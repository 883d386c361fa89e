using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>Caches the nodes inside each zone, and which of them are free.</summary>
public sealed class AreaNavigationPointCache
{
    private const float RadiusMargin = 0.5f;

    /// <summary>Seconds between two updates of the free nodes.</summary>
    private const float CheckInterval = 3;

    private sealed record Area(List<Node> Nodes, List<Node> Free, AiTimer Check);

    private readonly Dictionary<IObjectWithCenterAndRadius, Area> _areas = [];

    /// <summary>Collects the nodes of a zone, once.</summary>
    public void InitInitialPoints(IObjectWithCenterAndRadius zone, bool isSquare)
    {
        if (_areas.ContainsKey(zone))
            return;
        List<Node> nodes = NavigationManager.Instance.GetNodesInArea(
            zone.GetCenter(),
            zone.GetRadius() - RadiusMargin,
            isSquare
        );
        _areas[zone] = new(nodes, [.. nodes], new());
    }

    /// <summary>A random free node of a zone.</summary>
    public Node? GetRandomNavPointTiedToControlPoint(IObjectWithCenterAndRadius zone, bool isSquare)
    {
        InitInitialPoints(zone, isSquare);
        Area area = _areas[zone];
        if (area.Check.IsIntervalPassed(CheckInterval))
        {
            area.Free.Clear();
            foreach (Node node in area.Nodes)
                if (node is { isActive: true, isCarved: false })
                    area.Free.Add(node);
        }
        return area.Free.Count > 0 ? area.Free[RandomUtils.Next(area.Free.Count)] : null;
    }

    /// <summary>The nodes that were free at the last update.</summary>
    public List<Node> GetAvailablePointsNearPoint(IObjectWithCenterAndRadius zone) =>
        _areas.TryGetValue(zone, out Area? area) ? [.. area.Free] : [];
}
