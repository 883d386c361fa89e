using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>The places to stand inside each zone, and which of them are free.</summary>
public sealed class AreaNavigationPointCache
{
    private const float RadiusMargin = 0.5f;

    /// <summary>Seconds between two looks at what is free.</summary>
    private const float CheckInterval = 3;

    private sealed record Area(List<Node> Nodes, List<Node> Free, AiTimer Check);

    private readonly Dictionary<IObjectWithCenterAndRadius, Area> _areas = [];

    /// <summary>Collects the places of a zone, once.</summary>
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

    /// <summary>Any free place of a zone.</summary>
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

    /// <summary>What was free at the last look.</summary>
    public List<Node> GetAvailablePointsNearPoint(IObjectWithCenterAndRadius zone) =>
        _areas.TryGetValue(zone, out Area? area) ? [.. area.Free] : [];
}
