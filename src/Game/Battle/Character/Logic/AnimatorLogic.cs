namespace Game.CharacterLogic;

/// <summary>The character's animation parameters, and what movement and aiming make of them.</summary>
public sealed class AnimatorLogic : AbstractLogic
{
    [Authored]
    private int _aimLayerIndex;

    [Authored]
    private int _weaponlessLayerIndex;

    [Authored]
    private float _speedChangeSpeed;

    [Authored]
    private float _strafeChangeSpeed;

    /// <summary>The character never moves, aims or fires.</summary>
    [Authored]
    public bool allwaysIdle;

    [Authored]
    public AnimatorParameter turnSpeedParam = new("turnSpeed"),
        absSpeedParam = new("absSpeed"),
        turnParam = new("turn"),
        strafeParam = new("strafe"),
        speedParam = new("speed"),
        altitudeParam = new("altitude"),
        rollParam = new("roll"),
        controllableTypeParam = new("controllableType"),
        isMountedParam = new("isMounted"),
        mountParam = new("mount"),
        unmountParam = new("unmount"),
        rolloutParam = new("rollout"),
        takeWeaponParam = new("takeWeapon"),
        untakeWeaponParam = new("untakeWeapon"),
        isWeaponTaken = new("isWeaponTaken"),
        takeWeaponPreparationParam = new("takeWeaponPreparation"),
        currentWeaponTypeParam = new("currentWeaponType"),
        aimingParam = new("aiming"),
        verticalAimParam = new("verticalAim"),
        horizontalAimParam = new("horizontalAim"),
        fireParam = new("fire"),
        canUseWeaponParam = new("canUseWeapon"),
        canChangeWeaponParam = new("canChangeWeapon"),
        isCrouchingParam = new("isCrouching"),
        reloadTriggerParam = new("reloadTrigger"),
        isReloadingParam = new("isReloading"),
        reloadTimeLeft = new("reloadTimeLeft"),
        changeWeaponParam = new("changeWeapon"),
        isChangingWeaponParam = new("isChangingWeapon"),
        isFallingParam = new("isFalling"),
        movementSpeedParam = new("movementSpeed");

    [Pending("sets the animator up for its role")]
    public void Init() { }

    [Pending("turns input into animation")]
    public void UpdateAnimator() { }
}
