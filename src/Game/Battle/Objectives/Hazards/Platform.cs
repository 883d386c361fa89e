using KNet;

namespace Game.RocketsPlatform;

/// <summary>
/// A rotating platform that launches rockets while attackers hold its point, and all remaining ones at the end.
/// </summary>
public sealed class Platform : FastBehaviour
{
    public enum PlatformState
    {
        Idle,
        Rotating,
        Launching,
        Pause,
        Empty,
    }

    [Authored]
    private ControlPoint _controlPoint = null!;

    [Authored]
    private Body _rotatedPlatform = null!;

    // Angle limits in degrees. The lower limit may be greater than the upper one.
    [Authored]
    private float _minAngleLimit;

    [Authored]
    private float _maxAngleLimit;

    [Authored]
    private bool _shouldRotateClockwise;

    /// <summary>In degrees per second.</summary>
    [Authored]
    private float _maxAngularSpeed;

    [Authored]
    private float _acceleration;

    [Authored]
    private float _deceleration;

    // In seconds.
    [Authored]
    private float _minRotationTime;

    [Authored]
    private float _maxRotationTime;

    [Authored]
    private float _pauseTime;

    [Authored]
    private List<Rocket> _rockets = [];

    [Authored]
    private float _rocketLaunchDelay;

    [Authored]
    private float _rocketLaunchWarmUpTime;

    [Authored]
    private float _rocketLaunchDelayOnGameFinished;

    [Authored]
    private float _rocketLaunchWarmUpTimeOnGameFinished;

    private PlatformState _state;
    private float _angularSpeed;
    private float _timer;
    private float _rotationTime;
    private float? _rotationEndTime;

    public PlatformState State
    {
        get => _state;
        private set => (_state, _timer) = (value, 0);
    }

    private bool IsHeldByAttackers => _controlPoint.syncData.state == ControlPoint.State.CapturedByAttackers;

    private bool DoesWindowWrap => _minAngleLimit > _maxAngleLimit;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        Act();
        if (State != PlatformState.Empty && BattleManager.Instance.IsGameFinished)
        {
            foreach (Rocket rocket in _rockets)
                rocket.Launch(_rocketLaunchDelayOnGameFinished, _rocketLaunchWarmUpTimeOnGameFinished);
            _rockets.Clear();
            State = PlatformState.Empty;
        }
        _timer += Clock.Step;
        float turn = Clock.Step * _angularSpeed * (_shouldRotateClockwise ? 1 : -1);
        if (turn != 0)
            _rotatedPlatform.Object.Rotation *= Ease.FromAngles(0, turn, 0);
    }

    private void Act()
    {
        switch (State)
        {
            case PlatformState.Idle:
                Accelerate(-_deceleration);
                if (!IsHeldByAttackers)
                    break;
                _rotationTime = RandomUtils.Next(_minRotationTime, _maxRotationTime);
                _rotationEndTime = null;
                State = PlatformState.Rotating;
                break;
            case PlatformState.Rotating:
                Accelerate(_acceleration);
                Rotate();
                break;
            case PlatformState.Launching:
                Accelerate(-_deceleration);
                if (_angularSpeed == 0)
                    Fire();
                break;
            case PlatformState.Pause when _timer >= _pauseTime:
                State = _rockets.Count == 0 ? PlatformState.Empty : PlatformState.Idle;
                _shouldRotateClockwise = !_shouldRotateClockwise;
                break;
            case PlatformState.Empty:
                Accelerate(-_deceleration);
                break;
        }
    }

    private void Accelerate(float by) =>
        _angularSpeed = Math.Clamp(_angularSpeed + by * Clock.Step, 0, _maxAngularSpeed);

    private void Rotate()
    {
        if (!IsHeldByAttackers)
        {
            State = PlatformState.Idle;
            return;
        }
        if (_timer < _rotationTime)
            return;
        if (_rotationEndTime == null)
        {
            float yaw = AngleUtils.Normalize360(_rotatedPlatform.Object.LocalAngles.Y);
            if (!IsInWindow(yaw))
                return;
            _rotationEndTime = _timer + RandomUtils.Next(GetAngleToEdge(yaw)) / _maxAngularSpeed;
        }
        if (_timer >= _rotationEndTime)
            State = PlatformState.Launching;
    }

    private bool IsInWindow(float yaw) =>
        DoesWindowWrap
            ? yaw >= _minAngleLimit || yaw <= _maxAngleLimit
            : yaw >= _minAngleLimit && yaw <= _maxAngleLimit;

    /// <summary>Remaining angle to the limit in the direction of rotation.</summary>
    private float GetAngleToEdge(float yaw)
    {
        float angle = _shouldRotateClockwise ? _maxAngleLimit - yaw : yaw - _minAngleLimit;
        return DoesWindowWrap && angle < 0 ? angle + 360 : angle;
    }

    private void Fire()
    {
        if (_rockets.Count == 0)
        {
            State = PlatformState.Empty;
            return;
        }
        Rocket rocket = RandomUtils.PickRandom(_rockets);
        _rockets.Remove(rocket);
        rocket.Launch(_rocketLaunchDelay, _rocketLaunchWarmUpTime);
        State = PlatformState.Pause;
    }
}
