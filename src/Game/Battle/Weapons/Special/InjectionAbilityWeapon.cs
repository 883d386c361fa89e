/*
 * On the server or offline, an attack starts a coroutine that waits, checks that weapon and owner
 * are still fit, applies the buffs and locks the weapon for the effect duration. The lock is kept
 * twice: _canUseAbility guards the coroutine, and synced variable 0 answers CheckCanAttack.
 * SetReady changes both together.
 */
using KNet;

namespace Game;

/// <summary>Gives its owner buffs, shortly after it is used. It can't be used again while they last.</summary>
public sealed class InjectionAbilityWeapon : SpecialWeapon
{
    [Authored]
    private BuffId[] _buffs = [];

    [Authored]
    private float _delay = 0.2f;

    /// <summary>
    /// Seconds that the weapon stays locked after the buffs are applied. It isn't passed to
    /// ApplyBuff, so changing it doesn't change how long the buffs last.
    /// </summary>
    [Authored]
    private float _effectDurationForDelayOnly = 2;

    [Authored]
    private bool _standUpOnUse;

    /// <summary>Variable 0 tells whether the weapon can be used.</summary>
    [Authored]
    private SyncBoolVarComponent _boolSyncComponent = null!;

    private bool _canUseAbility = true;
    private AbstractAbility? _abilityOwner;

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        _abilityOwner = abilityOwner;
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
    }

    public override bool CheckCanAttack(Character owner) => _boolSyncComponent.GetValue(0);

    public override void MakeAttack(Character owner, int time)
    {
        if (!NetworkEnviroment.IsClient)
            BattleManager.Instance.Run(Use(owner));
    }

    private IEnumerator<Wait> Use(Character owner)
    {
        yield return Wait.Seconds(_delay);
        // The owner may have died or either object may be gone since the attack. _canUseAbility
        // also stops a second use that began during the delay, before the first one locked the
        // weapon.
        if (!this.Exists() || !owner.Exists() || owner.IsDead || !owner.buffLogic.Exists() || !_canUseAbility)
            yield break;
        SetReady(false);
        foreach (BuffId buff in _buffs)
            if (buff.value != 0)
                owner.buffLogic.ApplyBuff(
                    buff,
                    NetworkEnviroment.TimeManager.CurrentTime,
                    new() { character = owner }
                );
        if (_standUpOnUse)
            owner.movement.sync.isCrouching = false;
        _abilityOwner.OrNull()?.OnExternalUsageCall();
        yield return Wait.Seconds(_effectDurationForDelayOnly);
        // The weapon may have been removed while the effect lasted.
        if (this.Exists())
            SetReady(true);
    }

    private void SetReady(bool isReady)
    {
        _canUseAbility = isReady;
        _boolSyncComponent.SetValue(0, isReady);
    }
}
