using KNet;

namespace Game;

/// <summary>Makes a mine explode when an enemy comes near.</summary>
public sealed class MineActivationTrigger : FastBehaviour
{
    [Authored]
    private bool _damageOnlyActivator;

    [Authored]
    private bool _disableVehicleMovement;

    [Authored]
    private int _disableVehicleMovementDurationSeconds;

    /// <summary>If set, objects that bots treat as obstacles don't make the mine explode.</summary>
    [Authored]
    private bool _ignoreCarve;

    [Authored]
    private Mine _mine = null!;

    /// <summary>The effect shown on a vehicle that the mine has stopped.</summary>
    [Authored]
    private FxId _vehicleEffect;

    /// <summary>Makes the mine stop vehicles for some seconds.</summary>
    public void DisableVehicles(int seconds) =>
        (_disableVehicleMovement, _disableVehicleMovementDurationSeconds) = (true, seconds);

    protected override void OnWake()
    {
        base.OnWake();
        if (NetworkEnviroment.IsClientBehaviour(_mine.NetworkIdentity))
            return;
        Object.Add<Body>().IsKinematic = true;
        AddEvent(EventType.OnTriggerEnter);
    }

    /// <summary>
    /// Only stepping on an armed mine sets it off: who already stood there when it was armed can walk away.
    /// </summary>
    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        Vehicle? vehicle = other.Body?.GetMaterial()?.Vehicle.OrNull();
        if (vehicle is { Health.IsDead: true })
            vehicle = null;
        Character? owner = _mine.Owner.OrNull();
        if (IsFriendly(other, vehicle, owner) || !_mine.IsActivated || !AbstractMissile.IsObstacle(other))
            return;
        if (_ignoreCarve && other.Object.GetAbove<AI.Carve>(true).Exists())
            return;
        if (_disableVehicleMovement && vehicle != null)
            Stop(vehicle);
        if (_damageOnlyActivator)
            _mine.Explodable.DamageOnlySpecifiedCollider(other);
        _mine.Explode(_mine.Object.Position);
    }

    private static bool IsFriendly(Collider other, Vehicle? vehicle, Character? owner)
    {
        if (owner == null)
            return false;
        TeamId team = owner.GetTeamId();
        if (other.Object.Get<Mine>() is { Owner: { } planter } && planter.GetTeamId() == team)
            return true;
        // An empty vehicle belongs to the team that used it last.
        Controllable[] seats = vehicle?.Seats ?? [];
        bool isTaken = Array.Exists(seats, seat => seat.HasSomeoneInside);
        foreach (Controllable seat in seats)
            if ((isTaken ? seat.Character : seat.PrevCharacter).OrNull()?.GetTeamId() == team)
                return true;
        // A character's colliders are direct children of his object.
        return other.Object.Parent?.Get<Character>()?.GetTeamId() == team;
    }

    private void Stop(Vehicle vehicle)
    {
        vehicle.Controller.DisableMovementForDuration(_disableVehicleMovementDurationSeconds * 1000);
        if (_vehicleEffect.value != 0)
            vehicle.Effect?.Play(
                _vehicleEffect,
                _disableVehicleMovementDurationSeconds,
                1,
                Vector3.Zero,
                Quaternion.Identity
            );
    }
}
