/*
 * Use starts FireRoutine, which steps through TakeFireAndPutAway: take the weapon out, let it fire
 * for _fireTime and put it away. FireRoutine stops that sequence if the owner dies or disappears
 * and then restores his state, so the cleanup lives there and not in the inner routine. _isOut
 * covers the whole process, while syncData.isActive covers only the part in which the weapon is
 * held in position.
 */
using KNet;

namespace Game;

/// <summary>Takes a heavy weapon from its owner's back, fires it and puts it away again.</summary>
public sealed class SetAndUseWeaponAbility : AbstractAbility
{
    [Authored]
    private WeaponId _weaponId;

    [Authored]
    private int _shotsCount = 1;

    /// <summary>How long the weapon is used before it is put away, in seconds.</summary>
    [Authored]
    private float _fireTime;

    // The delays while the weapon is taken out and put away, in seconds.
    [Authored]
    private float _mountPreparationTime,
        _activationDelay,
        _unmountPreparationTime,
        _deactivationDelay,
        _isMountedSetDelay,
        _takeWeaponDelay;

    [Authored]
    private int _spineWeaponHolderIndex;

    private AbstractWeapon? _weaponInstance;
    /// <summary>
    /// Blocks another use until FireRoutine has cleaned up, even if the cooldown is already over.
    /// </summary>
    private bool _isOut;
    /// <summary>
    /// True between SetCanUseWeapon(true) and the matching call with false, so the cleanup knows
    /// whether that call is still due.
    /// </summary>
    private bool _areWeaponsBlocked;

    public override DamageType DamageType => WeaponTemplate?.DamageType ?? DamageType.None;
    public override AbstractWeapon? WeaponTemplate => GameDataConfig.Instance.GetWeapon(_weaponId)?.asset;
    public override float WeaponPreparationTime => _mountPreparationTime;

    public override bool CanUse(Character owner) =>
        base.CanUse(owner) && owner.CurrentControllable == null && !_isOut;

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _weaponInstance = SpawnWeapon(owner, _weaponId, ref freeNetworkId, skins);
        if (_weaponInstance != null)
            _weaponInstance.ParentAbility = this;
        // Setting up the weapon stops at _mountPreparationTime. With an activation delay longer
        // than that, the loop can end before isActive is set, and the weapon would never be held
        // in position.
        if (_activationDelay >= _mountPreparationTime)
            Logger.LogError("_activationDelay >= _mountPreparationTime");
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        // FireRoutine must run to its end, or _isOut stays true and CanUse refuses from then on.
        if (!NetworkEnviroment.IsClient && _weaponInstance.Exists())
            BattleManager.Instance.Run(FireRoutine(owner));
    }

    private IEnumerator<Wait> FireRoutine(Character owner)
    {
        _isOut = true;
        IEnumerator<Wait> work = TakeFireAndPutAway(owner);
        // If the owner dies meanwhile, the rest is skipped and his state restored below.
        while (owner.Exists() && !owner.IsDead && work.MoveNext())
            yield return work.Current;
        _isOut = false;
        // Needed here as well, since an interrupted sequence may not have reached its own reset.
        syncData.isActive = false;
        if (!owner.Exists())
            yield break;
        if (_areWeaponsBlocked && !owner.IsDead)
            owner.weapon.SetCanUseWeapon(false);
        _areWeaponsBlocked = false;
        CharacterLogic.AnimatorLogic p = owner.animatorLogic;
        // Harmless after a complete sequence, but after an interruption the animator could
        // otherwise stay in the taking or taken state.
        owner.Animator.Set(p.takeWeaponPreparationParam.Id, false);
        owner.Animator.Set(p.isWeaponTaken.Id, false);
        owner.weapon.SetMustUseWeapon(_weaponInstance, true, 0, false);
    }

    private IEnumerator<Wait> TakeFireAndPutAway(Character owner)
    {
        CharacterLogic.AnimatorLogic p = owner.animatorLogic;
        owner.weapon.SetMustUseWeapon(_weaponInstance, false, _shotsCount, false);
        owner.weapon.SetCanUseWeapon(true);
        _areWeaponsBlocked = true;
        owner.TriggerAnimator.SetTrigger(p.takeWeaponParam.Name);
        owner.Animator.Set(p.takeWeaponPreparationParam.Id, true);
        // Time starts at one step and is checked before waiting. With a step of 0.25, an
        // activation delay of 0.5 and a preparation of 1, isActive is set after one wait and the
        // loop ends after three.
        for (float time = Clock.Step; ; time += Clock.Step)
        {
            syncData.isActive |= time >= _activationDelay;
            if (time >= _mountPreparationTime)
                break;
            yield return Wait.Step;
        }
        owner.Animator.Set(p.takeWeaponPreparationParam.Id, false);
        // Starts at 0, so it waits one step more than the loops below: with a step of 0.25 and a
        // delay of 0.5, it waits twice and they would wait once.
        for (float time = 0; time < _isMountedSetDelay; time += Clock.Step)
            yield return Wait.Step;
        owner.Animator.Set(p.isWeaponTaken.Id, true);
        owner.weapon.SetCanUseWeapon(false);
        _areWeaponsBlocked = false;

        // The owner's death is checked only between waits, so if he dies during this one, the
        // cleanup follows when it ends.
        yield return Wait.Seconds(_fireTime);

        owner.TriggerAnimator.SetTrigger(p.untakeWeaponParam.Name);
        owner.Animator.Set(p.takeWeaponPreparationParam.Id, true);
        owner.Animator.Set(p.isWeaponTaken.Id, false);
        for (float time = Clock.Step; time < _unmountPreparationTime; time += Clock.Step)
            yield return Wait.Step;
        owner.Animator.Set(p.takeWeaponPreparationParam.Id, false);
        for (float time = Clock.Step; time < _deactivationDelay; time += Clock.Step)
            yield return Wait.Step;
        // Cleared before the last delay. The weapon returns to the back while _isOut still
        // prevents a new use.
        syncData.isActive = false;
        for (float time = Clock.Step; time < _takeWeaponDelay; time += Clock.Step)
            yield return Wait.Step;
    }

    public override void UpdateVisual(Character owner)
    {
        base.UpdateVisual(owner);
        // Order matters: the weapon is first placed on the back, and while the ability is active
        // the next call moves it to its firing position.
        WearOnBack(owner, _weaponInstance, _spineWeaponHolderIndex);
        if (syncData.isActive)
            owner.weapon.UpdateWeaponTransform(_weaponInstance);
    }

    protected override void OnDisabled()
    {
        if (_weaponInstance.Exists())
            _weaponInstance.Object.IsActive = false;
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        if (!_weaponInstance.Exists())
            return;
        _weaponInstance.ResetAmmo(owner);
        // Switches the weapon object back on after OnDisabled has switched it off.
        _weaponInstance.Object.IsActive = true;
    }
}
