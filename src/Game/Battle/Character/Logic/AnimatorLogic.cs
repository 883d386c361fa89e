using KNet;

namespace Game.CharacterLogic;

/// <summary>Sets the parameters of the character's animation from input, movement and aiming.</summary>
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

    /// <summary>If set, the character never moves, aims or fires.</summary>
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

    private static readonly int AllwaysIdle = Animator.Id("AllwaysIdle");

    /// <summary>
    /// Configures the animator for server, client or offline. Must be called again when its graph is replaced.
    /// </summary>
    public void Init()
    {
        bool isClientBehaviour = NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity);
        if (isClientBehaviour || allwaysIdle)
            _c.Animator.AppliesRootMotion = false;
        if (isClientBehaviour || NetworkEnviroment.IsOffline)
            _c.Animator.RunsInSteps = false;
        if (allwaysIdle)
            _c.Animator.Set(AllwaysIdle, true);
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        _c.Controller.IsEnabled = true;
        _c.BattleEntity.IsEnabled = true;
        Animator animator = _c.Animator;
        animator.Set(isMountedParam.Id, false);
        animator.Set(takeWeaponPreparationParam.Id, false);
        animator.Set(speedParam.Id, 0f);
        animator.Set(strafeParam.Id, 0f);
        animator.Set(turnParam.Id, 0f);
    }

    public override void ServerUpdate(bool fullUpdate) => UpdateAnimator();

    public override void ClientUpdate() => UpdateAnimator();

    /// <summary>Updates how far the weapon is raised, and the total speed.</summary>
    public void UpdateAnimator()
    {
        Animator animator = _c.Animator;
        if (!NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity))
            animator.Set(isCrouchingParam.Id, _c.movement.sync.isCrouching);
        float aiming = animator.GetFloat(aimingParam.Id);
        animator.SetWeight(_weaponlessLayerIndex, MathF.Max(-aiming, 0));
        animator.SetWeight(_aimLayerIndex, MathF.Max(aiming, 0));
        animator.Set(
            absSpeedParam.Id,
            MathF.Max(
                MathF.Abs(animator.GetFloat(speedParam.Id)),
                MathF.Abs(animator.GetFloat(strafeParam.Id))
            )
        );
    }

    /// <summary>Calculates speed and turning from input, weapon, modifiers and buffs.</summary>
    public override void AnimatorMoveEvent(float dt)
    {
        Animator animator = _c.Animator;
        if (_c.CurrentControllable != null)
        {
            animator.Set(movementSpeedParam.Id, 1f);
            return;
        }
        float speedNow = animator.GetFloat(speedParam.Id),
            strafeNow = animator.GetFloat(strafeParam.Id);
        ModificatorsLogic stats = _c.modificators;
        ref MovementLogic.SyncData movement = ref _c.movement.sync;
        PlayerInput input = _c.input.input;
        float turn = stats.BasicTurnSpeed,
            speed = (movement.isCrouching ? stats.BasicCrouchSpeed : stats.BasicSpeed) * input.speed,
            strafe = (movement.isCrouching ? stats.BasicCrouchStrafe : stats.BasicStrafe) * input.strafe;

        bool isStarted = BattleManager.Instance.IsGameStarted;
        if (isStarted)
        {
            ApplyWeapon(ref speed, ref strafe, ref turn, speedNow < 0);
            speed = Math.Clamp(speed, -1, 3);
            strafe = Math.Clamp(strafe, -1, 1);
        }
        if (!isStarted || Prevents(_c.firstAbility, true) || Prevents(_c.secondAbility, true))
            speed = strafe = 0;

        float length = MathF.Sqrt(speed * speed + strafe * strafe);
        float buffed = _c.buffLogic.Exists()
            ? _c.buffLogic.GetBuffedValue(length, 1, BuffData.Type.Movement)
            : 1;
        float scale = 1,
            playback = 1;
        // The animation can't make longer steps than at full speed, so higher speeds play it faster.
        if (length > 0.0001f)
        {
            scale = MathF.Min(buffed, 1) / length;
            playback = MathF.Max(buffed, 1);
        }
        animator.Set(movementSpeedParam.Id, playback);

        float speedTarget = Math.Clamp(speed * scale, -1, 1),
            strafeTarget = Math.Clamp(strafe * scale, -1, 1);
        animator.Set(speedParam.Id, Ease.Toward(speedNow, speedTarget, _speedChangeSpeed * dt));
        animator.Set(strafeParam.Id, Ease.Toward(strafeNow, strafeTarget, _strafeChangeSpeed * dt));

        bool canTurn = !Prevents(_c.firstAbility, false) && !Prevents(_c.secondAbility, false);
        movement.isUniformTurnSpeed = speedTarget != 0;
        movement.turnSpeed = isStarted && canTurn ? turn : 0;
        animator.Set(turnSpeedParam.Id, movement.isUniformTurnSpeed ? 1 : movement.turnSpeed);
    }

    private void ApplyWeapon(ref float speed, ref float strafe, ref float turn, bool isBackward)
    {
        if (
            !_c.weapon.sync.currentMainWeapon.Exists()
            || _c.weapon.CurrentMainWeaponSettings.OrNull() is not { } weapon
        )
            return;
        if (_c.aim.IsAiminig())
        {
            speed *= isBackward ? weapon.aimedRunBackSpeedMult : weapon.aimedRunSpeedMult;
            strafe *= weapon.aimedStrafeSpeedMult;
            turn *= weapon.aimTurnSpeedMult;
        }
        else
        {
            speed *= isBackward ? weapon.runBackSpeedMult : weapon.runSpeedMult;
            strafe *= weapon.strafeSpeedMult;
            turn *= weapon.turnSpeedMult;
        }
    }

    /// <summary>Whether an active ability prevents moving or turning.</summary>
    private static bool Prevents(AbilityLogic? slot, bool toMove) =>
        slot.Exists()
        && slot.IsActive
        && !(toMove ? slot.Ability!.CanMoveWhileActive : slot.Ability!.CanTurnWhileActive);
}
