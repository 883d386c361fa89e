using KNet;

namespace Game;

/// <summary>
/// Plants a mine or an explosive on a wall in front of its owner, or else on the ground. Waits until he stands still.
/// </summary>
public abstract class PlantingAbility : AbstractAbility
{
    /// <summary>The weapon that plants on the ground.</summary>
    [Authored]
    protected WeaponId _downMissileWeaponId;

    /// <summary>The weapon that plants on walls. Optional.</summary>
    [Authored]
    protected WeaponId _frontMissileWeaponId;

    /// <summary>The layers of objects on which something can be planted.</summary>
    [Authored]
    protected LayerMask _castMask;

    [Authored]
    protected Vector3 _frontCastOrigin = new(0, 1, 0);

    [Authored]
    protected float _frontCastDistance = 1;

    [Authored]
    protected Vector3 _downCastOrigin = new(0, 0.9f, 1.4f);

    [Authored]
    protected float _downCastDistance = 1.5f;

    protected MissileWeapon? _downMissileWeapon;
    protected MissileWeapon? _frontMissileWeapon;
    protected MissileWeapon? _usedWeapon;

    /// <summary>True from the start of planting until the missile exists.</summary>
    protected bool _planting;

    protected virtual bool CanAttach => true;
    public override DamageType DamageType => WeaponTemplate?.DamageType ?? DamageType.None;
    public override AbstractWeapon? WeaponTemplate =>
        GameDataConfig.Instance.GetWeapon(_downMissileWeaponId)?.asset;

    public override bool CanUse(Character owner) => base.CanUse(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _downMissileWeapon = SpawnWeapon<MissileWeapon>(
            owner,
            _downMissileWeaponId,
            ref freeNetworkId,
            skins
        );
        _frontMissileWeapon = SpawnWeapon<MissileWeapon>(
            owner,
            _frontMissileWeaponId,
            ref freeNetworkId,
            skins
        );
        if (_downMissileWeapon != null)
            _downMissileWeapon.OnThrow += HandleOnThrow;
        if (_frontMissileWeapon != null)
            _frontMissileWeapon.OnThrow += HandleOnThrow;
    }

    protected virtual void HandleOnThrow(AbstractMissile missile) => _planting = false;

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (NetworkEnviroment.IsClient)
            return;
        AbstractWeapon? inUse = owner.weapon.MustUseWeapon;
        syncData.isActive =
            _planting || inUse != null && (inUse == _downMissileWeapon || inUse == _frontMissileWeapon);
    }

    protected IEnumerator<Wait> Plant(Character owner)
    {
        syncData.isActive = _planting = true;
        const float still = 0.01f;
        int speed = owner.animatorLogic.speedParam.Id,
            strafe = owner.animatorLogic.strafeParam.Id;
        while (
            MathF.Abs(owner.Animator.GetFloat(speed)) > still
            || MathF.Abs(owner.Animator.GetFloat(strafe)) > still
        )
            yield return Wait.Frame;
        _usedWeapon = ChoosePlace(owner);
        owner.weapon.SetMustUseWeapon(_usedWeapon, true, 1, false);
    }

    private MissileWeapon? ChoosePlace(Character owner)
    {
        SceneObject body = owner.Object;
        if (
            CanAttach
            && _frontMissileWeapon.Exists()
            && Physics.Ray(
                body.ToWorld(_frontCastOrigin),
                body.Forward,
                _frontCastDistance,
                _castMask,
                false,
                out Hit wall
            )
        )
        {
            _frontMissileWeapon.SetupMissilePlantPoint(owner, wall);
            return _frontMissileWeapon;
        }
        if (_downMissileWeapon.Exists() && FindGround(body, out Hit ground))
            _downMissileWeapon.SetupMissilePlantPoint(owner, ground);
        return _downMissileWeapon;
    }

    /// <summary>
    /// Finds the ground one step ahead, where the player can see the mine, or at the owner's feet if there is an
    /// obstacle ahead or the ground is much lower there.
    /// </summary>
    private bool FindGround(SceneObject body, out Hit ground)
    {
        // Missiles that lie on the ground have no colliders: not planted, they would fall out of the level.
        const float deepest = 100;
        Vector3 ahead = body.ToWorld(_downCastOrigin),
            above = body.Position with { Y = ahead.Y };
        if (Physics.Line(above, ahead, _castMask, false, out _))
            ahead = above;
        return IsGroundBelow(ahead, _downCastDistance, out ground)
            || IsGroundBelow(above, _downCastDistance, out ground)
            // The owner is in the air or on a vehicle.
            || IsGroundBelow(ahead, deepest, out ground);
    }

    private bool IsGroundBelow(Vector3 place, float distance, out Hit ground) =>
        Physics.Ray(place, -Vector3.UnitY, distance, _castMask, false, out ground);

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _downMissileWeapon.OrNull()?.ResetAmmo(owner);
        _frontMissileWeapon.OrNull()?.ResetAmmo(owner);
        _usedWeapon = null;
        _planting = false;
    }

    protected override void OnDisabled() => _planting = false;
}
