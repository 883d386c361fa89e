using KNet;

namespace Game.CharacterLogic;

// Aims the weapon at the target and fires it.
public sealed partial class WeaponLogic
{
    private float _withoutTargetTime;

    /// <summary>How long the character continues to fire after losing his target, in seconds.</summary>
    private float _cantStopFireTime;

    /// <summary>Whether the weapon required by an ability may fire straight ahead without a target.</summary>
    private bool CanFireWithoutTarget =>
        CurrentFireWeapon.Exists()
        && CurrentFireWeapon == _mustUseWeapon
        && _mustUseWeaponShootWithoutAimOrAimToTarget
        && _mustUseWeaponRemainingShots > 0;

    /// <summary>Fires immediately, even if the weapon isn't ready or is locked.</summary>
    public void SuperShotAimedAttack()
    {
        SceneObject? target = _c.aim.TargetPoint;
        if (!CurrentFireWeapon.Exists())
            return;
        MakeWeaponAttack(target);
        PostAttackActions(target);
        _lockWeaponIfReadyToShoot = false;
        _mustUseWeaponRemainingShots = 0;
    }

    /// <summary>Lowers the weapon and restarts aiming.</summary>
    public void ResetWeaponParametersForMustUseWeapon(bool finishReload)
    {
        if (_c.Exists())
        {
            SetAnimatorAimingParam(0);
            SetAimAngles(0, 0);
            if (finishReload)
                _c.reload.OrNull()?.FinishReload();
        }
        _withoutTargetTime = _cantStopFireTime = 0;
        _prevMustUseWeapon = null;
    }

    private void UpdateWeaponLogic(bool fullUpdate)
    {
        AimLogic aim = _c.aim;
        if (fullUpdate)
            aim.sync.aimTarget = null;
        aim.sync.aimProgress = 0;
        if (Params.allwaysIdle || _c.Health.IsImmune())
            return;
        _cantStopFireTime = MathF.Max(0, _cantStopFireTime - Clock.Step);
        AimWeaponSettings? settings = CurrentFireWeaponSettings?.aimSettings.OrNull();
        if (fullUpdate && settings != null && !CurrentFireWeapon!.syncData.blockAim)
            aim.UpdateAimTarget(settings.viewCone);
        SceneObject? target = aim.TargetPoint;
        if (target != null)
            aim.AimTarget = target.Position;
        else if (settings != null && _cantStopFireTime > 0)
        {
            SceneObject cone = settings.viewCone.Object;
            aim.AimTarget = cone.Position + cone.Forward * settings.viewCone.Height;
        }

        if (
            !CurrentFireWeapon.Exists()
            || !Animator.GetBool(Params.canUseWeaponParam.Id)
            || CurrentFireWeapon.syncData.clipCapacity == 0
            || _c.reload.OrNull()?.sync.isReloading == true
        )
        {
            SetAnimatorAimingParam(CurrentFireWeapon.Exists() ? 0 : -1);
            SetAimAngles(0, 0);
            aim.sync.aimedTime = 0;
            return;
        }

        ref BattleLogic.SyncDataBasic state = ref _c.battleLogic.sync;
        if (state.disableAbilitiesAndWeapons && !state.enableAimWhenWeaponsAreDisabled)
            target = null;
        bool hasNoTarget = CanFireWithoutTarget && target == null;
        bool isReady = hasNoTarget || settings == null || TakeAim(settings, target);
        if (hasNoTarget && settings != null)
            Animator.Set(
                Params.horizontalAimParam.Id,
                Ease.Toward(
                    Animator.GetFloat(Params.horizontalAimParam.Id),
                    AngleUtils.Normalize180(_c.input.Direction - _c.Object.Angles.Y),
                    settings.horizontalAim.angularSpeed * Clock.Step
                )
            );
        else if (settings == null && !CanFireWithoutTarget)
            SetAnimatorAimingParam(0);
        if (_overrideAimFactor)
            SetAnimatorAimingParam(_aimFactorOverride);

        if (CurrentFireWeapon == _mustUseWeapon && _mustUseWeaponRemainingShots == 0)
        {
            _mustUseWeaponShootWithoutAimOrAimToTarget = false;
            ReleaseMustUseWeapon();
        }
        else if (
            isReady
            && !_lockWeaponIfReadyToShoot
            && CurrentFireWeapon != _prevMustUseWeapon
            && (_isCurrentWeaponMelee ? _canMeleeWeaponAttack : CurrentFireWeapon.CanAttack(_c))
        )
        {
            MakeWeaponAttack(target);
            PostAttackActions(target);
        }
    }

    /// <summary>Raises or lowers the weapon and turns it towards the target. Returns whether it can fire.</summary>
    private bool TakeAim(AimWeaponSettings settings, SceneObject? target)
    {
        AimLogic aim = _c.aim;
        ref AimLogic.SyncData state = ref aim.sync;
        bool hasGoal = target != null || _cantStopFireTime > 0;
        _withoutTargetTime = target == null && aim.IsAiminig() ? _withoutTargetTime + Clock.Step : 0;
        bool keepsAiming = hasGoal || _withoutTargetTime <= settings.aimDisableDelay && state.aimedTime != 0;
        Controllable? seat = _c.CurrentControllable;
        bool isGunner = seat?.CanUseWeapon(CurrentFireWeapon) == true;
        float weight = Animator.GetFloat(Params.aimingParam.Id);
        float slowness = _c.GetAimTimeMultiplier();
        float horizontal = 0,
            vertical = 0;
        bool isReady = false;
        if (keepsAiming || isGunner)
        {
            SetAnimatorAimingParam(MathF.Min(1, weight + Clock.Step / (settings.aimEnableTime * slowness)));
            if (hasGoal)
            {
                Vector3 goal = aim.GetAimOrigin().ToLocal(aim.AimTarget);
                horizontal = Degrees(goal.X, goal.Z);
                vertical = Degrees(goal.Y, new Vector2(goal.X, goal.Z).Length());
            }
            state.aimedTime =
                keepsAiming && Animator.GetFloat(Params.aimingParam.Id) == 1
                    ? state.aimedTime + Clock.Step
                    : 0;
            isReady = hasGoal && state.aimedTime >= settings.aimedWaitTime;
        }
        else
        {
            SetAnimatorAimingParam(MathF.Max(0, weight - Clock.Step / (settings.aimDisableTime * slowness)));
            state.aimedTime = 0;
        }
        if (target == null && isGunner)
            horizontal = AngleUtils.Normalize180(_c.input.Direction - seat!.Object.Angles.Y);
        SetAimAngles(
            Ease.Toward(
                Animator.GetFloat(Params.horizontalAimParam.Id),
                horizontal,
                settings.horizontalAim.angularSpeed * Clock.Step
            ),
            Ease.Toward(
                Animator.GetFloat(Params.verticalAimParam.Id),
                vertical,
                settings.verticalAim.angularSpeed * Clock.Step
            )
        );
        if (target != null)
            state.aimProgress = Math.Clamp(Animator.GetFloat(Params.aimingParam.Id), 0, 1);
        return isReady;

        static float Degrees(float side, float ahead) =>
            AngleUtils.Normalize180(Trig.Atan2(side, ahead) * (180 / MathF.PI));
    }

    private void SetAimAngles(float horizontal, float vertical)
    {
        Animator.Set(Params.horizontalAimParam.Id, horizontal);
        Animator.Set(Params.verticalAimParam.Id, vertical);
    }

    private void MakeWeaponAttack(SceneObject? target)
    {
        AbstractWeapon weapon = CurrentFireWeapon!;
        _canMeleeWeaponAttack = false;
        if (!weapon.IgnoreAim)
            UpdateWeaponTransform(weapon);
        if (CanFireWithoutTarget && target == null)
            weapon.Aim(_c.Object.Position + _c.Object.Forward * 80);
        else
            _c.aim.Aim(weapon);
        weapon.Attack(_c, NetworkEnviroment.TimeManager.CurrentTime);
    }

    private void PostAttackActions(SceneObject? target)
    {
        AbstractWeapon weapon = CurrentFireWeapon!;
        if (CurrentFireWeaponSettings?.aimSettings != null)
            SetAnimatorAimingParam(1);
        Animator.Trigger(Params.fireParam.Id);
        _weaponLockTime = CurrentFireWeaponSettings?.fireLockTime ?? 0;
        if (_weaponLockTime > 0)
            Animator.Set(Params.canChangeWeaponParam.Id, false);
        if (weapon == _mustUseWeapon && _mustUseWeaponRemainingShots-- == 1)
            ReleaseMustUseWeapon();
        if (target != null)
            _cantStopFireTime = weapon.CantStopFireTime;
        _c.reload.OrNull()?.FinishReload();
    }

    private void ReleaseMustUseWeapon()
    {
        if (_resetMustUseWeaponAfterUsage)
            (_prevMustUseWeapon, _mustUseWeapon) = (_mustUseWeapon, null);
    }
}
