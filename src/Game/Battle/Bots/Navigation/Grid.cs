using KNet;

namespace Game.AI;

/// <summary>
/// The navigation grid: one node per cell, connected to the neighbours that a character can reach. Built when the
/// level starts; after that only dynamic obstacles change it.
/// </summary>
[HookOrder(-100)]
public sealed partial class Grid : Singleton<Grid>
{
    public enum SearchMode
    {
        /// <summary>The nearest node that a character can stand on.</summary>
        Default,

        /// <summary>The node of the cell that contains the position, whatever its state.</summary>
        Any,

        /// <summary>A node at the same height, even if a dynamic obstacle blocks it.</summary>
        Precise,
    }

    /// <summary>A side of the level.</summary>
    public enum NodePositionType
    {
        Any,
        Center,
        Left,
        Right,
    }

    [Authored]
    private float _xSize = 100;

    [Authored]
    private float _zSize = 100;

    /// <summary>Distance between neighbouring nodes.</summary>
    [Authored]
    private float _gridSize = 1.5f;

    /// <summary>Gives the radius and height of a walking character.</summary>
    [Authored]
    private Mover _characterController = null!;

    /// <summary>Layers of static obstacles.</summary>
    [Authored]
    private LayerMask _staticLayer;

    /// <summary>Maximum height of a step up to a neighbour.</summary>
    [Authored]
    private float _stepSize = 0.6f;

    /// <summary>Every node that can be reached from here is walkable.</summary>
    [Authored]
    private SceneObject _traverseStart = null!;

    [Authored]
    private SceneObject[] _additionalTraverseStarts = [];

    /// <summary>Minimum and maximum z of the middle area.</summary>
    [Authored]
    private Vector2 _centerArea;

    private Node[] _nodes = [];
    private int _rowsCount;
    private int _colsCount;

    /// <summary>In row-major order: rows follow each other along x, the nodes of a row along z.</summary>
    public IReadOnlyList<Node> Nodes => _nodes;
    public float GridSize => _gridSize;

    /// <summary>Battle time of the last update.</summary>
    public int UpdateTime { get; private set; }

    private Vector3 Corner => Object.Position - new Vector3(_xSize / 2, 0, _zSize / 2);

    protected override void OnStart() => Bake();

    /// <summary>Applies the current positions of dynamic obstacles.</summary>
    public void UpdateGrid()
    {
        UpdateCarves();
        UpdateTime = NetworkEnviroment.TimeManager.CurrentTime;
    }

    /// <summary>
    /// The node whose cell contains the position, otherwise the nearest node that a character can stand on.
    /// </summary>
    public Node? FindNode(Vector3 position, SearchMode mode)
    {
        Vector3 at = (position - Corner) / _gridSize;
        for (int row = First(at.X); row <= Last(at.X); row++)
        for (int col = First(at.Z); col <= Last(at.Z); col++)
        {
            if (!IsInside(row, col))
                continue;
            Node node = _nodes[row * _colsCount + col];
            bool fits = mode switch
            {
                SearchMode.Any => true,
                SearchMode.Precise => node.isActive
                    && MathF.Abs(position.Y - node.position.Y) <= _gridSize / 2,
                _ => node is { isActive: true, isCarved: false },
            };
            if (fits)
                return node;
        }
        return FindNearest(position, at, mode == SearchMode.Precise);

        // A position on the border belongs to both cells.
        static int First(float at) => (int)MathF.Ceiling(Math.Clamp(at, -1e6f, 1e6f) - 0.5f);
        static int Last(float at) => (int)MathF.Floor(Math.Clamp(at, -1e6f, 1e6f) + 0.5f);
    }

    /// <summary>Searches in growing squares until no nearer node is possible.</summary>
    private Node? FindNearest(Vector3 position, Vector3 at, bool countsHeight)
    {
        if (_nodes.Length == 0)
            return null;
        int centreRow = (int)Math.Clamp(MathF.Round(at.X), 0, _rowsCount - 1);
        int centreCol = (int)Math.Clamp(MathF.Round(at.Z), 0, _colsCount - 1);
        int most = Math.Max(_rowsCount, _colsCount);
        Node? best = null;
        float bestDistance = float.MaxValue;
        int bestIndex = 0;
        for (int ring = 0; ring < most; ring++)
        {
            float nearest = (ring - 0.5f) * _gridSize;
            if (best != null && nearest > 0 && nearest * nearest > bestDistance)
                break;
            for (int row = centreRow - ring; row <= centreRow + ring; row++)
            {
                bool isEdge = Math.Abs(row - centreRow) == ring;
                int stride = isEdge || ring == 0 ? 1 : 2 * ring;
                for (int col = centreCol - ring; col <= centreCol + ring; col += stride)
                {
                    if (!IsInside(row, col))
                        continue;
                    int index = row * _colsCount + col;
                    Node node = _nodes[index];
                    if (!node.isActive || node.isCarved)
                        continue;
                    float distance = countsHeight
                        ? Vector3.DistanceSquared(position, node.position)
                        : DistToNodeSquared(position, node.position);
                    if (distance > bestDistance || distance == bestDistance && index > bestIndex)
                        continue;
                    (best, bestDistance, bestIndex) = (node, distance, index);
                }
            }
        }
        return best;
    }

    /// <summary>
    /// Whether a character can walk next to a position, and not farther below it than <paramref name="height"/>.
    /// </summary>
    public bool IsBesideWay(Vector3 position, float height) =>
        FindNode(position, SearchMode.Default) is { } node
        && DistToNodeSquared(position, node.position) <= 4 * _gridSize * _gridSize
        && position.Y - node.position.Y <= height;

    private bool IsInside(int row, int col) => row >= 0 && row < _rowsCount && col >= 0 && col < _colsCount;

    /// <summary>The neighbours that can be entered from a node at present.</summary>
    public List<Node> GetReachableEdgeNodes(Node node)
    {
        List<Node> found = new(node.edges.Length);
        foreach (Edge edge in node.edges)
            if (CanEnter(node, edge, out Node next))
                found.Add(next);
        return found;
    }

    internal bool CanEnter(Node from, Edge edge, out Node next)
    {
        next = _nodes[edge.nodeIndex];
        return next.isActive && (!next.isCarved || from.isCarved);
    }

    /// <summary>A random node on one side of the level.</summary>
    public Node? RandomNode(NodePositionType type)
    {
        int count = 0;
        foreach (Node node in _nodes)
            if (Fits(node))
                count++;
        if (count == 0)
            return null;
        int pick = RandomUtils.Next(0, count);
        return Array.Find(_nodes, node => Fits(node) && pick-- == 0);

        bool Fits(Node node) =>
            node is { isReachable: true, isCarved: false }
            && (type == NodePositionType.Any || GetNodeType(node) == type);
    }

    public NodePositionType GetNodeType(Node node) =>
        node.position.Z < _centerArea.X ? NodePositionType.Left
        : node.position.Z > _centerArea.Y ? NodePositionType.Right
        : NodePositionType.Center;

    /// <summary>Squared horizontal distance.</summary>
    public static float DistToNodeSquared(Vector3 position, Vector3 nodePosition)
    {
        float x = position.X - nodePosition.X,
            z = position.Z - nodePosition.Z;
        return x * x + z * z;
    }

    public readonly record struct Edge(int nodeIndex, float weight);

    /// <summary>A node of the grid. The same instance exists as long as the level does.</summary>
    public sealed class Node
    {
        public Vector3 position;

        /// <summary>Connected to the walkable part of the grid.</summary>
        public bool isActive;

        /// <summary>Suitable as a destination.</summary>
        public bool isReachable;
        public Edge[] edges = [];

        /// <summary>A thin obstacle separates this node from a neighbour, so running bots avoid it.</summary>
        public bool isTight;

        /// <summary>Blocked by a dynamic obstacle.</summary>
        public bool isCarved;

        /// <summary>Added to the cost of every path through this node, to spread routes.</summary>
        public float additionalCost;

        internal int index;

        // Number of the search that the values below belong to; values of older searches are ignored.
        internal int search;
        internal bool isProccessed;
        internal float distance;
        internal float score;
        internal Node? parent;
        internal int heapIndex;
    }
}
