/*
 * Shows a laser beam on the local player's weapon, and deals the damage of a laser shot.
 * MakeLaserBeam creates the beam, the fixed update runs down the time for which it may linger, and
 * the late update points and stretches it, or hides it with a scale of zero. MakeLaserShot doesn't
 * use that beam: it collects the hits along a ray and passes each to Damage.
 */
namespace Game;

// The laser pointer of the local player's weapon, and the shot of LaserSuperShotAbility.
public sealed partial class ProjectileWeapon
{
    [Authored]
    private SceneObject? _laserBeamTemplate;

    [Authored]
    private LayerMask _laserBeamLayerMask;

    /// <summary>If set, the laser pointer stays visible for a moment after the target is lost.</summary>
    [Authored]
    private bool _laserBeamTimeout;

    /// <summary>If set, the laser pointer always points straight ahead, not at the target.</summary>
    [Authored]
    private bool _laserBeamIgnoreTarget;

    /// <summary>
    /// Used only if the beam ignores the target. At zero or less, the height of the fire cone is
    /// the length.
    /// </summary>
    [Authored]
    private float _laserBeamOverrideLength;

    private SceneObject? _laserBeam;
    private float _laserBeamCountdown;

    public SceneObject? GetLaserBeamTemplate() => _laserBeamTemplate;

    public LayerMask GetLaserBeamLayerMask() => _laserBeamLayerMask;

    /// <summary>
    /// Can be called repeatedly: an existing beam is kept.
    /// </summary>
    private void MakeLaserBeam(Character owner)
    {
        if (
            KNet.NetworkEnviroment.IsServer
            || !owner.battleLogic.isLocal
            || !_laserBeamTemplate.Exists()
            || _laserBeam.Exists()
        )
            return;
        // The parent is the same object from which OnLateUpdateEvent measures the beam.
        SceneObject root = _laserBeamIgnoreTarget ? _fireCone.Object : _bulletStart;
        _laserBeam = SceneObjectUtils.Instantiate(_laserBeamTemplate, root);
    }

    protected internal override void OnFixedUpdateEvent() =>
        _laserBeamCountdown = Math.Clamp(_laserBeamCountdown - fixedDeltaTime, 0, CantStopFireTime);

    protected internal override void OnLateUpdateEvent()
    {
        if (!_laserBeam.Exists() || !_owner.Exists())
            return;
        ref CharacterLogic.AimLogic.SyncData aim = ref _owner.aim.sync;
        // Refilled while there is a target, so the countdown runs down only after the target is
        // lost.
        if (aim.aimTarget.Exists())
            _laserBeamCountdown = CantStopFireTime;
        // Stays zero if the beam follows the target and aiming hasn't progressed, which leaves the
        // beam without length.
        float length = 0;
        if (_laserBeamIgnoreTarget)
        {
            length = _laserBeamOverrideLength > 0 ? _laserBeamOverrideLength : _fireCone.Height;
            Vector3 start = _fireCone.Object.Position;
            TargetLaserBeam(start, start + _fireCone.Object.Forward * length, ref length);
        }
        else if (aim.aimProgress > 0)
        {
            length = Vector3.Distance(_bulletStart.Position, _owner.aim.AimTarget);
            TargetLaserBeam(_bulletStart.Position, _owner.aim.AimTarget, ref length);
        }
        // While the beam lingers, the conditions in IsLaserBeamWanted don't count. The Z scale is
        // the length, and a beam that follows the target grows with the aim: an obstacle at 12 and
        // a progress of 0.5 give 6.
        _laserBeam.LocalScale =
            _laserBeamTimeout && _laserBeamCountdown > 0 || IsLaserBeamWanted(_owner)
                ? new(2, 2, length * (_laserBeamIgnoreTarget ? 1 : aim.aimProgress))
                : Vector3.Zero;
    }

    /// <summary>
    /// Requires a target even if the beam ignores it for its direction.
    /// </summary>
    private bool IsLaserBeamWanted(Character owner) =>
        LocalSettings.Instance.ShowInGameInterface
        && owner.aim.sync.aimTarget.OrNull() is { } target
        && !owner.reload.sync.isReloading
        && owner.weapon.sync.currentMainWeapon == this
        && target.GetCharacter() is not { IsDead: true };

    /// <summary>Points the laser at a position, and shortens it if there is an obstacle.</summary>
    private void TargetLaserBeam(Vector3 start, Vector3 end, ref float length)
    {
        // If nothing is in the way, the length keeps the caller's value, so it must be set to the
        // full distance before.
        if (Physics.Line(start, end, _laserBeamLayerMask, false, out Hit hit))
            length = hit.Distance;
        _laserBeam!.LookAt(end);
    }

    /// <summary>Damages everything on a straight line.</summary>
    public override void MakeLaserShot(
        Character owner,
        float laserLength,
        float damageMultiplier,
        float vehicleDamageMultipler,
        bool friendlyFire
    )
    {
        // The ray below follows the fire cone, so the weapon is first aimed at a point straight
        // ahead of the owner.
        Aim(owner.Object.Position + owner.Object.Forward * 20);
        DestructionConfig config = DestructionConfig.Instance;
        int hits = Physics.RayAll(
            _fireCone.Object.Position,
            _fireCone.Object.Forward,
            laserLength,
            1 << config.DestructibleLayer | config.LaserWeaponCastMask,
            true,
            Hits
        );
        // The damage is that of the gun in the owner's hand, or of this one if he holds none.
        ProjectileWeapon source = owner.weapon.sync.currentMainWeapon as ProjectileWeapon ?? this;
        // Only the entries up to the returned count belong to this shot.
        for (int i = 0; i < hits; i++)
            Damage(owner, source, Hits[i], damageMultiplier, vehicleDamageMultipler, friendlyFire);
    }

    public static void Damage(
        Character owner,
        ProjectileWeapon weapon,
        in Hit hit,
        float damageMultiplier,
        float vehicleDamageMultipler,
        bool friendlyFire
    )
    {
        // Colliders without health, such as plain walls, take no damage.
        if (hit.Collider.GetMaterial() is not { Health: { } health } material)
            return;
        if (!friendlyFire && material.character.Exists() && material.character.IsFriend(owner))
            return;
        float factor = material.vehicle.Exists() ? vehicleDamageMultipler : damageMultiplier;
        // Rounds down before and after the factor: a damage of 33.7 with a factor of 1.5 becomes
        // 33, then 49.5, and finally 49.
        int damage = (int)MathF.Floor(factor * MathF.Floor(weapon._damageSettings.GetDamage(health)));
        material.HandleHitDamage(damage, new(owner, null, DamageType.Ability, true));
    }
}
