using KNet;
using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>From here bots take different routes to one target, so that they don't walk in single file.</summary>
public sealed class BotAltPathZone : Component
{
    private const int MostPaths = 10;

    /// <summary>How much a walked metre of another route costs, by the distance to the target.</summary>
    private const float Avoidance = 10;

    [Authored]
    public float Radius = 5;

    [Authored]
    public BotAltPathTargetZone TargetZone = null!;

    private readonly List<Path> _freePathes = [];

    public List<Path> SpreadPathes { get; } = [];

    protected override void OnStart()
    {
        if (TargetZone.Exists() && Grid.Instance.Exists() && !NetworkEnviroment.IsClient)
            BuildPathes();
    }

    public void BuildPathes()
    {
        Grid grid = Grid.Instance;
        grid.UpdateCarves();
        grid.SetAdditionalCostsToZero();
        for (int i = 0; i < MostPaths && AddPath(grid); i++) { }
        grid.SetAdditionalCostsToZero();
    }

    private bool AddPath(Grid grid)
    {
        Vector3 target = TargetZone.Object.Position;
        Node? start = grid.FindNode(Object.Position, Grid.SearchMode.Default);
        Node? goal = grid.FindNode(target, Grid.SearchMode.Default);
        if (start == null || goal == null)
        {
            Logger.LogError(start == null ? "AddPath - Start is null" : "AddPath - End is null");
            return false;
        }
        if (!grid.Path(start, goal, out _, Avoidance * Vector3.Distance(Object.Position, target)))
            return false;
        // Neither the start nor the first waypoint: everybody comes from somewhere else.
        List<Node> nodes = [.. grid.GetRoute().Skip(2)];
        while (
            nodes.Count > 0
            && Vector3.DistanceSquared(nodes[^1].position, target) <= TargetZone.Radius * TargetZone.Radius
        )
            nodes.RemoveAt(nodes.Count - 1);
        SpreadPathes.Add(new(nodes));
        return true;
    }

    public bool IsInside(Vector3 position) =>
        Vector3.DistanceSquared(position, Object.Position) < Radius * Radius;

    /// <summary>Whether a bot that goes from here to there should take one of the routes.</summary>
    public bool IsOverridingPath(Vector3 position, Vector3 target) =>
        SpreadPathes.Count > 0 && IsInside(position) && TargetZone.Exists() && TargetZone.IsInside(target);

    /// <summary>Any route, but none again before all had their turn.</summary>
    public Path GetUniquePath()
    {
        if (_freePathes.Count == 0)
            _freePathes.AddRange(SpreadPathes);
        int pick = RandomUtils.Next(0, _freePathes.Count);
        Path path = _freePathes[pick];
        _freePathes.RemoveAt(pick);
        return path;
    }

    /// <summary>One route, and how to go on from its nodes and those beside it.</summary>
    public sealed class Path
    {
        private readonly Dictionary<Node, Node> _nextNodes = [];

        public Path(List<Node> nodes)
        {
            Nodes = nodes;
            // Beside the route it goes on at the farthest neighbour, on the route at the next node.
            for (int i = 0; i < nodes.Count - 1; i++)
                foreach (Node neighbour in Grid.Instance.GetReachableEdgeNodes(nodes[i]))
                    _nextNodes[neighbour] = nodes[i];
            for (int i = 0; i < nodes.Count - 1; i++)
                _nextNodes[nodes[i]] = nodes[i + 1];
        }

        public List<Node> Nodes { get; }

        public Node? GetNext(Node? node) =>
            node != null && _nextNodes.GetValueOrDefault(node) is { isActive: true, isCarved: false } next
                ? next
                : null;
    }
}
