using KNet;

namespace Game.CharacterLogic;

/// <summary>The weapons a character carries: which one is in hand, which one fires, and when.</summary>
public sealed class WeaponLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private SceneObject _rightArmWeaponRoot = null!;

    [Authored]
    private SceneObject[] _weaponSpineBones = [];

    public AbstractWeapon? PrimaryWeapon { get; private set; }
    public AbstractWeaponSettings? PrimaryWeaponSettings { get; private set; }
    public AbstractWeapon? SecondaryWeapon { get; private set; }
    public AbstractWeapon? CurrentFireWeapon { get; private set; }
    public AbstractWeaponSettings? CurrentFireWeaponSettings { get; private set; }
    public AbstractWeaponSettings? CurrentMainWeaponSettings { get; private set; }
    public SceneObject[] WeaponSpineBones => _weaponSpineBones;

    /// <summary>A switch between primary and secondary weapon is asked for.</summary>
    public bool ShouldChangeWeapon { get; set; }

    /// <summary>While set, a ready shot is withheld.</summary>
    public bool _lockWeaponIfReadyToShoot;

    public AbstractWeapon? ActiveWeapon => sync.isSecondaryWeaponSelected ? SecondaryWeapon : PrimaryWeapon;

    [Pending("the weapon forced into use, or the one just released")]
    public AbstractWeapon? MustUseWeapon => null;

    [Pending("forces a weapon into use for some shots; null ends it")]
    public void SetMustUseWeapon(
        AbstractWeapon? weapon,
        bool resetAfterUsage,
        int shotsCount,
        bool canShootWithoutAim
    ) { }

    [Pending("ends the forced use")]
    public void ResetMustUseWeapon(AbstractWeapon? prevWeapon) { }

    [Pending("shots left of the forced weapon")]
    public int GetMustUseWeaponRemainingShots() => 0;

    [Pending("forces the aiming weight")]
    public void SetAimFactorOverride(float t, bool useOverride) { }

    [Pending("whether there is somebody to shoot at")]
    public bool IsThereTargetForAttack() => false;

    [Pending("counts reasons not to use weapons")]
    public void SetCanUseWeapon(bool enter) { }

    [Pending("fires at once if aimed")]
    public void SuperShotAimedAttack() { }

    [Pending("lowers the weapon in favour of the forced one")]
    public void ResetWeaponParametersForMustUseWeapon(bool finishReload) { }

    [Pending("sets the aiming weight")]
    public void SetAnimatorAimingParam(float value) { }

    [Pending("swaps weapons in the animation")]
    public void PlayChangeWeaponAnimation() { }

    [Pending("puts a weapon into the hand or on the back")]
    public void UpdateWeaponTransform(AbstractWeapon weapon) { }

    [Pending("replays a remote shot")]
    public void HandleWeaponShotTrigger(AbstractWeapon weapon, AbstractTriggerMessage msg) { }

    /// <summary>Raised by the animation.</summary>
    [Pending("shows or hides the secondary weapon")]
    public void OnReserveWeaponSetActive(int enabled) { }

    /// <summary>Raised by the animation.</summary>
    [Pending("puts the main weapon on the back or into the hand")]
    public void OnMainWeaponSpine(int spined) { }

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
