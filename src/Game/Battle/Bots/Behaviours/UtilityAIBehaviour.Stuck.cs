using Node = Game.AI.Grid.Node;

namespace Game.AI;

// Detects that the bot is stuck, and frees it.
public sealed partial class UtilityAIBehaviour
{
    private const float StuckDetectionInterval = 1.5f;

    /// <summary>7 cm, squared.</summary>
    private const float StuckDetectionDistanceThresholdSquared = 0.0049f;
    private const float StuckAvoidanceTime = 7.5f;
    private const int StuckAvoidanceCells = 3;

    /// <summary>
    /// Distance in metres that the bot backs off, and the maximum deviation from straight back in degrees.
    /// </summary>
    private const float BackOffDistance = 3;
    private const float BackOffAngle = 60;

    private readonly AiTimer _nextStuckDetectionTime = new();
    private readonly AiTimer _stopStuckAvoidanceTime = new();
    private Vector3 _lastStuckPosition;

    /// <summary>The node that the bot walks to in order to get free; null while it isn't stuck.</summary>
    private Node? _stuckedNavPoint;
    private Vector3 _stuckAvoidancePoint;
    private Node? _lastBotCurrentPointInStuckedState;

    private bool HaveStucked { get; set; }

    public bool IsInPotentialStuckedState => HaveStucked;

    private void DetectStuck()
    {
        if (!_nextStuckDetectionTime.IsIntervalPassed(StuckDetectionInterval))
            return;
        HaveStucked =
            Vector3.DistanceSquared(Position, _lastStuckPosition) < StuckDetectionDistanceThresholdSquared;
        _lastStuckPosition = Position;
        if (HaveStucked && _stuckedNavPoint != null)
            BackOff();
    }

    /// <summary>
    /// The way out is blocked by an obstacle that is missing from the grid, so try roughly the opposite direction.
    /// </summary>
    private void BackOff()
    {
        Vector3 back = Vector3.Transform(
            Vector3.UnitZ,
            Ease.FromAngles(0, GetYaw(Position - _stuckAvoidancePoint), 0)
        );
        _stuckAvoidancePoint = RandomRotate(Position + back * BackOffDistance, 0, BackOffAngle);
    }

    /// <summary>A bot that stands still on purpose isn't stuck, so detection restarts when it moves again.</summary>
    private void RestartStuckDetection()
    {
        HaveStucked = false;
        _lastStuckPosition = Position;
        _nextStuckDetectionTime.Start(StuckDetectionInterval);
    }

    /// <summary>Returns the point to walk to: the waypoint, or the way out while the bot is stuck.</summary>
    private Vector3 AvoidBeingStuck()
    {
        Grid grid = Grid.Instance;
        if (HaveStucked && _stuckedNavPoint == null)
        {
            _stuckedNavPoint = grid.FindReachableNodeInGridSize(
                Position,
                StuckAvoidanceCells,
                out _stuckAvoidancePoint
            );
            _lastBotCurrentPointInStuckedState = grid.FindNode(Position, Grid.SearchMode.Default);
            _stopStuckAvoidanceTime.Start(StuckAvoidanceTime);
            if (_stuckedNavPoint != null)
                _context.SetDebugFlag("Avoiding stucked state", StuckAvoidanceTime);
            else
                _context.SetDebugFlag("Failed to select stuck state avoidance point", StuckDetectionInterval);
        }
        if (_stuckedNavPoint == null)
            return _goalPosition;

        Node? node = grid.FindNode(Position, Grid.SearchMode.Default);
        bool isOver = _stopStuckAvoidanceTime.IsFinished || node == _stuckedNavPoint;
        if (!isOver && node != _lastBotCurrentPointInStuckedState)
        {
            _lastBotCurrentPointInStuckedState = node;
            isOver = !grid.Path(node, _stuckedNavPoint, out _stuckAvoidancePoint);
        }
        if (!isOver)
            return _stuckAvoidancePoint;
        _stuckedNavPoint = null;
        return _goalPosition;
    }
}
