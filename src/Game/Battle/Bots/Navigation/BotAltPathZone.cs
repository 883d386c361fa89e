using KNet;
using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>
/// From this zone, bots take different routes to the same target, so that they don't walk in single file.
/// </summary>
public sealed class BotAltPathZone : Component
{
    private const int MostPaths = 10;

    /// <summary>
    /// Cost added to the nodes of a route so that the next one differs, per metre between the zone and the target.
    /// </summary>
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
        // Skip the start node and the first waypoint, because bots arrive from different directions.
        List<Node> nodes = [.. grid.GetRoute().Skip(2)];
        nodes.RemoveAll(GetNearPoints(nodes, TargetZone).Contains);
        SpreadPathes.Add(new(nodes));
        return true;
    }

    /// <summary>The end of a route that lies in the target zone, last node first.</summary>
    private static List<Node> GetNearPoints(List<Node> route, BotAltPathTargetZone zone) =>
        [
            .. Enumerable
                .Reverse(route)
                .TakeWhile(node =>
                    Vector3.DistanceSquared(node.position, zone.Object.Position) <= zone.Radius * zone.Radius
                ),
        ];

    public bool IsInside(Vector3 position) =>
        Vector3.DistanceSquared(position, Object.Position) < Radius * Radius;

    /// <summary>Whether a bot that walks between these positions should take one of the routes.</summary>
    public bool IsOverridingPath(Vector3 position, Vector3 target) =>
        SpreadPathes.Count > 0 && IsInside(position) && TargetZone.Exists() && TargetZone.IsInside(target);

    /// <summary>A random route; none repeats before all have been used.</summary>
    public Path GetUniquePath()
    {
        if (_freePathes.Count == 0)
            _freePathes.AddRange(SpreadPathes);
        int pick = RandomUtils.Next(0, _freePathes.Count);
        Path path = _freePathes[pick];
        _freePathes.RemoveAt(pick);
        return path;
    }

    /// <summary>One route, with the next node for each node on it or beside it.</summary>
    public sealed class Path
    {
        public Path(List<Node> nodes)
        {
            Nodes = nodes;
            BuildNextNodes();
        }

        public List<Node> Nodes { get; }

        /// <summary>Maps each node of the route to the next one.</summary>
        public Dictionary<Node, Node> ExactNextNodes { get; } = [];

        /// <summary>Maps nodes beside the route to a node on it, as far ahead as possible.</summary>
        public Dictionary<Node, Node> ExtendedNextNodes { get; } = [];

        private void BuildNextNodes()
        {
            for (int i = 0; i < Nodes.Count - 1; i++)
            {
                ExactNextNodes[Nodes[i]] = Nodes[i + 1];
                foreach (Node neighbour in Grid.Instance.GetReachableEdgeNodes(Nodes[i]))
                    ExtendedNextNodes[neighbour] = Nodes[i];
            }
        }
    }
}
