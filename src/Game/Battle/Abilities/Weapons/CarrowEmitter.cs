/*
 * OnSpawn creates the detonator weapon and gives its explosion the radius and force of the current
 * level. Use makes the owner fire it once, and UpdateLogic then derives isActive from whether it
 * is still the weapon he must use. UpdateVisual keeps it on his back.
 */
using KNet;

namespace Game;

/// <summary>Pushes everybody away with an explosion from a weapon on its owner's back.</summary>
public sealed class CarrowEmitter : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Radius = 3;
        public float Force = 1;
    }

    private static readonly int Attack = Animator.Id("Attack");

    [Authored]
    private WeaponId _detonatorWeaponId;

    /// <summary>Index of the holder on the owner's back that carries the weapon.</summary>
    [Authored]
    private int _spineWeaponHolderIndex;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    private DetonatorWeapon? _detonatorWeapon;
    private Animator? _weaponAnimator;

    public override AbstractWeapon? WeaponTemplate =>
        GameDataConfig.Instance.GetWeapon(_detonatorWeaponId)?.asset;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) => base.CanUse(owner) && owner.CurrentControllable == null;

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _detonatorWeapon = SpawnWeapon<DetonatorWeapon>(owner, _detonatorWeaponId, ref freeNetworkId, skins);
        if (_detonatorWeapon == null)
            return;
        _detonatorWeapon.ParentAbility = this;
        _weaponAnimator = _detonatorWeapon.Object.GetBelow<Animator>(true);
        // Plays the attack animation when the weapon's trigger fires. Use plays it too, so both
        // paths start the same animation.
        if (_weaponAnimator != null && _detonatorWeapon.Trigger.Exists())
            _detonatorWeapon.Trigger.OnTrigger += _ => _weaponAnimator.Trigger(Attack);
        // Without an explosion or a level, the weapon keeps its own radius and force.
        if (
            _detonatorWeapon.FireExplosion is not { } blast
            || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
        )
            return;
        // Changes only the force and keeps the explosion's damage and type. The cast drops the
        // fraction, so a Force of 1.9 acts as 1 and anything below 1 as 0.
        blast.OverrideDamageParameters(blast.Damage, (int)level.Force, blast.DamageType);
        // Both radii are set together, so neither keeps the weapon's old value.
        blast.CastRadius = blast.Radius = level.Radius;
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        owner.weapon.SetMustUseWeapon(_detonatorWeapon, true, 1, false);
        _weaponAnimator.OrNull()?.Trigger(Attack);
        // Also set on clients, so the ability counts as active there without waiting for synced
        // state.
        syncData.isActive = true;
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        // Overwrites the value set in Use. The ability ends as soon as the owner is released from
        // this weapon or the weapon no longer exists.
        if (!NetworkEnviroment.IsClient)
            syncData.isActive = _detonatorWeapon.Exists() && owner.weapon.MustUseWeapon == _detonatorWeapon;
    }

    public override void UpdateVisual(Character owner)
    {
        base.UpdateVisual(owner);
        WearOnBack(owner, _detonatorWeapon, _spineWeaponHolderIndex);
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _detonatorWeapon.OrNull()?.ResetAmmo(owner);
    }
}
