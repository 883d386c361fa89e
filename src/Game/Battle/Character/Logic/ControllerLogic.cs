using KNet;

namespace Game.CharacterLogic;

/// <summary>
/// Moves the character by animation, gravity and pushes, and kills him when a vehicle or heavy object hits him.
/// </summary>
public sealed class ControllerLogic : AbstractLogic
{
    /// <summary>The altitude used if there is no ground within reach, in metres.</summary>
    private const float BottomlessAltitude = 100;

    /// <summary>
    /// A standing character makes tiny movements to the left and right at this speed, in metres per second. Otherwise
    /// he could remain inside another object.
    /// </summary>
    private const float Nudge = 0.01f;

    /// <summary>A vehicle that is slower than this counts as parked, in metres per second.</summary>
    private const float ParkedSpeed = 0.2f;

    /// <summary>The largest collider: objects that touch it push the character.</summary>
    [Authored]
    private CharacterCapsule _outerCapsule = null!;

    /// <summary>The medium collider: heavy or fast objects that touch it kill the character.</summary>
    [Authored]
    private CharacterCapsule _innerCapsule = null!;

    /// <summary>The smallest collider: any moving vehicle that touches it kills the character.</summary>
    [Authored]
    private CharacterCapsule _deathCapsule = null!;

    [Authored]
    private CharacterCapsule _damageReceiverCapsule = null!;

    /// <summary>The limbs whose highest and lowest positions determine the mover's height.</summary>
    [Authored]
    private SceneObject[] _boundingLimbsY = [];

    /// <summary>The mover's height isn't changed for differences smaller than this, in metres.</summary>
    [Authored]
    private float _controllerUpdateSizeEpsilon = 0.01f;

    [Authored]
    private float _mass = 80;

    /// <summary>
    /// Drag for horizontal speed that comes from pushes. Higher values slow the character down faster.
    /// </summary>
    [Authored]
    private float _drag = 3;

    [Authored]
    private float _pushForce = 1000;

    /// <summary>Objects with more kinetic energy than this kill the character, in joules.</summary>
    [Authored]
    private float _pushEnergyThreshold = 1500;

    /// <summary>The character falls if his vertical speed is lower than this, in metres per second.</summary>
    [Authored]
    private float _gravityThreshold;

    /// <summary>Maximum distance at which ground is searched below a falling character, in metres.</summary>
    [Authored]
    private float _altitudeThresholdToDeath = 10;

    /// <summary>The character rolls when he lands after a fall from higher than this, in metres.</summary>
    [Authored]
    private float _altitudeThresholdToRoll;

    private Vector3 _force;
    private Vector3 _velocity;
    private float _altitude;

    /// <summary>Where the character last stood.</summary>
    private Vector3 _lastGround;
    private int _deltaMult = 1;

    public CharacterCapsule OuterCapsule => _outerCapsule;
    public CharacterCapsule InnerCapsule => _innerCapsule;
    public CharacterCapsule DeathCapsule => _deathCapsule;
    public CharacterCapsule DamagerReceiverCapsule => _damageReceiverCapsule;
    public SceneObject[] BoundingLimbsY => _boundingLimbsY;

    public override void OnBegin(ref int freeNetworkId)
    {
        if (NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity))
        {
            _c.Controller.IsEnabled = false;
            _outerCapsule.Object.Destroy();
            _innerCapsule.Object.Destroy();
            _deathCapsule.Object.Destroy();
            return;
        }
        if (_c.animatorLogic.allwaysIdle)
            return;
        _outerCapsule.onOverlapEnter += Push;
        _outerCapsule.onOverlapStay += Push;
        _outerCapsule.onOverlapExit += Push;
        _innerCapsule.onOverlapEnter += Crush;
        _innerCapsule.onOverlapStay += Crush;
        _deathCapsule.onOverlapEnter += RunOver;
    }

    public override void OnDeath(Health.DeathInfo info)
    {
        if (!NetworkEnviroment.IsClient)
            _c.Constraint.SetParent(null, 0, false);
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        _force = _velocity = default;
        _altitude = 0;
        _c.Controller.IsEnabled = true;
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        UpdateAltitude();
        UpdateCharacterSize();
        if (_c.CurrentControllable == null && _c.Object.Position.Y < BattleManager.Abyss)
            DieOutside();
    }

    /// <summary>
    /// Kills a character who has fallen out of the level. He dies where he last stood, so that others can reach what he
    /// carried.
    /// </summary>
    private void DieOutside()
    {
        _velocity = default;
        _c.Teleport(_lastGround);
        _c.Health.SetValue(0, ImpactDealer.Physics);
    }

    public override void ClientUpdate()
    {
        if (NetworkEnviroment.IsClient)
            UpdateCharacterSize();
    }

    private void UpdateAltitude()
    {
        Mover mover = _c.Controller;
        if (
            _c.CurrentControllable != null
            || mover.IsGrounded
            || _c.weapon.CurrentFireWeapon.OrNull() is { IgnoreAltitude: true }
            || mover.Velocity.Y >= _gravityThreshold
        )
            _altitude = 0;
        else
        {
            Vector3 above = _c.Object.ToWorld(mover.Centre with { Y = 0 });
            above.Y += 2 * mover.Radius;
            // During a fall, keep the greatest altitude.
            _altitude = Physics.Sweep(
                Probe.Sphere(above, mover.Radius),
                -Vector3.UnitY,
                _altitudeThresholdToDeath,
                GameplayConfig.Instance.characterControllerCastLayer,
                false,
                out Hit ground
            )
                ? MathF.Max(_altitude, ground.Distance - mover.Radius)
                : BottomlessAltitude;
            _c.Animator.Set(_c.animatorLogic.rollParam.Id, _altitude > _altitudeThresholdToRoll);
        }
        _c.Animator.Set(_c.animatorLogic.altitudeParam.Id, _altitude);
    }

    /// <summary>Adapts the mover's height to the positions of the limbs, without moving its lower end.</summary>
    private void UpdateCharacterSize()
    {
        float lowest = float.MaxValue,
            highest = float.MinValue;
        foreach (SceneObject limb in _boundingLimbsY)
        {
            float y = limb.Position.Y;
            lowest = MathF.Min(lowest, y);
            highest = MathF.Max(highest, y);
        }
        Mover mover = _c.Controller;
        float height = MathF.Max(mover.Radius, highest - lowest);
        if (MathF.Abs(mover.Height - height) <= _controllerUpdateSizeEpsilon)
            return;
        mover.Centre = mover.Centre with { Y = mover.Centre.Y + (height - mover.Height) / 2 };
        mover.Height = height;
    }

    /// <summary>Pushes the character. The added speed decreases by itself.</summary>
    public void AddVelocity(Vector3 velocity) => _velocity += velocity;

    public override void AnimatorMoveEvent(float dt)
    {
        if (_c.CurrentControllable != null)
        {
            // While the character enters or leaves, the animation determines his position.
            if (!_c.controllable.sync.isInside)
            {
                _velocity = default;
                _c.Object.Position = _c.Animator.RootPosition;
            }
            _c.Object.Rotation = _c.Animator.RootRotation;
        }
        else
        {
            // Each physics step since the last frame has added its force.
            _velocity += _force / _mass * Clock.Step + Physics.Gravity * dt;
            if (_c.Controller.IsGrounded)
                _velocity.Y = 0;
            Vector3 nudge = new(Nudge * _deltaMult, 0, 0);
            _deltaMult = -_deltaMult;
            _c.Controller.Move(_c.Animator.DeltaPosition + (_velocity + nudge) * dt);
            if (_c.Controller.IsGrounded)
                _lastGround = _c.Object.Position;
        }
        float kept = Math.Clamp(1 - _drag * dt, 0, 1);
        _velocity = new(_velocity.X * kept, _velocity.Y, _velocity.Z * kept);
        _force = default;
    }

    /// <summary>
    /// Returns how directly an object moves towards the character, from 0 to 1, and the direction from it to him.
    /// </summary>
    private float GetApproach(Body body, out Vector3 away)
    {
        Vector3 position = _c.Object.Position;
        away = position - body.ClosestOnBounds(position);
        Vector3 velocity = body.Velocity;
        if (away.LengthSquared() < 1e-8f || velocity.LengthSquared() < 1e-8f)
            return 0;
        away = Vector3.Normalize(away);
        return MathF.Max(0, Vector3.Dot(away, Vector3.Normalize(velocity)));
    }

    private void Push(Collider other)
    {
        if (
            other.IsTrigger
            || other.Body is not { IsKinematic: false } body
            || _c.CurrentControllable != null
            || _c.IsUsingAbility
        )
            return;
        if (body.Velocity.Length() > 0.01f)
        {
            float approach = GetApproach(body, out Vector3 away);
            _force += away * _pushForce * approach;
        }
    }

    /// <summary>The vehicle that a character sits in or has just left can't hurt him.</summary>
    private bool IsHarmless(Collider other) =>
        other.IsTrigger
        || Controllable.IsControllableCollider(_c.CurrentControllable, other)
        || _c.controllable.Exists()
            && Controllable.IsControllableCollider(_c.controllable.PreviousControllable, other);

    private static ImpactDealer GetDealer(Collider other, ColliderMaterial? material)
    {
        ImpactDealer dealer = other.GetImpactDealer();
        return material?.vehicle.OrNull() is { } vehicle ? dealer with { vehicle = vehicle } : dealer;
    }

    private void Crush(Collider other)
    {
        if (other.Body is not { } body || IsHarmless(other))
            return;
        float speed = body.Velocity.Length();
        float energy = 0.5f * body.Mass * speed * speed * GetApproach(body, out _);
        if (energy <= 0)
            return;
        ColliderMaterial? material = other.GetMaterial().OrNull();
        ImpactDealer dealer = GetDealer(other, material);
        float threshold = _pushEnergyThreshold;
        if (dealer.character.OrNull()?.CurrentControllable is { PushEnergyThreshold: > 0 and var own })
            threshold = own;
        if (energy <= threshold)
            return;
        if (material != null && (!material.vehicle.Exists() || !IsFatalVehicleVelocity(other)))
            return;
        _c.Health.SetValue(0, dealer);
    }

    private void RunOver(Collider other)
    {
        if (
            !IsHarmless(other)
            && (IsVehicleCollider(other) && IsMoving(other) || IsFatalVehicleVelocity(other))
        )
            _c.Health.SetValue(0, GetDealer(other, other.GetMaterial().OrNull()));
    }

    /// <summary>A parked vehicle runs nobody over, even if it sways because somebody rolls on its roof.</summary>
    private bool IsMoving(Collider other) =>
        other.Body is { } body && body.VelocityAt(_c.Object.Position).Length() > ParkedSpeed;

    /// <summary>Whether a collider belongs to a vehicle.</summary>
    public static bool IsVehicleCollider(Collider other) =>
        other.Object.Parent?.Get<VehicleController>() != null
        || other.Body?.Object.Get<VehicleController>() != null;

    /// <summary>Whether an object moves fast enough to kill.</summary>
    public static bool IsFatalVehicleVelocity(Collider other) =>
        other.Body is { } body
        && body.Velocity.Length() > DestructionConfig.Instance.MinDeadlyVelocityForVehicles;
}
