using Node = Game.AI.Grid.Node;

namespace Game.AI;

// Movement and view direction.
public sealed partial class UtilityAIBehaviour
{
    // Seconds for which a bot stays at a contested point, and until it searches again if there was none.
    private const float HighTensionPointHold = 3;
    private const float HighTensionPointRetry = 5;

    /// <summary>Height difference in metres from which a point counts as being on another floor.</summary>
    private const float FloorHeight = 1;

    private const float SmallStep = 1;

    /// <summary>
    /// Speed of a fast hero in metres per second, and the minimum fraction of its speed at which a bot walks.
    /// </summary>
    private const float RunSpeed = 5.5f;
    private const float SlowestPace = 0.25f;

    /// <summary>The next waypoint.</summary>
    private Vector3 _goalPosition;

    /// <summary>The point that the bot faces and aims at.</summary>
    private Vector3 _lookPosition;

    /// <summary>The final destination.</summary>
    private Vector3? _destination;
    private float _lookPositionNextUpdate;
    private float _nextRespawnUpdateTime;

    /// <summary>The next waypoint is the last one.</summary>
    private bool _isLastLeg;
    private int _lastInputTime;
    private bool _stop;
    private bool _stopWithObjectiveActive;

    /// <summary>The alternative route that the bot follows.</summary>
    public BotSelectedPath? BotAlternativePath;

    public Vector3 GoalPosition => _goalPosition;
    public Vector3 LookPosition => _lookPosition;
    public Vector3? Destination => _destination;
    public Node? CurrentNode { get; set; }
    public bool IsStopFlagSet => _stop;
    public bool IsStopWithObjectiveFlagSet => _stopWithObjectiveActive;

    private void UpdateDestination()
    {
        switch (BattleManager.Instance.MissionType)
        {
            case LevelData.MissionType.Scavenging:
                _destination = _context.objectivePosition;
                break;
            case LevelData.MissionType.Deathmatch
            or LevelData.MissionType.Control
            or LevelData.MissionType.Domination
            or LevelData.MissionType.CapturePoints
            or LevelData.MissionType.ZoneControl:
                if (_context is { objectiveIsActive: true, objectiveIsReachable: true })
                    _destination = _context.objectivePosition;
                else
                    Roam();
                break;
            case LevelData.MissionType.Tutorial
            or LevelData.MissionType.Assault
            or LevelData.MissionType.Delivery
            or LevelData.MissionType.CaptureTheFlag:
                WanderAroundBase();
                break;
            case var mode:
                throw new NotSupportedException($"Bots don't know where to go in the mode {mode}");
        }
        _context.destination = _destination;
    }

    /// <summary>Moves from one contested point to another.</summary>
    private void Roam()
    {
        if (Clock.Real < _context.selectedHighTensionPointTimeout)
        {
            if (_context.selectedHighTensionPoint is { } held)
                _destination = held.Position;
            return;
        }
        List<NavigationPoint> points = NavigationManager.Instance.GetHighTensionPointsForBot(Character);
        NavigationPoint? point = points.Count > 0 ? RandomUtils.PickRandom(points) : null;
        _context.selectedHighTensionPoint = point;
        _context.selectedHighTensionPointTimeout =
            (float)Clock.Real + (point == null ? HighTensionPointRetry : HighTensionPointHold);
        if (point != null)
            _destination = point.ControlPoint.OrNull()?.Object.Position ?? point.Position;
    }

    private void WanderAroundBase()
    {
        if (Now < _nextRespawnUpdateTime)
            return;
        _nextRespawnUpdateTime =
            Now + 1000 * RandomUtils.Next(Settings.minPointsUpdateTime, Settings.maxPointsUpdateTime);
        if (NavigationManager.Instance.GetSafePointOnBase(Character.GetTeamId()) is not { } home)
            return;
        Vector2 offset = Rng.Free.InDisc() * Settings.minRandomDistance;
        _destination = home.Position + new Vector3(offset.X, 0, offset.Y);
    }

    /// <summary>Performs the movement action that the agent chose.</summary>
    private void Move()
    {
        _stop = IsFrozen;
        _stopWithObjectiveActive = _isLastLeg = false;
        if (_movementAiAgent.TopAction == null || _stop)
            return;
        switch (_movementAiAgent.TopAction.ActionType)
        {
            case AIAction.Type.MoveAwayFromEnemy:
                Flee();
                break;
            case AIAction.Type.StandIdleOnBase
            or AIAction.Type.StandAttacking
            or AIAction.Type.StandIdleOnPoint:
                _stop = true;
                break;
            case AIAction.Type.MoveToObjectivePosition:
                GoToObjective();
                break;
            case AIAction.Type.MoveToBase:
                if (NavigationManager.Instance.GetSafePointOnBase(Character.GetTeamId()) is { } home)
                    MoveToPosition(home.Position);
                break;
            case AIAction.Type.MoveToSelectedEnemy:
                if (_context.selectedEnemy.OrNull()?.GetTransform() is { } enemy)
                    MoveToPosition(enemy.Position);
                break;
            case AIAction.Type.MoveToSelectedPosition:
                if (_context.useDirectPathToObjective)
                    GoToObjective();
                else if (_destination is { } destination)
                    MoveToPositionWithAlternativePathes(destination);
                break;
        }
    }

    private void Flee()
    {
        if (
            NavigationManager.Instance.GetSafePointInRadius(Character, Settings.retreatRadius) is
            { } safePoint
        )
        {
            _destination = safePoint.Position;
            MoveToPosition(safePoint.Position);
            return;
        }
        AITarget? enemy = _context.selectedEnemy.OrNull() ?? _context.potentialEnemy.OrNull();
        Vector3 away = enemy?.GetTransform() is { } place
            ? Position - place.Position
            : -Character.Object.Forward;
        if (away.LengthSquared() > 0.0001f)
            MoveToPosition(Position + Vector3.Normalize(away) * Settings.retreatDistance);
    }

    private void GoToObjective()
    {
        Vector3? point = _context is { objectiveIsActive: true, objectiveIsReachable: true }
            ? _context.objectivePosition
            : _destination;
        if (point is { } target && !StopIfObjectiveReached(target))
            MoveToPositionWithAlternativePathes(target);
    }

    private bool StopIfObjectiveReached(Vector3 point)
    {
        if (_context is { objectiveIsActive: true, forceStopWhileObjectiveIsActive: true })
            return _stopWithObjectiveActive = true;
        Vector3 way = Position - point;
        if (way.Y < FloorHeight)
            way.Y = 0;
        _stopWithObjectiveActive = way.Length() <= _context.distanceToTargetToConsiderItReached;
        if (_context.objectiveIsActive)
            _context.objectivePointReached = _stopWithObjectiveActive;
        return _stopWithObjectiveActive;
    }

    private void MoveToPosition(Vector3 target)
    {
        BotAlternativePath = null;
        Grid grid = Grid.Instance;
        CurrentNode = grid.FindNode(Position, Grid.SearchMode.Precise);
        if (CurrentNode is { isCarved: true })
        {
            _context.SetDebugFlag("Current AI Node Is Carved");
            _goalPosition = grid.FindNode(Position, Grid.SearchMode.Default)?.position ?? _goalPosition;
        }
        else if (FindWaypoint(target, out Vector3 waypoint))
            _goalPosition = waypoint;
    }

    private void MoveToPositionWithAlternativePathes(Vector3 target)
    {
        if (BotSelectedPath.GetNextPoint(ref BotAlternativePath, Position, target, out Vector3 waypoint))
        {
            _context.SetDebugFlag("Is Following Alternative Path");
            target = waypoint;
        }
        CurrentNode = Grid.Instance.FindNode(Position, Grid.SearchMode.Default);
        if (CurrentNode != null)
            _goalPosition = FindWaypoint(target, out waypoint) ? waypoint : target;
        _isLastLeg &= BotAlternativePath == null;
    }

    /// <summary>
    /// The next point that can be reached in a straight line. The last waypoint is the target itself, not its cell's
    /// centre.
    /// </summary>
    private bool FindWaypoint(Vector3 target, out Vector3 waypoint)
    {
        Grid grid = Grid.Instance;
        Node? goal = grid.FindNode(target, Grid.SearchMode.Default);
        if (!grid.StraightPath(Position, CurrentNode, goal, out waypoint))
        {
            _context.SetDebugFlag("Cannot find path to goal position");
            return false;
        }
        _isLastLeg = goal!.position == waypoint;
        if (_isLastLeg && Grid.DistToNodeSquared(target, waypoint) < grid.GridSize * grid.GridSize)
            if (grid.IsStraightWayFree(Position, target))
                waypoint = target;
        return true;
    }

    private void Aim()
    {
        if (_aimingAiAgent.TopAction == null || IsFrozen)
            return;
        if (_aimingAiAgent.TopAction.ActionType == AIAction.Type.AimAtPath)
            _lookPosition = _context.lookAt ?? GetLookTarget();
        else if (
            _aimingAiAgent.TopAction.ActionType == AIAction.Type.AimAtEnemy
            && _context.selectedEnemy.OrNull()?.GetEnemyAimTarget() is { } enemy
        )
        {
            if (Now < _lookPositionNextUpdate)
                return;
            _lookPosition = RandomRotate(
                enemy.Position,
                _aimSettings.bestTargetPositionAccuracy,
                _aimSettings.worstTargetPositionAccuracy
            );
            _lookPositionNextUpdate =
                Now
                + 1000
                    * RandomUtils.Next(_aimSettings.minTargetPositionLag, _aimSettings.maxTargetPositionLag);
        }
    }

    /// <summary>
    /// Faces the next waypoint, but ignores very short steps. While it holds a position, the bot faces the enemy.
    /// </summary>
    private Vector3 GetLookTarget() =>
        _stopWithObjectiveActive && _context.selectedEnemy.IsValidTarget()
            ? _context.selectedEnemy.Object.Position
        : Character.DistanceTo(_goalPosition) > SmallStep ? _goalPosition
        : Position + Character.Object.Forward;

    private bool DecideStop()
    {
        bool stops =
            _stop
            || _stopWithObjectiveActive && _context.objectiveIsActive
            || Character.DistanceTo(_goalPosition) < AIContext.distanceToTargetToConsiderItReachedInternal;
        if (stops || !BattleManager.Instance.IsGameStarted)
            RestartStuckDetection();
        return stops;
    }

    /// <summary>Walks to one point while facing another.</summary>
    private void ApplyInput(Vector3 moveTarget, bool stops)
    {
        float facing = GetYaw(_lookPosition - Position);
        PlayerInput input = new() { direction = facing };
        if (!stops)
        {
            float side = float.DegreesToRadians(facing - GetYaw(moveTarget - Position));
            (float sin, float cos) = Trig.SinCos(side);
            float pace = GetSpeedFactor(moveTarget);
            input.speed = cos * pace;
            input.strafe = -sin * pace;
        }
        _lastInputTime = Now;
        Character.input.ApplyInput(input);
    }

    /// <summary>Slows down before the last waypoint, where the bot would otherwise overshoot and turn back.</summary>
    private float GetSpeedFactor(Vector3 moveTarget)
    {
        float stride = RunSpeed * Math.Clamp((Now - _lastInputTime) / 1000f, 0.01f, 0.5f);
        return _isLastLeg ? Math.Clamp(Distance(moveTarget) / stride, SlowestPace, 1) : 1;
    }
}
