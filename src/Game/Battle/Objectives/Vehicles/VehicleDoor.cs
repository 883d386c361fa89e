/*
 * Drives a hinged door through opening, holding, closing and locking. Open and OnCharacterDeath
 * only set flags; each fixed step then runs Move while the door is opening or closing, and Rest
 * otherwise. The door is locked by setting both hinge limits to 0 and unlocked by restoring the
 * limits saved in OnWake. A hard collision also unlocks it and sets _isBroken, which stops Rest
 * from locking it straight away.
 */
using KNet;

namespace Game;

/// <summary>
/// A door that opens when someone gets in or out, then closes and locks. A hard impact breaks its lock.
/// </summary>
public sealed class VehicleDoor : FastBehaviour
{
    [Authored]
    private Hinge _joint = null!;

    /// <summary>The door is closed at the hinge's minimum angle.</summary>
    [Authored]
    private bool _isPivotInMinLimit;

    /// <summary>Tolerance in degrees.</summary>
    [Authored]
    private float _angleEpsilon = 2;

    /// <summary>In newtons.</summary>
    [Authored]
    private float _breakForce = 100000;

    /// <summary>After its lock breaks, the door never locks again.</summary>
    [Authored]
    private bool _permanentBreak;

    private bool _isBroken;
    private float _initalMinLimit;
    private float _initalMaxLimit;
    private float _motorSpeed;
    private float _openedTime;
    private bool _isOpening;
    private bool _isClosing;
    private bool _shouldStop;

    /// <summary>
    /// Uses the saved limits, because the hinge's own limits are 0 while the door is locked.
    /// </summary>
    private bool IsAtClosedAngle => IsAt(_isPivotInMinLimit ? _initalMinLimit : _initalMaxLimit);
    private bool IsAtOpenAngle => IsAt(_isPivotInMinLimit ? _initalMaxLimit : _initalMinLimit);

    protected override void OnWake()
    {
        base.OnWake();
        // Here the hinge goes and no event is subscribed, so the door is not driven on this
        // instance.
        if (NetworkEnviroment.IsClientBehaviour(Object.Get<NetworkIdentity>()))
        {
            _joint.Remove();
            return;
        }
        AddEvent(EventType.OnCollisionEnter);
        AddEvent(EventType.OnFixedUpdate);
        // Saved before the first lock overwrites the limits. The motor speed loses its sign
        // because Move chooses the direction.
        _initalMinLimit = _joint.Min;
        _initalMaxLimit = _joint.Max;
        _motorSpeed = MathF.Abs(_joint.Target);
    }

    /// <param name="openedTime">Seconds for which it stays open.</param>
    public void Open(float openedTime)
    {
        // Calling this while the door closes turns it round, and a stop still pending from a death
        // is dropped.
        _shouldStop = _isClosing = false;
        _isOpening = true;
        _openedTime = openedTime;
    }

    /// <summary>The door no longer has to open.</summary>
    public void OnCharacterDeath() => _shouldStop |= _isOpening;

    /// <summary>
    /// Wrapping makes 359 and 0 one degree apart, which is within the default tolerance.
    /// </summary>
    private bool IsAt(float angle) =>
        MathF.Abs(AngleUtils.Normalize180(_joint.Angle - angle)) <= _angleEpsilon;

    private void SetLimits(float min, float max)
    {
        _joint.Min = min;
        _joint.Max = max;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (!_joint.Exists() || !_joint.Other.Exists())
            return;
        // The motor is off unless Move reaches its end, so a resting or stopped door swings
        // freely.
        _joint.Drive = MotorMode.Off;
        if (_isOpening || _isClosing)
            Move();
        else
            Rest();
    }

    private void Move()
    {
        // Unlocks the door first, as the motor could not move it between limits of 0.
        SetLimits(_initalMinLimit, _initalMaxLimit);
        // Reaching the open angle already counts as closing, but the hold time only starts to run
        // down then. Open(2) therefore keeps the motor pushing outwards for about two more seconds
        // before it reverses.
        if (_isOpening && IsAtOpenAngle)
            (_isOpening, _isClosing) = (false, true);
        else if (_isClosing && _openedTime <= 0 && IsAtClosedAngle)
        {
            _isClosing = _isBroken = false;
            SetLimits(0, 0);
            return;
        }
        if (_isClosing)
            _openedTime -= Clock.Step;
        if (_shouldStop)
        {
            _isOpening = _isClosing = _isBroken = false;
            return;
        }
        // A door closed at its minimum angle opens by raising the angle, the other kind by
        // lowering it.
        float way = _isPivotInMinLimit ? 1 : -1;
        _joint.Target = _motorSpeed * (_isOpening || _openedTime > 0 ? way : -way);
        _joint.Drive = MotorMode.Speed;
    }

    private void Rest()
    {
        _shouldStop = false;
        // A temporary break ends once the door has swung away from the closed angle, so Rest locks
        // it when it next falls shut. With _permanentBreak the flag survives this.
        if (!IsAtClosedAngle)
            _isBroken &= _permanentBreak;
        else if (!_isBroken)
            SetLimits(0, 0);
    }

    protected internal override void OnCollisionEnterEvent(Contact collision)
    {
        // Impulse divided by the step gives the mean force: 2000 newton-seconds over 0.02 s is
        // 100000 N, which only equals the default and does not break the lock.
        if (collision.Impulse.Length() / Clock.Step <= _breakForce)
            return;
        _isBroken = true;
        SetLimits(_initalMinLimit, _initalMaxLimit);
    }
}
