using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's weapons: creates them, selects the current one, aims and fires.</summary>
public sealed partial class WeaponLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private SceneObject _rightArmWeaponRoot = null!;

    [Authored]
    private SceneObject[] _weaponSpineBones = [];

    private bool _isSecondaryWeaponEnabled;
    private AbstractWeapon? _mustUseWeapon;

    /// <summary>
    /// The last weapon required by an ability. It can't fire again until the character has used another weapon or none.
    /// </summary>
    private AbstractWeapon? _prevMustUseWeapon;
    private int _mustUseWeaponRemainingShots;
    private bool _resetMustUseWeaponAfterUsage;
    private bool _mustUseWeaponShootWithoutAimOrAimToTarget;
    private bool _overrideAimFactor;
    private float _aimFactorOverride;
    private int _canUseWeaponCounter;

    public AbstractWeapon? PrimaryWeapon { get; private set; }
    public AbstractWeaponSettings? PrimaryWeaponSettings { get; private set; }
    public AbstractWeapon? SecondaryWeapon { get; private set; }

    /// <summary>
    /// The weapon used in this step: the selected one, one required by an ability, or a melee attack.
    /// </summary>
    public AbstractWeapon? CurrentFireWeapon { get; private set; }
    public AbstractWeaponSettings? CurrentFireWeaponSettings { get; private set; }
    public AbstractWeaponSettings? CurrentMainWeaponSettings { get; private set; }
    public SceneObject[] WeaponSpineBones => _weaponSpineBones;

    /// <summary>Set to request a switch between primary and secondary weapon.</summary>
    public bool ShouldChangeWeapon { get; set; }

    /// <summary>While set, the weapon aims but doesn't fire.</summary>
    public bool _lockWeaponIfReadyToShoot;

    public AbstractWeapon? ActiveWeapon => sync.isSecondaryWeaponSelected ? SecondaryWeapon : PrimaryWeapon;

    /// <summary>The weapon that the character holds after the requested switch, if there is one.</summary>
    public AbstractWeapon? NextWeapon =>
        sync.isSecondaryWeaponSelected != ShouldChangeWeapon ? SecondaryWeapon : PrimaryWeapon;

    /// <summary>The weapon required by an ability, or the last one that was.</summary>
    public AbstractWeapon? MustUseWeapon => _mustUseWeapon.OrNull() ?? _prevMustUseWeapon;

    private Animator Animator => _c.Animator;

    // A reference and not a copy, because the parameters cache their ids.
    private AnimatorLogic Params => _c.animatorLogic;

    public override void OnBegin(ref int freeNetworkId)
    {
        PrimaryWeapon = Spawn(_c.battleLogic.spawnData.primaryWeapon, ref freeNetworkId);
        SecondaryWeapon = Spawn(_c.battleLogic.spawnData.secondaryWeapon, ref freeNetworkId);
        if (SecondaryWeapon.Exists())
            SecondaryWeapon.Object.IsActive = false;
        _isSecondaryWeaponEnabled = false;
    }

    private AbstractWeapon? Spawn(in CharacterSpawnData.Weapon weapon, ref int freeNetworkId) =>
        AbstractWeapon.Spawn(
            this,
            _c,
            null,
            weapon.id,
            weapon.level,
            weapon.skinId,
            ref freeNetworkId,
            _c.visual.WeaponSkins,
            null,
            false
        );

    public override void SetActive(bool enabled)
    {
        if (!enabled && SecondaryWeapon.Exists())
        {
            SecondaryWeapon.Object.IsActive = false;
            _isSecondaryWeaponEnabled = false;
        }
        if (PrimaryWeapon.Exists())
            PrimaryWeapon.Object.IsActive = enabled;
        _canMeleeWeaponAttack = false;
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        _weaponLockTime = _withoutTargetTime = _cantStopFireTime = 0;
        sync = default;
        _mustUseWeapon = _prevMustUseWeapon = null;
        _mustUseWeaponRemainingShots = 0;
        _resetMustUseWeaponAfterUsage = ShouldChangeWeapon = false;
        CurrentFireWeapon = null;
        CurrentFireWeaponSettings = CurrentMainWeaponSettings = PrimaryWeaponSettings = null;
        SecondaryWeapon.OrNull()?.ResetAmmo(_c);
        PrimaryWeapon.OrNull()?.ResetAmmo(_c);
        _canUseWeaponCounter = 0;
        // The character may have died while an animation kept him from using weapons.
        Animator.Set(Params.canChangeWeaponParam.Id, true);
        Animator.Set(Params.canUseWeaponParam.Id, true);
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        UpdateWeapon(fullUpdate);
        UpdateWeaponBlendSettings(ActiveWeapon);
        UpdateWeaponLogic(fullUpdate);
        UpdateWeaponEnabled();
    }

    public override void ClientUpdate()
    {
        UpdateWeaponTransform(PrimaryWeapon);
        if (sync.isSecondaryWeaponSelected)
            UpdateWeaponTransform(SecondaryWeapon);
    }

    /// <summary>
    /// Makes the character use a weapon for a number of shots, or without limit if it is -1. Null ends this.
    /// </summary>
    public void SetMustUseWeapon(
        AbstractWeapon? weapon,
        bool resetAfterUsage,
        int shotsCount,
        bool canShootWithoutAim
    )
    {
        _mustUseWeapon = weapon;
        _resetMustUseWeaponAfterUsage = resetAfterUsage;
        _mustUseWeaponRemainingShots = shotsCount;
        _mustUseWeaponShootWithoutAimOrAimToTarget = canShootWithoutAim;
    }

    public void ResetMustUseWeapon(AbstractWeapon? prevWeapon) => _mustUseWeapon = null;

    public int GetMustUseWeaponRemainingShots() => _mustUseWeaponRemainingShots;

    public void SetAimFactorOverride(float t, bool useOverride) =>
        (_aimFactorOverride, _overrideAimFactor) = (t, useOverride);

    public bool IsThereTargetForAttack() => _c.aim.TargetPoint != null;

    /// <summary>
    /// Keeps the character from using weapons if <paramref name="enter"/> is true. Each such call needs one with false.
    /// </summary>
    public void SetCanUseWeapon(bool enter)
    {
        // The counter is reset at revival. An animation that started before that would make it negative when it ends.
        _canUseWeaponCounter = Math.Max(0, _canUseWeaponCounter + (enter ? 1 : -1));
        Animator.Set(Params.canUseWeaponParam.Id, _canUseWeaponCounter == 0);
    }

    public void SetAnimatorAimingParam(float value)
    {
        if (_c.Exists())
            Animator.Set(Params.aimingParam.Id, _overrideAimFactor ? _aimFactorOverride : value);
    }

    public void PlayChangeWeaponAnimation()
    {
        _c.TriggerAnimator.SetTrigger(Params.changeWeaponParam.Name);
        Animator.Set(Params.isChangingWeaponParam.Id, true);
    }

    /// <summary>Moves a weapon's model to the character's hand or back.</summary>
    public void UpdateWeaponTransform(AbstractWeapon? weapon)
    {
        if (!weapon.Exists() || !weapon.Object.IsActive)
            return;
        bool isOnBack =
            weapon == PrimaryWeapon
            && sync.isMainWeaponSpined
            && (uint)weapon.SpineBoneIndex < _weaponSpineBones.Length;
        SceneObject holder = isOnBack ? _weaponSpineBones[weapon.SpineBoneIndex] : _rightArmWeaponRoot;
        weapon.Object.Position = holder.Position;
        weapon.Object.Rotation = holder.Rotation;
    }

    /// <summary>Shows a shot that the server has reported.</summary>
    public void HandleWeaponShotTrigger(AbstractWeapon? weapon, AbstractTriggerMessage msg)
    {
        if (!weapon.Exists())
            return;
        UpdateWeaponTransform(weapon);
        _c.aim.Aim(weapon);
        Animator.Set(Params.currentWeaponTypeParam.Id, weapon.Type.value);
        Animator.Trigger(Params.fireParam.Id);
        weapon.Attack(_c, msg.time);
    }

    /// <summary>Called by the animation.</summary>
    [CalledByContent]
    public void OnReserveWeaponSetActive(int enabled)
    {
        if (!NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity))
            _isSecondaryWeaponEnabled = enabled > 0;
    }

    /// <summary>Called by the animation.</summary>
    [CalledByContent]
    public void OnMainWeaponSpine(int spined)
    {
        if (!NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity))
            sync.isMainWeaponSpined = spined > 0;
    }

    private void UpdateWeaponEnabled()
    {
        bool isHeld =
            sync.currentMainWeapon.Exists()
            && (sync.currentMainWeapon == PrimaryWeapon || sync.currentMainWeapon == SecondaryWeapon);
        Show(SecondaryWeapon, isHeld && _isSecondaryWeaponEnabled);
        Show(PrimaryWeapon, isHeld || sync.isMainWeaponSpined);

        void Show(AbstractWeapon? weapon, bool isCarried)
        {
            if (weapon.Exists())
                weapon.Object.IsActive =
                    isCarried
                    && !_c.IsDead
                    && (_c.CurrentControllable is not { } seat || seat.CanUseWeapon(weapon));
        }
    }

    public struct SyncData : IRecord
    {
        public AbstractWeapon? currentMainWeapon;
        public bool isSecondaryWeaponSelected;
        public bool isMainWeaponSpined;

        public void List(Fields f)
        {
            f.OptionalObject(ref currentMainWeapon);
            f.Bool(ref isSecondaryWeaponSelected);
            f.Bool(ref isMainWeaponSpined);
        }
    }
}
