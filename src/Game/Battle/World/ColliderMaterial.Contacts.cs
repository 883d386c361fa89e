/*
 * Turns collisions and trigger entries into damage. For a Contact the force comes from the
 * measured impulse, for a trigger's Collider from its damage type. Both ways lead to the
 * five-argument HandleCollision, which records who caused the motion, raises
 * OnHandleCollisionForce and lowers the health; afterwards _collisionListener gets the event, if
 * it exists. Clients return before any of this.
 */
using KNet;

namespace Game;

// Collisions with rigid bodies. Contacts are only reported on the server or offline.
public partial class ColliderMaterial
{
    protected internal override void OnCollisionEnterEvent(Contact collision) =>
        HandleCollision(collision, true);

    protected internal override void OnTriggerEnterEvent(Collider other) => HandleCollision(other);

    /// <param name="exactCollider">Ignore contacts of the body's other colliders, because the body reports all of
    /// them.</param>
    private void HandleCollision(Contact collision, bool exactCollider)
    {
        // A contact without points is dropped, because the first point supplies the position.
        if (
            NetworkEnviroment.IsClient
            || collision.Points.Length == 0
            || exactCollider && !IsTouched(collision)
        )
            return;
        Collider other = collision.Other;
        // Impulse divided by the step time gives the mean force: 10 in a step of 0.02 seconds is
        // 500. The direction is only normalized for a positive impulse, to avoid dividing by zero.
        float impulse = collision.Impulse.Length();
        HandleCollision(
            other.GetImpactDealer(),
            other.GetDamageType(),
            impulse / Clock.Step,
            impulse > 0 ? collision.Impulse / impulse : default,
            collision.Points[0].Place
        );
        if (_collisionListener.Exists())
            _collisionListener.HandleCollision(collision, false);
    }

    /// <summary>
    /// One point on a collider from _hitColliders is enough.
    /// </summary>
    private bool IsTouched(Contact collision)
    {
        foreach (ContactPoint point in collision.Points)
            if (Array.IndexOf(_hitColliders, point.Own) >= 0)
                return true;
        return false;
    }

    private void HandleCollision(Collider other)
    {
        if (NetworkEnviroment.IsClient)
            return;
        DamageType type = other.GetDamageType();
        // A trigger reports neither direction nor place, so straight up and the zero vector are
        // passed.
        HandleCollision(
            other.GetImpactDealer(),
            type,
            GetTriggerCollisionForce(type, other),
            Vector3.UnitY,
            default
        );
        if (_collisionListener.Exists())
            _collisionListener.HandleCollision(other);
        // Slows the body of whatever entered, once per entry and only if its material has health.
        // The value is a share: 0.25 turns a speed of 8 into 6.
        if (
            _slowdownPercent != 0
            && other.Object.Get<ColliderMaterial>()?.Health is { } health
            && health.Object.Get<Body>() is { } body
        )
            body.Velocity *= 1 - _slowdownPercent;
    }

    /// <summary>
    /// Trigger contacts have no measured force: weapons and vehicles on another layer get the maximum, which kills,
    /// and everything else has almost no effect.
    /// </summary>
    private float GetTriggerCollisionForce(DamageType type, Collider other) =>
        type switch
        {
            DamageType.Physics => 1,
            DamageType.Train
            or DamageType.Tank
            or DamageType.Vehicle
            or DamageType.ArmoredVehicle when other.Object.Layer == Object.Layer => 1,
            _ => float.MaxValue,
        };

    private void HandleCollision(
        ImpactDealer dealer,
        DamageType type,
        float force,
        Vector3 impulseVector,
        Vector3 position
    )
    {
        // Hands the character on to _rigidbodyMaterial, so that later hits by that body can be
        // attributed too. This comes before the health check, so that it also works for objects
        // which take no damage.
        if (_rigidbodyMaterial.Exists() && dealer.character.Exists())
            _rigidbodyMaterial.ImpactDealer = dealer;
        if (!_health.Exists() || !_receiveCollisionDamage)
            return;
        // The damage itself is reported by type only, without a character.
        dealer.character = null;
        dealer.damageType = type;
        OnHandleCollisionForce?.Invoke(
            this,
            new()
            {
                colliderMaterial = this,
                force = force,
                position = position,
                impulseVector = impulseVector,
                impactDealer = dealer,
            }
        );
        // Calculated as double and capped, because the maximum force of a trigger doesn't fit into
        // an int. A multiplier of 0.5 and a force of 100 take 50, and a health of 30 then ends at
        // 0, not at -20.
        double damage = Math.Min((double)GetCollisionForceMultiplier(type) * force, int.MaxValue);
        _health.SetValue(Math.Max(0, _health.GetValue() - (int)damage), dealer);
    }

    private float GetCollisionForceMultiplier(DamageType type)
    {
        // The first entry for a type wins. None never matches, even if it is listed, and gets the
        // general multiplier, as do types without an entry.
        foreach (DamageTypeToForceMultiplier entry in _collisionForceMultipliers)
            if (entry.DamageType == type && type != DamageType.None)
                return entry.ForceMultiplier;
        return _collisionForceMultiplier;
    }
}
