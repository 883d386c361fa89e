using KNet;

namespace Game;

/// <summary>Shoots rockets in an arc at the owner's target. Their damage depends on the weapon's level.</summary>
public sealed class CommandoRPGWeapon : MissileWeapon
{
    [Authored]
    private float LaunchAngle = 45;

    [Authored]
    private float TargetPadding = 1;

    [Authored]
    private float VelocityPadding = 1;

    [Authored]
    private bool _overrideSpeed;

    [Authored]
    private float _speed;

    /// <summary>
    /// Uses another formula for the velocity. It has no result if the target is too high; then the usual one is used.
    /// </summary>
    [Authored]
    private bool _isLaunch;

    /// <summary>Start positions relative to the owner, which the missiles use in turn.</summary>
    [Authored]
    private Vector3[] _missilesStartOffsets = [];

    private int _shotTurn;
    private int _baseDamageFromUpgrades;

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        _baseDamageFromUpgrades =
            data == null ? 0 : GetPowerModifierSumFromUpgrades(data, upgradeLevel, attached);
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
    }

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient)
            return;
        if (GetSettings(owner) is MissileWeaponSettings settings)
            ShotFromRpgCommando(owner, settings);
        else
            Logger.LogError("Before throw missile create settings!");
        makeAttackAction?.Invoke();
    }

    public void MakeAttackWithoutAnim(Character owner) => MakeAttack(owner, 0);

    private void ShotFromRpgCommando(Character owner, MissileWeaponSettings settings)
    {
        if (GetNextMissile() is not { } missile)
            return;
        missile.SetOwner(owner);
        missile.Object.IsActive = true;
        Prepare(missile, owner);
        if (_baseDamageFromUpgrades > 0)
            missile.Explodable.OverrideDamageParameters(
                _baseDamageFromUpgrades,
                (int)missile.Explodable.Force,
                DamageType
            );
        Vector3 offset =
            _missilesStartOffsets.Length > 0
                ? _missilesStartOffsets[_shotTurn % _missilesStartOffsets.Length]
                : default;
        _shotTurn = _shotTurn + 1 < Pool.Length ? _shotTurn + 1 : 0;
        Vector3 start = GetStart(owner, settings.throwStartPoint + offset);
        missile.Object.Position = start;
        missile.Object.Rotation = owner.Object.Rotation;
        Vector3 velocity = GetVelocity(start, GetTarget(owner));
        missile.Body!.IsKinematic = false;
        missile.Body.Velocity = velocity;
        if (velocity != Vector3.Zero)
            missile.Object.Rotation = Ease.Look(velocity, Vector3.UnitY);
    }

    /// <summary>The position of the owner's target, or a point in front of him if he has none.</summary>
    private Vector3 GetTarget(Character owner)
    {
        const float ahead = 10;
        return owner.aim.sync.aimTarget.Exists()
            ? owner.aim.AimTarget
            : owner.Object.Position + owner.Object.Forward * ahead;
    }

    private Vector3 GetVelocity(Vector3 from, Vector3 to)
    {
        Vector3 velocity = _isLaunch ? LaunchVelocity(from, to) : default;
        return _isLaunch && float.IsFinite(velocity.LengthSquared())
            ? velocity
            : Ballistics.GetVelocity((to - from) * TargetPadding, LaunchAngle, _overrideSpeed ? _speed : null)
                * VelocityPadding;
    }

    private Vector3 LaunchVelocity(Vector3 from, Vector3 to)
    {
        float distance = new Vector2(to.X - from.X, to.Z - from.Z).Length();
        float slope = Trig.Tan(float.DegreesToRadians(LaunchAngle));
        float height = to.Y - Object.Position.Y;
        float speed = MathF.Sqrt(distance * distance * Physics.Gravity.Y / (2 * (height - distance * slope)));
        return Object.DirectionToWorld(new(0, slope * speed, speed)) * 2;
    }
}
