using KNet;

namespace Game;

/// <summary>The driver's seat of a vehicle. The driver gets the credit for everything that the vehicle hits.</summary>
public sealed class DriverSeat : Controllable
{
    public new SyncData syncData;

    // In kilometres per hour.
    [Authored]
    private float _speedEnterThreshold = 1;

    [Authored]
    private float _speedExitThreshold = 1;

    /// <summary>Speed above which a character rolls when leaving.</summary>
    [Authored]
    private float _speedRolloutThreshold = 20;

    [Authored]
    private VehicleDoor? _driverSeatDoor;

    [Authored]
    private VehicleDoor? _passengerSeatDoor;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _doorOpenedTime = 1;

    /// <summary>All other entrances are on the passenger's side.</summary>
    [Authored]
    private ControllableEntrance? _driverSeatEntrance;

    private readonly List<RigidbodyMaterial> _bodies = [];
    private bool _shouldExit;
    private bool _shouldExitFast;

    public new struct SyncData : IRecord
    {
        public const int MaxSpeed = 200;

        public int speed;
        public bool isEngineStarted;

        public void List(Fields f)
        {
            f.Int(ref speed, 0, MaxSpeed);
            f.Bool(ref isEngineStarted);
        }
    }

    private Vehicle Vehicle => ConnectedVehicle!;
    private VehicleController Controller => Vehicle.Controller;

    public override void ApplyInput(PlayerInput input)
    {
        const float fullTurn = 30;
        if (_shouldExit || Vehicle.IsDead)
            return;
        float inversion = input.speed < 0 && Controller.InvertBackwardsSteer ? -1 : 1,
            steer = input.strafe;
        if (DefaultCarControls && !Controller.TankControls)
        {
            float turn = AngleUtils.Normalize180(input.direction - Controller.Object.Angles.Y);
            steer = (input.speed < 0 ? -1 : 1) * Math.Clamp(turn / fullTurn, -1, 1);
        }
        Controller.ApplyInput(input.speed, inversion * steer, false, input.cameraAngle, ControlMode);
    }

    public override void ApplyActionInput(PlayerActionInput input)
    {
        if (!input.contextButton)
            return;
        _shouldExit = true;
        _shouldExitFast =
            Controller.Speed > _speedRolloutThreshold
            && BattleManager.Instance.TutorialState == TutorialState.None;
        syncData.isEngineStarted = false;
    }

    protected override float SpeedEnterThreshold => _speedEnterThreshold;

    public override bool CanEnter(Character? character) =>
        base.CanEnter(character) && !Vehicle.IsDead && Controller.Speed <= _speedEnterThreshold;

    public override bool ShouldExit() =>
        (_shouldExit || Vehicle.IsDead) && (_shouldExitFast || Controller.Speed <= _speedExitThreshold);

    public override bool ShouldExitFast() => _shouldExitFast;

    public override void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        base.OnEnterStarted(character, entrance);
        if (NetworkEnviroment.IsClient)
            return;
        (entrance == _driverSeatEntrance ? _driverSeatDoor : _passengerSeatDoor)
            .OrNull()
            ?.Open(_doorOpenedTime);
        _shouldExit = _shouldExitFast = false;
        syncData.isEngineStarted = true;
        ImpactDealer dealer = new(character, null, Controller.Rigidbody.GetDamageType());
        Root.GetAll(_bodies, Search.Below, true);
        foreach (RigidbodyMaterial body in _bodies)
        {
            body.ImpactDealer = dealer;
            body.IsImpactDealerLocked = true;
        }
    }

    public override void OnExitStarted()
    {
        base.OnExitStarted();
        if (NetworkEnviroment.IsClient)
            return;
        _driverSeatDoor.OrNull()?.Open(_doorOpenedTime);
        Release();
    }

    public override void OnExitFinished()
    {
        Character.OrNull()?.controllerLogic.OrNull()?.AddVelocity(Controller.Rigidbody.Velocity);
        base.OnExitFinished();
        // A character that changes seats never started to leave.
        Release();
    }

    public override void OnCharacterDeath()
    {
        base.OnCharacterDeath();
        if (NetworkEnviroment.IsClient)
            return;
        _driverSeatDoor.OrNull()?.OnCharacterDeath();
        Release();
    }

    private void Release()
    {
        foreach (RigidbodyMaterial body in _bodies)
            if (body.Exists())
                body.IsImpactDealerLocked = false;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        // Without a driver, the vehicle stops, whatever the last input was.
        if (_shouldExit && !_shouldExitFast || Vehicle.IsDead || !HasSomeoneInside && PrevCharacter != null)
            Controller.ApplyInput(0, 0, true);
        syncData.speed = Math.Min((int)Controller.Speed, SyncData.MaxSpeed);
        syncData.isEngineStarted &= !Vehicle.IsDead && HasSomeoneInside;
    }
}
