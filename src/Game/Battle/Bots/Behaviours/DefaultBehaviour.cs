using KNet;
using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>
/// The simple bot: stands, wanders, attacks enemies nearby and goes for the mode's objective. Also holds the debug
/// switch that freezes all bots.
/// </summary>
public sealed class DefaultBehaviour : AbstractBehaviour
{
    public enum State
    {
        None,
        Init,
        Standing,
        Attack,
        Move,
        GameObjective,
    }

    /// <summary>Milliseconds without progress after which the bot chooses another destination.</summary>
    private const int StuckTime = 1000;

    /// <summary>While firing, a bot changes its strafe direction in one of this many decisions on average.</summary>
    private const int StrafeChangeInterval = 20;

    /// <summary>
    /// Radius in metres in which enemies are attacked, and in which a nearer enemy replaces the target.
    /// </summary>
    [Authored]
    private float _attackRadius = 20;

    [Authored]
    private float _forceAttackTargetChangeRadius = 5;

    [Authored]
    private float _finishMoveRadius = 2;

    // In seconds.
    [Authored]
    private float _minStandingTime = 12;

    [Authored]
    private float _maxStandingTime = 30;

    [Authored]
    private float _minTargetPositionLag = 0.15f;

    [Authored]
    private float _maxTargetPositionLag = 0.3f;

    // Aiming error in degrees.
    [Authored]
    private float _bestTargetPositionAccuracy;

    [Authored]
    private float _worstTargetPositionAccuracy = 0.5f;

    /// <summary>Seconds of battle time for which the bot stays on its first side of the level.</summary>
    [Authored]
    private float _initDirectionUsageTime = 20;

    /// <summary>Seconds until the bot chooses another point.</summary>
    [Authored]
    private float _switchControlPointDelay = 30;

    private readonly AiTimer _controlPointTimer = new();
    private State _state = State.Init;
    private int _standingFinishTime;
    private Vector3 _lastPosition;
    private int _lastPositionInitTime;
    private Node? _goalNode;
    private Vector3 _goalPosition;
    private float _goalPositionNextUpdate;
    private AITarget? _attackTarget;
    private ControlPoint? _controlPoint;
    private float _speed;
    private float _strafe;

    /// <summary>Debug option: freezes all bots but one.</summary>
    public static bool IsAiDisabled { get; private set; }
    public static UtilityAIBehaviour? BehaviourToAllowWhileDisabled { get; set; }

    static DefaultBehaviour() =>
        App.Resetting += () =>
        {
            IsAiDisabled = false;
            BehaviourToAllowWhileDisabled = null;
        };

    private bool HasLockedTarget => Character.aim.sync.aimTarget.Exists();

    private bool StandsStill =>
        _state == State.Standing
        || _state == State.GameObjective
            && _controlPoint.Exists()
            && _controlPoint.Entrance.IsInside(Character);

    public static void ToggleDisableAI() => IsAiDisabled = !IsAiDisabled;

    public override void UpdateLogic()
    {
        Grid grid = Grid.Instance;
        if (!grid.Exists())
            return;
        TryChangeState(grid);
        if (_state == State.Attack)
            PursueTarget(grid);
        if (
            _goalNode != null
            && grid.StraightPath(Position, FindOwnNode(grid), _goalNode, out Vector3 waypoint)
        )
            _goalPosition = waypoint;
        if (!HasLockedTarget || RandomUtils.Next(StrafeChangeInterval) == 0)
            (_speed, _strafe) = (RandomUtils.Next(0f, 1f), RandomUtils.Next(-1f, 1f));
        Character.input.ApplyInput(
            new()
            {
                speed = GetSpeed(),
                strafe = GetStrafe(),
                direction = GetYaw(_goalPosition - Position),
            }
        );
        Character.input.ApplyActionInput(
            new()
            {
                firstAbilityButton = IsUseful(Character.firstAbility, _attackTarget),
                secondAbilityButton = IsUseful(Character.secondAbility, _attackTarget),
                contextButton = Character.CurrentControllable != null,
            }
        );
    }

    private Node? FindOwnNode(Grid grid) => grid.FindNode(Position, Grid.SearchMode.Default);

    private void TryChangeState(Grid grid)
    {
        UpdateAttackTarget();
        if (IsAiDisabled)
        {
            _state = State.Standing;
            return;
        }
        if (Vector3.Distance(Position, _lastPosition) >= 0.01f)
            (_lastPosition, _lastPositionInitTime) = (Position, Now);
        else if (_state != State.Standing && Now > _lastPositionInitTime + StuckTime)
        {
            _lastPositionInitTime = Now;
            StartMove(grid);
        }
        if (_attackTarget != null)
        {
            _state = State.Attack;
            return;
        }
        if (_state is State.Attack or State.GameObjective)
            _state = State.None;
        if (_state is not (State.Init or State.Standing) && FindObjective(grid) is { } goal)
            (_state, _goalNode) = (State.GameObjective, goal);
        switch (_state)
        {
            case State.None when RandomUtils.NextBool():
            case State.Standing when Now >= _standingFinishTime:
                StartMove(grid);
                break;
            case State.None or State.Init:
                _state = State.Standing;
                _standingFinishTime = Now + 1000 * (int)RandomUtils.Next(_minStandingTime, _maxStandingTime);
                break;
            case State.Move
                when _goalNode is not { isActive: true, isCarved: false }
                    || Distance(_goalNode.position) < _finishMoveRadius:
                _state = State.None;
                break;
        }
    }

    private void StartMove(Grid grid)
    {
        _goalNode = grid.RandomNode(
            Now <= _initDirectionUsageTime * 1000 ? InitDirection : Grid.NodePositionType.Any
        );
        _state = State.Move;
    }

    private Node? FindObjective(Grid grid)
    {
        Vector3? place = BattleManager.Instance.MissionType switch
        {
            LevelData.MissionType.Deathmatch => FindCase(),
            LevelData.MissionType.Control
            or LevelData.MissionType.Domination
            or LevelData.MissionType.CapturePoints
            or LevelData.MissionType.ZoneControl => FindPoint(),
            LevelData.MissionType.Tutorial
            or LevelData.MissionType.Assault
            or LevelData.MissionType.Delivery
            or LevelData.MissionType.CaptureTheFlag
            or LevelData.MissionType.Scavenging => null,
        };
        if (place is not { } position)
            return null;
        Node? goal = grid.FindNode(position, Grid.SearchMode.Default);
        return grid.Path(FindOwnNode(grid), goal, out _) ? goal : null;
    }

    /// <summary>Position of the money case, unless the bot's own team carries it.</summary>
    private Vector3? FindCase()
    {
        foreach (PickableItem item in NetworkEnviroment.World.GetComponents<PickableItem>() ?? [])
            if (
                item.Exists()
                && item.Type == PickableItemType.MoneyCase
                && item.syncData.collector?.GetNetworkIdentity().Object.Get<Character>()?.GetTeamId()
                    != Character.GetTeamId()
            )
                return item.Object.Position;
        return null;
    }

    /// <summary>A point under attack, otherwise a random point for a while.</summary>
    private Vector3? FindPoint()
    {
        List<ControlPoint> points = NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [];
        ControlPoint? attacked = points.FindLast(static point =>
            point.Exists() && point.syncData.state == ControlPoint.State.CapturedByAttackers
        );
        if (attacked != null)
        {
            _controlPoint = attacked;
            // The bot doesn't stay with it when the attack is over.
            _controlPointTimer.Start(0);
        }
        else if (points.Count > 0 && _controlPointTimer.IsIntervalPassed(_switchControlPointDelay))
            _controlPoint = RandomUtils.PickRandom(points);
        return _controlPoint.OrNull()?.Object.Position;
    }

    private void UpdateAttackTarget()
    {
        if (_attackTarget.OrNull() is not { IsDead: false })
            _attackTarget = null;
        Character? nearest = null;
        float least = _attackRadius;
        foreach (Character other in BattleManager.Instance.Characters)
        {
            if (
                !other.IsValidTarget()
                || other.GetTeamId() is var team && (team == Character.GetTeamId() || team == TeamId.ZOMBIE)
            )
                continue;
            float distance = Distance(other.Object.Position);
            if (distance < least)
                (nearest, least) = (other, distance);
        }
        if (nearest == null || IsAiDisabled)
            _attackTarget = null;
        else if (_attackTarget != null && HasLockedTarget)
            _attackTarget = Character.aim.sync.aimTarget!.GetCharacter().OrNull();
        else if (_attackTarget == null || least < _forceAttackTargetChangeRadius)
            _attackTarget = nearest;
    }

    /// <summary>Aims at the target's last sampled position and moves to where the target is visible.</summary>
    private void PursueTarget(Grid grid)
    {
        _goalNode = null;
        if (Now < _goalPositionNextUpdate)
            return;
        Vector3 target = _attackTarget!.GetTransform()!.Position;
        _goalPosition = RandomRotate(target, _bestTargetPositionAccuracy, _worstTargetPositionAccuracy);
        _goalPositionNextUpdate = Now + 1000 * RandomUtils.Next(_minTargetPositionLag, _maxTargetPositionLag);
        if (!HasLockedTarget && !Character.CanSee(_attackTarget))
            _goalNode = grid.FindNode(target, Grid.SearchMode.Default);
    }

    /// <summary>Runs to its destination; with a visible target it only strafes.</summary>
    public float GetSpeed() =>
        StandsStill ? 0
        : HasLockedTarget || Character.CanSee(_attackTarget) ? _speed
        : 1;

    public float GetStrafe() => HasLockedTarget && !StandsStill ? _strafe : 0;
}
