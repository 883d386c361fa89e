namespace Game.AI;

// Pathfinding. All searches share state that is stored in the nodes, so only one can run at a time.
public sealed partial class Grid
{
    private const float DiagonalSaving = 0.58578646f;

    /// <summary>
    /// Slightly overweights the heuristic, so that among equally short paths the most advanced one is expanded first.
    /// </summary>
    private const float HeuristicWeight = 1.001f;

    /// <summary>Numbers of nodes to look ahead for a straight line, longest first.</summary>
    private static readonly int[] Shortcuts = [20, 13, 9, 6, 4, 3, 2];

    /// <summary>
    /// Landmarks for the A* heuristic: the distance of every node from a few places at the level's edge gives a lower
    /// bound for the distance between any two nodes, which keeps searches out of dead ends.
    /// </summary>
    private const int LandmarksCount = 8;
    private float[] _landmarks = [];

    private readonly List<Node> _route = [];
    private BinaryHeap? _heap;
    private int _search;

    // Cache: a bot asks for the same path several times. The last result is valid until something changes.
    private Node? _lastStart;
    private Node? _lastGoal;
    private bool _wasFound;
    private bool _isStale;

    /// <summary>Finds a path and returns the first waypoint after the start.</summary>
    public bool Path(Node? start, Node? goal, out Vector3 result) => Path(start, goal, out result, 0);

    /// <param name="setAdditionalCostTo">Additional cost for the nodes behind the first waypoint, so that later paths
    /// avoid this route.</param>
    public bool Path(Node? start, Node? goal, out Vector3 result, float setAdditionalCostTo)
    {
        result = default;
        if (start == null || goal == null || !Search(start, goal))
            return false;
        Node node = goal;
        for (; node.parent != start; node = node.parent!)
            if (MathF.Abs(setAdditionalCostTo) > 0.0001f)
                node.additionalCost = setAdditionalCostTo;
        if (setAdditionalCostTo != 0)
            ForgetLastPath();
        result = node.position;
        return true;
    }

    /// <summary>The last path found, from start to goal.</summary>
    public List<Node> GetRoute()
    {
        _route.Clear();
        if (!_wasFound)
            return _route;
        for (Node node = _lastGoal!; node != _lastStart; node = node.parent!)
            _route.Add(node);
        _route.Add(_lastStart!);
        _route.Reverse();
        return _route;
    }

    /// <summary>
    /// Like <see cref="Path(Node?, Node?, out Vector3)"/>, but returns the farthest waypoint that can be reached in a
    /// straight line, so that bots don't turn at every cell.
    /// </summary>
    public bool StraightPath(Vector3 from, Node? start, Node? goal, out Vector3 result)
    {
        if (!Path(start, goal, out result))
            return false;
        List<Node> route = GetRoute();
        foreach (int steps in Shortcuts)
        {
            int index = Math.Min(steps, route.Count - 1);
            if (index < 2 || !IsStraightWayFree(from, route[index].position))
                continue;
            result = route[index].position;
            break;
        }
        return true;
    }

    /// <summary>Whether a character can walk straight from one point to another.</summary>
    public bool IsStraightWayFree(Vector3 from, Vector3 to)
    {
        Vector3 way = (to - from) with { Y = 0 };
        float length = way.Length();
        if (length < 0.01f)
            return true;
        way /= length;
        Vector3 side = new Vector3(way.Z, 0, -way.X) * _characterController.Radius;
        float height = from.Y;
        for (float at = 0; at < length + _gridSize / 2; at += _gridSize / 2)
        {
            Vector3 point = from + way * Math.Min(at, length);
            if (!IsFree(point + side, ref height) || !IsFree(point - side, ref height))
                return false;
        }
        return true;
    }

    private bool IsFree(Vector3 point, ref float height)
    {
        Vector3 at = (point - Corner) / _gridSize;
        int row = (int)MathF.Round(at.X),
            col = (int)MathF.Round(at.Z);
        if (!IsInside(row, col))
            return false;
        Node node = _nodes[row * _colsCount + col];
        if (
            !node.isActive
            || node.isCarved
            || node.isTight
            || MathF.Abs(node.position.Y - height) > _stepSize
        )
            return false;
        height = node.position.Y;
        return true;
    }

    private bool Search(Node start, Node goal)
    {
        if (start == _lastStart && goal == _lastGoal && !_isStale)
            return _wasFound;
        (_lastStart, _lastGoal, _isStale) = (start, goal, false);
        return _wasFound = SearchAnew(start, goal);
    }

    private void ForgetLastPath() => _isStale = true;

    /// <summary>Chooses each landmark as far as possible from those before.</summary>
    private void MeasureLandmarks(Node start)
    {
        _landmarks = new float[_nodes.Length * LandmarksCount];
        float[] nearest = new float[_nodes.Length];
        Array.Fill(nearest, float.MaxValue);
        for (int i = -1; i < LandmarksCount; i++)
        {
            SearchAnew(start, null);
            int farthest = start.index;
            foreach (Node node in _nodes)
            {
                float distance = node.search == _search ? node.distance : float.MaxValue;
                if (i >= 0)
                    _landmarks[node.index * LandmarksCount + i] = distance;
                if (!node.isActive)
                    continue;
                // The distances from the initial start node only serve to find the first landmark.
                nearest[node.index] = i <= 0 ? distance : MathF.Min(nearest[node.index], distance);
                if (nearest[node.index] > nearest[farthest] && nearest[node.index] < float.MaxValue)
                    farthest = node.index;
            }
            start = _nodes[farthest];
        }
    }

    private float Estimate(Node from, Node goal)
    {
        float distance = PathHeuristic(from.position, goal.position);
        ReadOnlySpan<float> here = _landmarks.AsSpan(from.index * LandmarksCount, LandmarksCount);
        ReadOnlySpan<float> there = _landmarks.AsSpan(goal.index * LandmarksCount, LandmarksCount);
        for (int i = 0; i < here.Length; i++)
            distance = MathF.Max(distance, there[i] - here[i]);
        return HeuristicWeight * distance;
    }

    /// <summary>Without a goal, the search visits every reachable node.</summary>
    private bool SearchAnew(Node start, Node? goal)
    {
        BinaryHeap heap = _heap ??= new(_nodes.Length);
        heap.Clear();
        _search++;
        Open(start, start, 0);
        while (heap.Count > 0)
        {
            Node node = heap.Min();
            node.isProccessed = true;
            if (node == goal)
                return true;
            foreach (Edge edge in node.edges)
            {
                Node next = _nodes[edge.nodeIndex];
                bool isKnown = next.search == _search;
                if (isKnown && next.isProccessed || !next.isActive || next.isCarved && !node.isCarved)
                    continue;
                float distance = node.distance + edge.weight + node.additionalCost;
                if (!isKnown)
                    Open(next, node, distance);
                else if (distance < next.distance)
                {
                    next.parent = node;
                    next.score += distance - next.distance;
                    next.distance = distance;
                    heap.Up(next.heapIndex);
                }
            }
        }
        return false;

        void Open(Node node, Node parent, float distance)
        {
            node.search = _search;
            node.isProccessed = false;
            node.parent = parent;
            node.distance = distance;
            node.score = distance + (goal == null ? 0 : Estimate(node, goal));
            heap.Insert(node);
        }
    }

    /// <summary>Octile distance: the shortest path over rows, columns and diagonals.</summary>
    public static float PathHeuristic(Vector3 from, Vector3 goal)
    {
        float x = MathF.Abs(from.X - goal.X),
            z = MathF.Abs(from.Z - goal.Z);
        return x + z - DiagonalSaving * MathF.Min(x, z);
    }

    /// <summary>
    /// A random free node about this many cells away, with the first waypoint to it. Used by bots that are stuck.
    /// </summary>
    public Node? FindReachableNodeInGridSize(
        Vector3 botPosition,
        int minRadiusInGridSize,
        out Vector3 newTarget
    )
    {
        const int most = 3;
        newTarget = default;
        Node? start = FindNode(botPosition, SearchMode.Default);
        float inner = _gridSize * minRadiusInGridSize;
        inner *= inner;
        float outer = inner + 2 * _gridSize * _gridSize;
        int count = 0;
        Node? pick = null;
        foreach (Node node in _nodes)
        {
            if (!node.isActive || node.isCarved)
                continue;
            float distance = DistToNodeSquared(botPosition, node.position);
            if (distance < inner || distance > outer || !Path(start, node, out Vector3 waypoint))
                continue;
            // Reservoir sampling: every node found is equally likely.
            if (RandomUtils.Next(++count) == 0)
                (pick, newTarget) = (node, waypoint);
            if (count == most)
                break;
        }
        return pick;
    }

    public void SetAdditionalCostsToZero()
    {
        foreach (Node node in _nodes)
            node.additionalCost = 0;
        ForgetLastPath();
    }

    /// <summary>The open nodes of a search, with the lowest score on top.</summary>
    public sealed class BinaryHeap(int capacity)
    {
        private readonly Node[] _nodes = new Node[capacity];

        public int Count { get; private set; }

        public void Clear() => Count = 0;

        public void Insert(Node node)
        {
            _nodes[Count] = node;
            node.heapIndex = Count;
            Up(Count++);
        }

        public Node Min()
        {
            Node top = _nodes[0];
            Node last = _nodes[--Count];
            _nodes[0] = last;
            last.heapIndex = 0;
            Down(0);
            top.heapIndex = -1;
            return top;
        }

        public void Up(int slot)
        {
            Node node = _nodes[slot];
            while (slot > 0)
            {
                int above = (slot - 1) / 2;
                Node parent = _nodes[above];
                if (node.score >= parent.score)
                    break;
                Put(parent, slot);
                slot = above;
            }
            Put(node, slot);
        }

        public void Down(int slot)
        {
            if (Count == 0)
                return;
            Node node = _nodes[slot];
            while (2 * slot + 1 < Count)
            {
                int below = 2 * slot + 1;
                if (below + 1 < Count && _nodes[below + 1].score < _nodes[below].score)
                    below++;
                if (node.score <= _nodes[below].score)
                    break;
                Put(_nodes[below], slot);
                slot = below;
            }
            Put(node, slot);
        }

        private void Put(Node node, int slot)
        {
            _nodes[slot] = node;
            node.heapIndex = slot;
        }
    }
}
