/*
 * Switches between two states kept in syncData. In the first, Use starts Plant, and HandleOnThrow
 * remembers the missile once it exists. In the second, Use aims the detonator weapon at that
 * missile and calls End, which returns to the first state. The base class's Use is put off until
 * End, which UpdateLogic also calls if the explosive disappears by itself.
 */
using KNet;

namespace Game;

/// <summary>The first use plants an explosive, the second detonates it.</summary>
public class ExplosivePacketAbility : PlantingAbility
{
    private const int EXPLOSIVE_STATE = 0;
    private const int DETONATOR_STATE = 1;

    [Authored]
    private WeaponId _detonatorWeaponId;

    [Authored]
    private bool _canAttach;

    [Authored]
    private Sprite? _detonatorIcon;

    /// <summary>Whether a planted explosive detonates after its owner's death, with a delay.</summary>
    [Authored]
    private bool _explodeOnDeath;

    [Authored]
    private float _delayAfterDeath = 5;

    private DetonatorWeapon? _detonatorWeapon;
    private AbstractMissile? _activePacket;
    /// <summary>
    /// Remembered from Use, because End may run much later from UpdateLogic, which gets no
    /// multiplier.
    /// </summary>
    private float _cooldownMultiplier;

    protected override bool CanAttach => _canAttach;
    public override float AfterDeathExplosionDelay => _delayAfterDeath;

    /// <summary>
    /// The state alone isn't enough: it changes when planting starts, while the weapon and the
    /// missile are set only after the owner stands still and throws.
    /// </summary>
    private bool CanDetonate =>
        syncData.abilityState == DETONATOR_STATE && _usedWeapon.Exists() && _activePacket.Exists();

    public override Sprite? GetActionButtonIcon() =>
        syncData.abilityState == EXPLOSIVE_STATE ? _icon : _detonatorIcon ?? _icon;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        _detonatorWeapon = SpawnWeapon<DetonatorWeapon>(owner, _detonatorWeaponId, ref freeNetworkId, skins);
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        _cooldownMultiplier = cooldownMultiplier;
        if (CanDetonate)
        {
            // A missile that is no longer active is not a target, so the detonator gets null.
            if (_detonatorWeapon.Exists())
                _detonatorWeapon.DetonationTarget = _activePacket!.Object.IsActive ? _activePacket : null;
            owner.weapon.SetMustUseWeapon(_detonatorWeapon, true, 1, false);
            End(owner);
        }
        else if (!_planting && !NetworkEnviroment.IsClient)
        {
            Run(Plant(owner));
            syncData.abilityState = DETONATOR_STATE;
        }
        syncData.isActive = true;
    }

    /// <summary>
    /// Spends the charge and starts the cooldown. This happens when the explosive is gone, not when it is planted.
    /// </summary>
    private void End(Character owner)
    {
        // With the missile forgotten, CanDetonate is false, so UpdateLogic can't end the same use
        // twice.
        _activePacket = null;
        syncData.abilityState = EXPLOSIVE_STATE;
        base.Use(owner, _cooldownMultiplier);
    }

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        // Recorded before the base class clears _planting, so there is no moment when neither
        // shows that an explosive is on its way.
        _activePacket = missile;
        base.HandleOnThrow(missile);
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        // The explosive is gone without having been detonated by its owner.
        if (
            !NetworkEnviroment.IsClient
            && _cooldownMultiplier > 0
            && CanDetonate
            && !_activePacket!.Object.IsActive
        )
            End(owner);
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _detonatorWeapon.OrNull()?.ResetAmmo(owner);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The timer runs on BattleManager, because this ability is being disabled.
        if (_explodeOnDeath && _activePacket.OrNull() is { } packet && BattleManager.Instance.Exists())
            BattleManager.Instance.Run(DetonationTimer(packet));
    }

    private IEnumerator<Wait> DetonationTimer(AbstractMissile packet)
    {
        yield return Wait.Seconds(_delayAfterDeath);
        // The explosive may have gone off or been removed during the delay.
        if (packet.Exists() && packet.Object.IsActive)
            packet.Explode();
        // Another explosive may have been planted meanwhile, and its reference must stay.
        if (_activePacket == packet)
            _activePacket = null;
    }
}
