using Node = Game.AI.Grid.Node;

namespace Game.AI;

// Gets out of where it doesn't get on.
public sealed partial class UtilityAIBehaviour
{
    private const float StuckDetectionInterval = 1.5f;

    /// <summary>Less than 7 cm.</summary>
    private const float StuckDetectionDistanceThresholdSquared = 0.0049f;
    private const float StuckAvoidanceTime = 7.5f;
    private const int StuckAvoidanceCells = 3;

    /// <summary>Metres that it backs off, and the most degrees beside straight back.</summary>
    private const float BackOffDistance = 3;
    private const float BackOffAngle = 60;

    private readonly AiTimer _nextStuckDetectionTime = new();
    private readonly AiTimer _stopStuckAvoidanceTime = new();
    private Vector3 _lastStuckPosition;

    /// <summary>Where it goes to get free; none while it isn't stuck.</summary>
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

    /// <summary>The way out is blocked too, by something that the grid doesn't know: the other way, to the next cell.</summary>
    private void BackOff()
    {
        Vector3 back = Vector3.Transform(
            Vector3.UnitZ,
            Ease.FromAngles(0, GetYaw(Position - _stuckAvoidancePoint), 0)
        );
        _stuckAvoidancePoint = RandomRotate(Position + back * BackOffDistance, 0, BackOffAngle);
    }

    /// <summary>Who is meant to stand isn't stuck: it is watched from when it sets off again.</summary>
    private void ExcuseStanding()
    {
        HaveStucked = false;
        _lastStuckPosition = Position;
        _nextStuckDetectionTime.Start(StuckDetectionInterval);
    }

    /// <summary>The point to walk to: the goal, or the way out.</summary>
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
