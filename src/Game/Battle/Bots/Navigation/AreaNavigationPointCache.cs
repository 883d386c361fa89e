using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>The places to stand inside each zone, and which of them are free.</summary>
public sealed class AreaNavigationPointCache
{
    private const float RadiusMargin = 0.5f;

    /// <summary>Seconds between two looks at what is free.</summary>
    private const float CheckInterval = 3;

    private sealed record Area(List<Node> Nodes, List<Node> Free, AiTimer Check);

    private readonly Dictionary<ControlPoint, Area> _areas = [];

    /// <summary>Any free place of a zone.</summary>
    public Node? GetRandomNavPointTiedToControlPoint(ControlPoint zone, bool isSquare)
    {
        if (!_areas.TryGetValue(zone, out Area? area))
            _areas[zone] = area = new(
                NavigationManager.Instance.GetNodesInArea(
                    zone.GetCenter(),
                    zone.GetRadius() - RadiusMargin,
                    isSquare
                ),
                [],
                new()
            );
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
    public List<Node> GetAvailablePointsNearPoint(ControlPoint zone) =>
        _areas.TryGetValue(zone, out Area? area) ? [.. area.Free] : [];
}
