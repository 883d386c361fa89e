using KNet;

namespace Game;

/// <summary>A seat without controls.</summary>
public sealed class PassengerSeat : Controllable
{
    [Authored]
    private Vehicle _vehicle = null!;

    // In kilometres per hour.
    [Authored]
    private float _speedEnterThreshold = 1;

    [Authored]
    private float _speedExitThreshold = 1;

    [Authored]
    private VehicleDoor? _door;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _doorOpenedTime = 1;

    /// <summary>Passengers can only enter while this seat is occupied.</summary>
    [Authored]
    private Controllable? _driverSeat;

    /// <summary>The entrance of the driver's seat, disabled while this seat or the driver's is occupied.</summary>
    [Authored]
    private ControllableEntrance? _driverEntrance;

    private bool _shouldExit;
    private bool _shouldExitFast;

    public override void ApplyInput(PlayerInput input) { }

    public override void ApplyActionInput(PlayerActionInput input)
    {
        if (!input.contextButton)
            return;
        _shouldExit = true;
        _shouldExitFast = _vehicle.Controller.Speed > _speedExitThreshold;
    }

    protected override float SpeedEnterThreshold => _speedEnterThreshold;

    public override bool CanEnter(Character? character) =>
        base.CanEnter(character)
        && !_vehicle.IsDead
        && _vehicle.Controller.Speed <= _speedEnterThreshold
        && (!_driverSeat.Exists() || _driverSeat.HasSomeoneInside);

    public override bool ShouldExit() => _shouldExit || _vehicle.IsDead;

    public override bool ShouldExitFast() => _shouldExitFast;

    public override void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        base.OnEnterStarted(character, entrance);
        if (NetworkEnviroment.IsClient)
            return;
        _door.OrNull()?.Open(_doorOpenedTime);
        _shouldExit = _shouldExitFast = false;
    }

    public override void OnExitStarted()
    {
        base.OnExitStarted();
        if (!NetworkEnviroment.IsClient)
            _door.OrNull()?.Open(_doorOpenedTime);
    }

    public override void OnExitFinished()
    {
        Character.OrNull()?.controllerLogic.OrNull()?.AddVelocity(_vehicle.Controller.Rigidbody.Velocity);
        base.OnExitFinished();
    }

    public override void OnCharacterDeath()
    {
        base.OnCharacterDeath();
        _door.OrNull()?.OnCharacterDeath();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        if (_driverSeat.Exists() && _driverEntrance.Exists())
            _driverEntrance.IsEnabled = !_driverSeat.HasSomeoneInside && !HasSomeoneInside;
    }
}
