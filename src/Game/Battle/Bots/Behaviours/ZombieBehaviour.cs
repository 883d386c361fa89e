/*
 * Controls a zombie with a state machine that is advanced once per UpdateLogic. The optional zone
 * comes first and can take over the whole update; otherwise TryChangeState picks the state and
 * target, UpdateState derives speed and goal from them, and the input is applied last. The battle
 * clock leads from Sleep through Leave to Patrol, while the distance to the closest character of
 * another team decides about Anger and Attack. The steps communicate through _state,
 * _attackTarget, _goalNode and _goalPosition, so their order matters.
 */
using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>A zombie: sleeps, runs out, wanders, gets angry and attacks.</summary>
public sealed class ZombieBehaviour : AbstractBehaviour
{
    // Seconds between two checks whether the zombie has left its zone, and for which it walks back.
    private const float ZoneCheckInterval = 0.5f;
    private const float TimeToKeepReturned = 3;

    public enum State
    {
        Sleep,
        Leave,
        Patrol,
        Anger,
        Attack,
        ReturningToArea,
    }

    /// <summary>Distances in metres at which the zombie gets angry, attacks and gives up.</summary>
    public struct Pattern
    {
        /// <summary>
        /// The min radii start a state and the max radii end it. With an attackMinRadius of 5 and
        /// an attackMaxRadius of 10, an attack starts below 5 and ends beyond 10, so a target
        /// moving around 5 doesn't make the state flicker.
        /// </summary>
        public float angerMinRadius,
            angerMaxRadius,
            attackMinRadius,
            attackMaxRadius;
    }

    // Speed as a fraction of the character's speed, drawn at random per zombie.
    [Authored]
    private Vector2 _patrolSpeedRange = new(0, 0.2f);

    [Authored]
    private Vector2 _angerSpeedRange = new(0.5f, 0.7f);

    [Authored]
    private Vector2 _runSpeedRange = new(0.7f, 1);

    /// <summary>Battle time in seconds at which the zombie wakes up.</summary>
    [Authored]
    private float _leaveTime;

    /// <summary>Seconds for which it then runs straight ahead.</summary>
    [Authored]
    private float _leaveDuration;

    [Authored]
    private Pattern _leavePattern;

    [Authored]
    private Pattern _normalPattern;

    /// <summary>Distance in metres at which a patrol point counts as reached.</summary>
    [Authored]
    private float _finishPatrolRadius = 2;

    /// <summary>Seconds after an attack in which nothing makes the zombie angry.</summary>
    [Authored]
    private float _noAngerPatrolTime;

    private readonly AiTimer _nextZoneCheckTime = new();
    private readonly AiTimer _timestampToLeaveZoneLimitState = new();
    private State _state;
    private Node? _goalNode;
    /// <summary>
    /// Point that the zombie steers to: the next waypoint towards _goalNode, or the last value set
    /// if there is no path.
    /// </summary>
    private Vector3 _goalPosition;
    private Character? _attackTarget;

    /// <summary>Battle time at which the last attack ended.</summary>
    private int _noAngerPatrolTimestamp;
    private float _patrolSpeed;
    private float _angerSpeed;
    private float _runSpeed;
    private bool _dontLeaveZone;
    private Vector3 _zoneCenter;
    private float _zoneRadius;

    public State CurrentState => _state;

    protected override void OnWake()
    {
        _patrolSpeed = Draw(_patrolSpeedRange);
        _angerSpeed = Draw(_angerSpeedRange);
        _runSpeed = Draw(_runSpeedRange);

        static float Draw(Vector2 range) => RandomUtils.Next(range.X, range.Y);
    }

    /// <summary>Restricts the zombie to a circle.</summary>
    public void SetDontLeaveZone(Vector3 centre, float radius) =>
        (_dontLeaveZone, _zoneCenter, _zoneRadius) = (true, centre, radius);

    public override void UpdateLogic()
    {
        // ReturnToZone comes last because it acts: when it returns true it has already applied the
        // input for this update.
        if (!Grid.Instance.Exists() || !Character.Object.IsActive || ReturnToZone())
            return;
        TryChangeState();
        UpdateState();
        // Asleep or running out, the zombie keeps its current direction without a path. The input
        // speed is 1 even in Sleep; the basic speed of 0 set by UpdateState is what holds it
        // still.
        if (_state is State.Sleep or State.Leave)
            Character.input.ApplyInput(new() { speed = 1, direction = Character.input.Direction });
        else
            FollowGoalNodeOrPosition();
    }

    private void TryChangeState()
    {
        switch (_state)
        {
            // Now counts milliseconds, the authored times are seconds. With a _leaveTime of 10 and
            // a _leaveDuration of 3, the zombie wakes after 10000 and starts to patrol after
            // 13000.
            case State.Sleep when Now > _leaveTime * 1000:
                _state = State.Leave;
                Character.input.ApplyActionInput(new() { contextButton = true });
                break;
            case State.Leave:
                UpdateAttackTarget(_leavePattern);
                // The state is tested again because the target check above may just have started
                // an attack, which Patrol would cancel.
                if (_state == State.Leave && Now > (_leaveTime + _leaveDuration) * 1000)
                    Patrol();
                break;
            case State.Patrol or State.Anger or State.Attack:
                UpdateAttackTarget(_normalPattern);
                break;
        }
    }

    private void UpdateAttackTarget(in Pattern pattern)
    {
        // A target that is gone or dead is dropped here. If no new one is found, IsLost is true
        // for the null target and UpdateState returns to Patrol in the same update.
        if (!_attackTarget.Exists() || _attackTarget.IsDead)
            _attackTarget = null;
        // With no enemy at all the zombie patrols at once, even if its time to run straight ahead
        // isn't over.
        if (ClosestCharacter() is not { } enemy)
        {
            _state = State.Patrol;
            return;
        }
        float distance = Distance(enemy.Object.Position);
        // Attack is tested first and ignores the quiet time after an earlier attack; it also
        // switches to whoever is closest now. In the wider anger range an angry zombie keeps its
        // target, and only a patrolling one can become angry. If an attack ended at 20000 and
        // _noAngerPatrolTime is 4, that is possible after 24000.
        if (distance < pattern.attackMinRadius)
            (_state, _attackTarget) = (State.Attack, enemy);
        else if (distance < pattern.angerMinRadius)
        {
            if (_state == State.Anger)
                _attackTarget ??= enemy;
            else if (_state == State.Patrol && Now - _noAngerPatrolTimestamp > _noAngerPatrolTime * 1000)
                (_state, _attackTarget) = (State.Anger, enemy);
        }
    }

    private Character? ClosestCharacter()
    {
        Character? nearest = null;
        float least = float.MaxValue;
        foreach (Character other in BattleManager.Instance.Characters)
        {
            if (!other.IsValidTarget() || other.GetTeamId() == Character.GetTeamId())
                continue;
            float distance = Distance(other.Object.Position);
            if (distance < least)
                (nearest, least) = (other, distance);
        }
        return nearest;
    }

    private void UpdateState()
    {
        // Leave and Attack share the run speed through the default case.
        Character.modificators.SetBasicSpeedBaseValue(
            _state switch
            {
                State.Sleep => 0,
                State.Patrol => _patrolSpeed,
                State.Anger => _angerSpeed,
                _ => _runSpeed,
            }
        );
        switch (_state)
        {
            case State.Patrol:
                // A new node is also needed when the grid has deactivated or carved the old one,
                // since the zombie might never reach it.
                if (
                    _goalNode is not { isActive: true, isCarved: false }
                    || Distance(_goalNode.position) < _finishPatrolRadius
                )
                    _goalNode = SelectRandomNode();
                break;
            case State.Anger when IsLost(_normalPattern.angerMaxRadius):
                Patrol();
                break;
            case State.Attack when IsLost(_normalPattern.attackMaxRadius):
                // Starts the quiet time. Losing a target in Anger doesn't, so the zombie can get
                // angry again right away.
                _noAngerPatrolTimestamp = Now;
                Patrol();
                break;
        }
        // Patrol has cleared the target by now, so its random node survives. A target that is
        // still held is followed by renewing the goal in each update.
        if (_attackTarget == null)
            return;
        _goalPosition = _attackTarget.Object.Position;
        _goalNode = Grid.Instance.FindNode(_goalPosition, Grid.SearchMode.Default);
    }

    private bool IsLost(float radius) =>
        _attackTarget == null || Distance(_attackTarget.Object.Position) > radius;

    private void Patrol()
    {
        _attackTarget = null;
        _goalNode = SelectRandomNode();
        _state = State.Patrol;
    }

    /// <summary>
    /// Without a zone, or when no spot in it is reachable, any node of the grid will do, even one
    /// outside the zone.
    /// </summary>
    private Node? SelectRandomNode() =>
        _dontLeaveZone && FindSpotInZone(out _, out Node? node)
            ? node
            : Grid.Instance.RandomNode(Grid.NodePositionType.Any);

    private bool FindSpotInZone(out Vector3 spot, out Node? node) =>
        NavigationManager.Instance.GetReachablePointInRange(
            Position,
            _zoneCenter,
            5,
            0.5f,
            _zoneRadius,
            out spot,
            out node
        );

    /// <summary>Outside its zone, the zombie turns back and drops its target.</summary>
    private bool ReturnToZone()
    {
        if (!_dontLeaveZone)
            return false;
        if (_nextZoneCheckTime.IsIntervalPassed(ZoneCheckInterval) && Distance(_zoneCenter) > _zoneRadius)
        {
            // Restarted by each check that finds the zombie outside. If it is outside at 10.5 s
            // and inside at 11 s, the return ends at 13.5 s.
            _timestampToLeaveZoneLimitState.Start(TimeToKeepReturned);
            // The spot is chosen once per return, so later checks don't change the goal. If none
            // is found, the state stays as it is and the next check tries again.
            if (_state != State.ReturningToArea && FindSpotInZone(out _goalPosition, out _goalNode))
            {
                _state = State.ReturningToArea;
                _attackTarget = null;
            }
        }
        if (_state != State.ReturningToArea)
            return false;
        if (_timestampToLeaveZoneLimitState.IsFinished)
        {
            // Returning false lets UpdateLogic carry on in this same update, now in Patrol.
            Patrol();
            return false;
        }
        // UpdateState is skipped during the return, so the zombie keeps the basic speed of its
        // previous state.
        FollowGoalNodeOrPosition();
        return true;
    }

    private void FollowGoalNodeOrPosition()
    {
        Grid grid = Grid.Instance;
        // Only a found path replaces _goalPosition; otherwise the zombie heads straight for the
        // point it already has.
        if (
            _goalNode != null
            && grid.StraightPath(
                Position,
                grid.FindNode(Position, Grid.SearchMode.Default),
                _goalNode,
                out Vector3 waypoint
            )
        )
            _goalPosition = waypoint;
        Character.input.ApplyInput(new() { speed = 1, direction = GetYaw(_goalPosition - Position) });
    }
}
