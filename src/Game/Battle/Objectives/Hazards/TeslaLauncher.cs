using KNet;

namespace Game.RocketsPlatform;

/// <summary>A cannon that repeatedly turns, charges, damages everything in its steam, and fires.</summary>
public sealed partial class TeslaLauncher : FastBehaviour
{
    private const float PulseInterval = 0.05f;

    public enum CannonState
    {
        Idle = 1,
        Rotating,
        Charge,
        PreLaunching,
        Launching,
    }

    [Authored]
    private Body? _rotatedPart;

    /// <summary>Total angle in degrees, centred on the initial direction.</summary>
    [Authored]
    private float _angleSpreadDeg;

    /// <summary>In degrees per second.</summary>
    [Authored]
    private float _angularSpeed;

    // Degrees per turn.
    [Authored]
    private float _minRotationStep;

    [Authored]
    private float _maxRotationStep;

    // In seconds.
    [Authored]
    private float _chargeTime;

    [Authored]
    private float _preLaunchingTime;

    [Authored]
    private float _launchingTime;

    [Authored]
    private float _waitTime;

    [Authored]
    private DamageArea[] _steamDamageAreas = [];

    private float _initialYaw;
    private bool _shouldRotateClockwise;
    private float _rotationTime;
    private float _phaseTime;
    private float _nextPulse;

    /// <summary>The current state on the server or offline. Clients read the replicated variable.</summary>
    public CannonState State { get; private set; } = CannonState.Idle;

    protected override void OnWake()
    {
        base.OnWake();
        _initialYaw = _rotatedPart.OrNull()?.Object.LocalAngles.Y ?? 0;
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
        if (NetworkEnviroment.IsClient)
            return;
        AddEvent(EventType.OnFixedUpdate);
        Run(Cycle());
    }

    private IEnumerator<Wait> Cycle()
    {
        while (true)
        {
            Enter(CannonState.Idle);
            yield return Wait.Seconds(_waitTime);
            ChooseTurn();
            Enter(CannonState.Rotating);
            yield return Wait.Seconds(_rotationTime);
            Enter(CannonState.Charge);
            yield return Wait.Seconds(_chargeTime);
            Enter(CannonState.PreLaunching);
            yield return Wait.Seconds(_preLaunchingTime);
            Enter(CannonState.Launching);
            yield return Wait.Seconds(_launchingTime);
            if (BattleManager.Instance.OrNull()?.IsGameFinished == true)
                _syncEffectsFloat.OrNull()?.SetValue(0, 0);
        }
    }

    private void Enter(CannonState state)
    {
        State = state;
        _phaseTime = _nextPulse = 0;
        _syncEffectsInt.SetValue(0, (int)state);
    }

    /// <summary>A turn that would exceed the angle limits goes in the opposite direction.</summary>
    private void ChooseTurn()
    {
        if (!_rotatedPart.Exists())
            return;
        float half = _angleSpreadDeg / 2,
            yaw = AngleUtils.Normalize180(_rotatedPart.Object.LocalAngles.Y - _initialYaw),
            step = Rng.Shared.Range(_minRotationStep, _maxRotationStep),
            next = yaw + (_shouldRotateClockwise ? step : -step);
        if (next >= half)
            (_shouldRotateClockwise, next) = (false, yaw - step);
        if (next <= -half)
            _shouldRotateClockwise = true;
        _rotationTime = step / _angularSpeed;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        _phaseTime += Clock.Step;
        if (State == CannonState.Rotating && _rotatedPart.Exists())
            _rotatedPart.Object.Rotation *= Ease.FromAngles(
                0,
                Clock.Step * _angularSpeed * (_shouldRotateClockwise ? 1 : -1),
                0
            );
        else if (State == CannonState.PreLaunching && _phaseTime >= _nextPulse)
        {
            _nextPulse += PulseInterval;
            PreLaunchingDamage();
        }
    }

    public void PreLaunchingDamage()
    {
        foreach (DamageArea area in _steamDamageAreas)
            if (area.Exists())
                area.OnDamage(null);
        _syncEffectsFloat
            .OrNull()
            ?.SetValue(0, 1 - Math.Clamp(_phaseTime / MathF.Max(_preLaunchingTime, PulseInterval), 0, 1));
    }
}
