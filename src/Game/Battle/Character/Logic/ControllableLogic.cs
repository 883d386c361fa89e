using KNet;

namespace Game.CharacterLogic;

/// <summary>Lets the character enter and leave vehicles and mounted guns.</summary>
public sealed class ControllableLogic : AbstractLogic
{
    /// <summary>How long he moves from his seat to the place beside it, in seconds.</summary>
    private const float WayOut = 0.45f;

    /// <summary>
    /// Additional room that he needs to choose a place beside the vehicle, in metres. Otherwise the place could be too
    /// narrow when he arrives, because the vehicle still sways.
    /// </summary>
    private const float SpareRoom = 0.05f;

    /// <summary>
    /// Places beside a vehicle in the order of preference: degrees from the usual one, and how many times as far away.
    /// Vehicles are longer than wide.
    /// </summary>
    private static readonly (float Turn, float Distance)[] Exits = [(0, 1), (180, 1), (90, 2), (-90, 2)];

    private static readonly List<ControllableEntrance> Found = [];

    public SyncData sync;

    /// <summary>The collider that detects entrances.</summary>
    [Authored]
    private CharacterCapsule _outerCapsule = null!;

    /// <summary>How long the character can't enter anything after leaving a vehicle, in seconds.</summary>
    [Authored]
    private float _unableToEnterAfterExitTime = 2;

    /// <summary>The entrances within reach.</summary>
    private readonly List<ControllableEntrance> _availableEntrances = [];

    /// <summary>Entrances of other seats in the vehicles within reach.</summary>
    private readonly List<ControllableEntrance> _altEntrances = [];
    private float _unableToEnterTimeLeft;
    private Controllable? _previousControllable;
    private double _previousControllableEnd;

    /// <summary>On clients: the vehicle whose use was reported to analytics and not ended yet.</summary>
    private Controllable? _lastControllableToReport;

    private bool IsClientBehaviour => NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity);

    /// <summary>The vehicle that the character has just left. It can't hurt him for a moment.</summary>
    public Controllable? PreviousControllable =>
        Clock.Now < _previousControllableEnd ? _previousControllable.OrNull() : null;

    public LocalSettings.VehicleMode CurrentControlMode =>
        sync.controllable.OrNull()?.ControlMode ?? LocalSettings.VehicleMode.Default;

    public override void OnBegin(ref int freeNetworkId)
    {
        if (IsClientBehaviour || _c.animatorLogic.allwaysIdle)
            return;
        _outerCapsule.onOverlapEnter += FindEntrances;
        _outerCapsule.onOverlapStay += FindEntrances;
        _outerCapsule.onOverlapExit += RemoveEntrances;
    }

    public override void OnDeath(Health.DeathInfo info)
    {
        if (NetworkEnviroment.IsClient)
            return;
        _availableEntrances.Clear();
        _altEntrances.Clear();
        sync.controllable.OrNull()?.OnCharacterDeath();
        sync.controllable = null;
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        _unableToEnterTimeLeft = 0;
        _previousControllable = null;
        sync = default;
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        if (sync.isInside && sync.controllable.OrNull() is { } controllable && controllable.ShouldExit())
            ExitFromControllable(controllable.ShouldExitFast());
        _unableToEnterTimeLeft = MathF.Max(0, _unableToEnterTimeLeft - Clock.Delta);
    }

    private void FindEntrances(Collider other)
    {
        if (!other.IsTrigger || sync.controllable.Exists() || _unableToEnterTimeLeft > 0)
            return;
        other.Object.GetAll(Found, Search.Here);
        foreach (ControllableEntrance entrance in Found)
        {
            if (!entrance.IsEnabled)
                continue;
            // Of an empty vehicle both seats are offered: the first contact lists this one, the next the other.
            if (
                !AddOrRemove(_availableEntrances, entrance)
                && entrance.Controllable.SwitchableEntrance.OrNull() is { } seat
            )
                AddOrRemove(_altEntrances, seat);
        }
        Found.Clear();
        UpdateCanEnter();
    }

    /// <summary>Adds an entrance if the character can use it. Otherwise removes it from the list.</summary>
    /// <returns>Whether the entrance was added.</returns>
    private bool AddOrRemove(List<ControllableEntrance> entrances, ControllableEntrance entrance)
    {
        if (!entrance.Controllable.CanEnter(_c))
            entrances.Remove(entrance);
        else if (!entrances.Contains(entrance))
        {
            entrances.Add(entrance);
            return true;
        }
        return false;
    }

    private void RemoveEntrances(Collider other)
    {
        if (!other.IsTrigger)
            return;
        other.Object.GetAll(Found, Search.Here);
        foreach (ControllableEntrance entrance in Found)
        {
            _availableEntrances.Remove(entrance);
            if (entrance.Controllable.SwitchableEntrance.OrNull() is { } seat)
                _altEntrances.Remove(seat);
        }
        Found.Clear();
        UpdateCanEnter();
    }

    private void UpdateCanEnter()
    {
        sync.canEnter = _availableEntrances.Count > 0;
        sync.altEntrances = _altEntrances.Count > 0;
    }

    /// <summary>Enters the vehicle or gun next to the character.</summary>
    public void EnterControllable()
    {
        if (sync.canEnter)
            EnterLast(_availableEntrances);
    }

    /// <summary>Enters the other seat of the vehicle next to the character.</summary>
    public void EnterAlternativeControllable() => EnterLast(_altEntrances);

    /// <summary>Uses the last entrance in the list that is still free.</summary>
    private void EnterLast(List<ControllableEntrance> entrances)
    {
        if (_unableToEnterTimeLeft > 0 || sync.controllable.Exists())
            return;
        for (int i = entrances.Count - 1; i >= 0; i--)
        {
            ControllableEntrance entrance = entrances[i];
            if (!entrance.Exists() || !entrance.IsEnabled || !entrance.Controllable.CanEnter(_c))
                continue;
            _c.reload.FinishReload();
            EnterToControllable(entrance.Controllable, entrance);
            BattleManager.Instance.History.LogGameAction(
                _c,
                _c.Player,
                PlayerActionInputType.Context,
                sync.Type
            );
            return;
        }
    }

    /// <summary>Moves to another seat of the same vehicle.</summary>
    public void UseControllableEntrance(ControllableEntrance entrance)
    {
        // Must be checked before he leaves his seat: passengers can't enter a vehicle without a driver.
        if (IsClientBehaviour || !entrance.Controllable.CanEnter(_c))
            return;
        sync.controllable.OrNull()?.OnExitFinished();
        StartEntering(entrance.Controllable, entrance);
    }

    /// <summary>Starts to enter a vehicle or gun.</summary>
    public void EnterToControllable(Controllable? controllable, ControllableEntrance entrance)
    {
        if (IsClientBehaviour)
            return;
        if (!controllable.Exists())
        {
            Logger.LogError("Can't enter controllable because it is null");
            return;
        }
        if (controllable.CanEnter(_c))
            StartEntering(controllable, entrance);
    }

    private void StartEntering(Controllable controllable, ControllableEntrance entrance)
    {
        sync.controllable = controllable;
        sync.isInside = sync.canEnter = false;
        _availableEntrances.Clear();
        controllable.OnEnterStarted(_c, entrance);
        _c.Animator.Set(_c.animatorLogic.turnParam.Id, 0f);
        _c.Animator.Set(_c.animatorLogic.speedParam.Id, 0f);
        _c.TriggerAnimator.SetTrigger(_c.animatorLogic.mountParam.Name);
        _c.Animator.Set(_c.animatorLogic.controllableTypeParam.Id, entrance.Type.value);
        _c.Controller.IsEnabled = false;
    }

    /// <summary>Called when the animation of entering has ended.</summary>
    public void OnEnterFinish()
    {
        // The character may have died or been thrown out during the animation.
        if (sync.controllable.OrNull() is not { } controllable)
            return;
        _c.input.DirectionInControllable = controllable.WeaponAimDirection;
        _c.input.Direction = AngleUtils.Normalize360(
            controllable.WeaponAimDirection + controllable.Object.Angles.Y
        );
        if (IsClientBehaviour)
        {
            _lastControllableToReport = controllable;
            if (GameplayConfig.Instance.IsControllableDriverSeat(controllable.Type))
                Report(controllable, "EnterVehicleDriver");
            else if (GameplayConfig.Instance.IsControllableGunnerSeat(controllable.Type))
                Report(controllable, "EnterVehicleGunner");
            return;
        }
        sync.isInside = true;
        _c.Animator.Set(_c.animatorLogic.isMountedParam.Id, true);
        controllable.OnEnterFinished();
    }

    private void Report(Controllable controllable, string action) =>
        DevToDevManager.Instance.AddVehicleActionMetric(
            _c.BattleEntity.heroId.value,
            controllable.Root.Name,
            action,
            _c.Object.Position
        );

    /// <summary>Starts to leave the vehicle or gun.</summary>
    public void ExitFromControllable(bool shouldExitFast)
    {
        if (IsClientBehaviour)
            return;
        if (sync.controllable.OrNull() is not { } controllable)
        {
            Logger.LogWarning("Can't exit from null controllable");
            return;
        }
        _c.Animator.Set(_c.animatorLogic.turnParam.Id, 0f);
        _c.Animator.Set(_c.animatorLogic.isMountedParam.Id, false);
        sync.isInside = false;
        controllable.OnExitStarted();
        // Leaving a destroyed vehicle can kill the character.
        if (_c.IsDead)
            return;
        _c.TriggerAnimator.SetTrigger(
            (shouldExitFast ? _c.animatorLogic.rolloutParam : _c.animatorLogic.unmountParam).Name
        );
        _c.reload.FinishReload();
        MoveBeside(controllable, WayOut);
    }

    /// <summary>Called when the animation of leaving has ended.</summary>
    public void OnExitFinish()
    {
        if (IsClientBehaviour)
        {
            if (_lastControllableToReport.Exists())
                Report(_lastControllableToReport, "LeaveVehicle");
            _lastControllableToReport = null;
            return;
        }
        Controllable? controllable = sync.controllable.OrNull();
        // A moving vehicle may have come to a wall in the meantime.
        if (controllable != null && !HasRoom(controllable.Root.Position, _c.Object.Position))
            MoveBeside(controllable, 0);
        _c.Controller.IsEnabled = true;
        _c.Object.Rotation = Ease.FromAngles(0, _c.Object.Angles.Y, 0);
        _c.Constraint.SetParent(null, 0, false);
        _c.Animator.Set(_c.animatorLogic.speedParam.Id, 0.5f);
        _c.Animator.Set(_c.animatorLogic.controllableTypeParam.Id, 0);
        _unableToEnterTimeLeft = _unableToEnterAfterExitTime;
        if (controllable != null)
        {
            _previousControllable = controllable;
            _previousControllableEnd = Clock.Now + controllable.ExitCollisionImmunity;
            controllable.OnExitFinished();
            sync.controllable = null;
        }
        _c.movement.sync.isCrouching = false;
    }

    /// <summary>
    /// Moves him to the ground beside the vehicle, where no wall and no other vehicle is in the way. If there is no such
    /// place, he gets out at the usual one.
    /// </summary>
    private void MoveBeside(Controllable controllable, float time)
    {
        if (controllable.ExitOverrideTransform.OrNull() is not { } exit)
            return;
        SceneObject vehicle = controllable.Root;
        Vector3 way = vehicle.ToLocal(exit.Position),
            shift = default;
        foreach ((float turn, float distance) in Exits)
        {
            Vector3 place = vehicle.ToWorld(Vector3.Transform(way, Ease.FromAngles(0, turn, 0)) * distance);
            if (!HasRoom(vehicle.Position, place, SpareRoom))
                continue;
            shift = place - exit.Position;
            break;
        }
        _c.Constraint.SetParent(exit, time, true, shift);
    }

    /// <summary>Whether he can stand at a place beside the vehicle, and no wall separates it from the vehicle.</summary>
    private bool HasRoom(Vector3 middle, Vector3 place, float spare = 0)
    {
        Mover mover = _c.Controller;
        LayerMask walls = DestructionConfig.Instance.StaticCollisionLayer;
        return !Physics.Touches(Probe.Sphere(place + Vector3.UnitY, mover.Radius + spare), mover.Mask, false)
            && !Physics.Line(middle + Vector3.UnitY, place + Vector3.UnitY, walls, false, out _);
    }

    public struct SyncData : IRecord
    {
        public bool canEnter;
        public bool altEntrances;

        /// <summary>Whether the character sits in his seat. False while he enters or leaves.</summary>
        public bool isInside;
        public Controllable? controllable;

        /// <summary>The type of the seat or gun; 0 on foot.</summary>
        public readonly ControllableType Type => controllable.OrNull()?.Type ?? default;

        public void List(Fields f)
        {
            f.Bool(ref canEnter);
            f.Bool(ref altEntrances);
            f.Bool(ref isInside);
            f.OptionalObject(ref controllable);
        }
    }
}
