namespace Game.AI;

// Builds the navigation grid from the level's colliders when the level starts.
public sealed partial class Grid
{
    /// <summary>
    /// Height in metres at which the test body is moved above the ground, so that it doesn't touch the floor.
    /// </summary>
    private const float Lift = 0.1f;

    private static readonly (int Row, int Col)[] Neighbours =
    [
        (-1, -1),
        (-1, 0),
        (-1, 1),
        (0, -1),
        (0, 1),
        (1, -1),
        (1, 0),
        (1, 1),
    ];

    /// <summary>State of a node before reachability is known.</summary>
    private enum Ground : byte
    {
        Unknown,
        None,

        /// <summary>An obstacle is on the node.</summary>
        Blocked,

        /// <summary>An obstacle is close to the node.</summary>
        Narrow,
        Open,
    }

    /// <summary>Rebuilds the grid from the current state of the level.</summary>
    public void Bake()
    {
        _rowsCount = (int)MathF.Round(_xSize / _gridSize) + 1;
        _colsCount = (int)MathF.Round(_zSize / _gridSize) + 1;
        _nodes = new Node[_rowsCount * _colsCount];
        _heap = null;
        _carved.Clear();
        (_lastStart, _lastGoal, _wasFound) = (null, null, false);
        for (int i = 0; i < _nodes.Length; i++)
            _nodes[i] = new()
            {
                index = i,
                position = Corner + new Vector3(i / _colsCount * _gridSize, 0, i % _colsCount * _gridSize),
            };

        int[] starts =
        [
            .. _additionalTraverseStarts
                .Append(_traverseStart)
                .Where(start => start.Exists())
                .Select(start => IndexAt(start.Position))
                .Where(index => index >= 0),
        ];
        if (starts.Length == 0)
        {
            Logger.LogError("[AiGrid] No start position is inside the grid", this);
            return;
        }
        Ground[] ground = FindGround(starts);
        List<Edge>[] edges = new List<Edge>[_nodes.Length];
        for (int i = 0; i < edges.Length; i++)
            edges[i] = new(Neighbours.Length);
        for (int i = 0; i < _nodes.Length; i++)
            AddEdges(i, ground, edges);
        for (int i = 0; i < _nodes.Length; i++)
            _nodes[i].edges = [.. edges[i]];
        foreach (int start in starts)
            DFS(_nodes[start]);
        foreach (Node node in _nodes)
        {
            node.isReachable = node.isActive;
            node.isTight = IsTight(node);
        }
        MeasureLandmarks(_nodes[starts[0]]);
    }

    /// <summary>True if a neighbour can't be entered although the cells around are free.</summary>
    private bool IsTight(Node node)
    {
        int steps = 0;
        foreach ((int row, int col) in Neighbours)
            if (IsActive(row, col) && IsActive(row, 0) && IsActive(0, col))
                steps++;
        foreach (Edge edge in node.edges)
        {
            int row = edge.nodeIndex / _colsCount - node.index / _colsCount,
                col = edge.nodeIndex % _colsCount - node.index % _colsCount;
            if (IsActive(row, 0) && IsActive(0, col))
                steps--;
        }
        return node.isActive && steps > 0;

        bool IsActive(int row, int col) =>
            IsInside(node.index / _colsCount + row, node.index % _colsCount + col)
            && _nodes[node.index + row * _colsCount + col].isActive;
    }

    private int IndexAt(Vector3 position)
    {
        Vector3 at = (position - Corner) / _gridSize;
        int row = (int)MathF.Round(at.X),
            col = (int)MathF.Round(at.Z);
        return IsInside(row, col) ? row * _colsCount + col : -1;
    }

    /// <summary>
    /// Flood-fills the ground height from the start nodes, never rising by more than one step. So a roof isn't
    /// mistaken for the floor below it, and the floor continues inside a crate.
    /// </summary>
    private Ground[] FindGround(int[] starts)
    {
        Ground[] ground = new Ground[_nodes.Length];
        Queue<int> next = new();
        foreach (int start in starts)
            Visit(start, Object.Position.Y + _characterController.Height);
        while (next.TryDequeue(out int index))
        {
            float from = _nodes[index].position.Y + _stepSize;
            foreach ((int row, int col) in Neighbours)
                if (IsInside(index / _colsCount + row, index % _colsCount + col))
                    Visit(index + row * _colsCount + col, from);
        }
        return ground;

        void Visit(int index, float from)
        {
            const float deepest = 20;
            if (ground[index] != Ground.Unknown)
                return;
            Node node = _nodes[index];
            Vector3 above = node.position with { Y = from };
            if (!Physics.Ray(above, -Vector3.UnitY, deepest, _staticLayer, false, out Hit hit))
            {
                ground[index] = Ground.None;
                return;
            }
            node.position.Y = hit.Point.Y;
            ground[index] =
                IsTouched(node.position, _characterController.Radius) ? Ground.Blocked
                : IsTouched(node.position, _characterController.Radius + 1.5f * _gridSize) ? Ground.Narrow
                : Ground.Open;
            next.Enqueue(index);
        }
    }

    /// <summary>Whether any static collider but the floor is within the radius of the body's axis.</summary>
    private bool IsTouched(Vector3 foot, float radius)
    {
        float body = _characterController.Radius;
        Vector3 low = foot with { Y = foot.Y + Lift + body };
        Vector3 high = foot with { Y = foot.Y + _characterController.Height - body };
        Span<Collider> found = new Collider[24];
        int count = Physics.Overlap(Probe.Capsule(low, high, radius), _staticLayer, false, found);
        for (int i = 0; i < Math.Min(count, found.Length); i++)
            if (IsStatic(found[i]) && (radius <= body || found[i].Bounds.Max.Y > foot.Y + Lift))
                return true;
        return false;
    }

    private static bool IsStatic(Collider collider) =>
        !collider.Object.GetAbove<Carve>().Exists() && !collider.Object.GetAbove<AIGridIgnore>().Exists();

    private void AddEdges(int from, Ground[] ground, List<Edge>[] edges)
    {
        if (ground[from] is Ground.Unknown or Ground.None or Ground.Blocked)
            return;
        foreach ((int row, int col) in Neighbours)
        {
            int to = from + row * _colsCount + col;
            if (!IsInside(from / _colsCount + row, from % _colsCount + col))
                continue;
            if (ground[to] is Ground.Unknown or Ground.None or Ground.Blocked)
                continue;
            bool isLevel = MathF.Abs(_nodes[from].position.Y - _nodes[to].position.Y) < 0.01f;
            // On level ground, the opposite direction has already been tested.
            bool isFree =
                isLevel && (ground[from] == Ground.Open || ground[to] == Ground.Open) ? true
                : isLevel && to < from ? edges[to].Exists(edge => edge.nodeIndex == from)
                : CanWalk(_nodes[from].position, _nodes[to].position);
            if (isFree)
                edges[from]
                    .Add(new(to, MathF.Sqrt(DistToNodeSquared(_nodes[from].position, _nodes[to].position))));
        }
    }

    /// <summary>Steps up are limited in height, drops are not, and nothing may be in between.</summary>
    private bool CanWalk(Vector3 start, Vector3 end)
    {
        if (start.Y + _stepSize < end.Y || !CanClimb(start, end))
            return false;
        float radius = _characterController.Radius;
        float bottom = MathF.Max(start.Y, end.Y) + Lift;
        Vector3 low = start with { Y = bottom + radius };
        Vector3 high = start with { Y = bottom + _characterController.Height - radius };
        Vector3 way = (end - start) with { Y = 0 };
        Span<Hit> hits = new Hit[8];
        Probe body = Probe.Capsule(low, high, radius);
        int count = Physics.SweepAll(body, way, way.Length(), _staticLayer, false, hits);
        for (int i = 0; i < Math.Min(count, hits.Length); i++)
            if (IsStatic(hits[i].Collider))
                return false;
        return true;
    }

    /// <summary>Whether a ramp or stairs lead up, not a single high step.</summary>
    private bool CanClimb(Vector3 start, Vector3 end)
    {
        const int parts = 4;
        float highest = _characterController.StepHeight;
        float height = start.Y;
        if (end.Y - start.Y <= highest)
            return true;
        for (int i = 1; i <= parts; i++)
        {
            Vector3 above = Vector3.Lerp(start, end, (float)i / parts) with { Y = end.Y + highest };
            if (!Physics.Ray(above, -Vector3.UnitY, 2 * _stepSize, _staticLayer, false, out Hit ground))
                return false;
            if (ground.Point.Y > height + highest)
                return false;
            height = ground.Point.Y;
        }
        return true;
    }

    /// <summary>Activates all nodes that are connected to the start.</summary>
    private void DFS(Node start)
    {
        Stack<Node> open = new([start]);
        while (open.TryPop(out Node? node))
        {
            if (node.isActive)
                continue;
            node.isActive = true;
            foreach (Edge edge in node.edges)
                if (!_nodes[edge.nodeIndex].isActive)
                    open.Push(_nodes[edge.nodeIndex]);
        }
    }
}
