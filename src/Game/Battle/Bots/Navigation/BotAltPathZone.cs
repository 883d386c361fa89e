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
        nodes.RemoveAll(GetNearPoints(nodes, TargetZone).Contains);
        SpreadPathes.Add(new(nodes));
        return true;
    }

    /// <summary>The end of a route that lies in the target's zone, last node first.</summary>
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
        public Path(List<Node> nodes)
        {
            Nodes = nodes;
            BuildNextNodes();
        }

        public List<Node> Nodes { get; }

        /// <summary>From a node of the route to the next one.</summary>
        public Dictionary<Node, Node> ExactNextNodes { get; } = [];

        /// <summary>From beside the route onto it, as far on as possible.</summary>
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
