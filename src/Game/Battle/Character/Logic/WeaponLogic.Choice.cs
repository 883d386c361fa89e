namespace Game.CharacterLogic;

// Selects the current weapon, and how much its settings for running, standing, crouching and aimed fire apply.
public sealed partial class WeaponLogic
{
    private float _weaponLockTime;
    private bool _isCurrentWeaponMelee;

    /// <summary>Whether a melee attack was possible in the last full update.</summary>
    private bool _canMeleeWeaponAttack;

    private void UpdateWeapon(bool fullUpdate)
    {
        if (!Params.allwaysIdle || !sync.currentMainWeapon.Exists())
        {
            if (_weaponLockTime > 0 && (_weaponLockTime -= Clock.Step) <= 0)
                Animator.Set(Params.canChangeWeaponParam.Id, true);
            if (Animator.GetBool(Params.canChangeWeaponParam.Id))
                ChooseWeapon(fullUpdate);
            Animator.Set(Params.currentWeaponTypeParam.Id, CurrentFireWeapon.OrNull()?.Type.value ?? 0);
            UpdateFireSettingsPower();
        }
        ShouldChangeWeapon = false;
    }

    private void ChooseWeapon(bool fullUpdate)
    {
        AbstractWeapon? previous = CurrentFireWeapon;
        sync.currentMainWeapon = CurrentFireWeapon = null;
        _isCurrentWeaponMelee = false;
        PrimaryWeaponSettings = CurrentFireWeaponSettings = CurrentMainWeaponSettings = null;

        // The character may have only one weapon.
        if (!(sync.isSecondaryWeaponSelected ? PrimaryWeapon : SecondaryWeapon).Exists())
            ShouldChangeWeapon = false;
        // While entering or leaving a vehicle, the character can't use weapons.
        if (_c.CurrentControllable == null || _c.controllable.sync.isInside)
        {
            TakeMainWeapon();
            TakeMustUseWeapon();
            if (CurrentFireWeapon.Exists())
                TakeMeleeWeapon(fullUpdate);
            else
                _canMeleeWeaponAttack = false;
        }

        if (CurrentFireWeapon != previous)
        {
            ResetWeaponParametersForMustUseWeapon(false);
            if (previous != null)
                (_c.movement.sync.runPower, _c.movement.sync.stayPower, _c.movement.sync.crouchPower) = (
                    1,
                    0,
                    0
                );
            if (ShouldChangeWeapon)
            {
                sync.isSecondaryWeaponSelected = !sync.isSecondaryWeaponSelected;
                _c.reload.OrNull()?.FinishReload();
                PlayChangeWeaponAnimation();
            }
        }
        if (CurrentFireWeapon is { IgnoreAim: false } weapon && !_isCurrentWeaponMelee)
            weapon.UpdateViewCones(_c, CurrentFireWeaponSettings!);
    }

    private void TakeMainWeapon()
    {
        AbstractWeapon? weapon = NextWeapon;
        if (!weapon.Exists() || weapon.GetSettings(_c) is not { } settings)
            return;
        sync.currentMainWeapon = CurrentFireWeapon = weapon;
        CurrentFireWeaponSettings = CurrentMainWeaponSettings = settings;
        if (weapon == PrimaryWeapon)
            PrimaryWeaponSettings = settings;
    }

    private void TakeMustUseWeapon()
    {
        if (!_mustUseWeapon.Exists() || _mustUseWeapon.GetSettings(_c) is not { } settings)
            return;
        if (_mustUseWeapon.IsMainWeapon)
        {
            sync.currentMainWeapon = _mustUseWeapon;
            CurrentMainWeaponSettings = settings;
        }
        CurrentFireWeapon = _mustUseWeapon;
        CurrentFireWeaponSettings = settings;
    }

    /// <summary>Replaces the current weapon by its melee attack if an enemy is close enough.</summary>
    private void TakeMeleeWeapon(bool fullUpdate)
    {
        AbstractWeapon? melee = CurrentFireWeapon!.MeleeWeapon.OrNull();
        AbstractWeaponSettings? settings = melee?.GetSettings(_c);
        if (melee == null && CurrentFireWeapon.CanUseAsMeleeWeapon)
        {
            (melee, settings) = (CurrentFireWeapon, CurrentFireWeaponSettings);
            _isCurrentWeaponMelee = true;
        }
        if (melee == null || settings == null || !Animator.GetBool(Params.canUseWeaponParam.Id))
            _canMeleeWeaponAttack = false;
        else if (fullUpdate)
        {
            melee.UpdateViewCones(_c, settings);
            _canMeleeWeaponAttack = melee.CanAttack(_c);
        }
        if (!_canMeleeWeaponAttack)
            return;
        CurrentFireWeapon = melee;
        CurrentFireWeaponSettings = settings;
        _isCurrentWeaponMelee = true;
    }

    private void UpdateFireSettingsPower()
    {
        ref AimLogic.SyncData aim = ref _c.aim.sync;
        if (!CurrentFireWeapon.Exists())
        {
            aim.fireSettingsPower = 0;
            return;
        }
        bool isFiring =
            aim.aimProgress > 0.95f
            && CurrentFireWeaponSettings?.aimSettings is { } settings
            && aim.aimedTime >= settings.aimedWaitTime;
        float change = isFiring
            ? Clock.Step / CurrentFireWeapon.FireMultSettingsEnableTime
            : -Clock.Step / CurrentFireWeapon.FireMultSettingsDisableTime;
        aim.fireSettingsPower = Math.Clamp(aim.fireSettingsPower + change, 0, 1);
    }

    /// <summary>
    /// Increases the share of the current posture's settings, and reduces those of the other two in proportion.
    /// </summary>
    private void UpdateWeaponBlendSettings(AbstractWeapon? weapon)
    {
        if (
            Params.allwaysIdle
            || _c.GetTeamId() == TeamId.ZOMBIE
            || CurrentFireWeapon.Exists()
                && CurrentFireWeapon != PrimaryWeapon
                && CurrentFireWeapon != SecondaryWeapon
        )
            return;
        ref MovementLogic.SyncData powers = ref _c.movement.sync;
        ModificatorsLogic mods = _c.modificators;
        if (powers.isCrouching)
            Raise(
                ref powers.crouchPower,
                ref powers.runPower,
                ref powers.stayPower,
                (weapon.OrNull()?.CrouchSettingsEnableTime ?? 1) * mods.CrouchSettingsEnableTimeMult
            );
        else if (MathF.Abs(_c.input.input.speed) <= 0.01f && MathF.Abs(_c.input.input.strafe) <= 0.01f)
            Raise(
                ref powers.stayPower,
                ref powers.runPower,
                ref powers.crouchPower,
                (weapon.OrNull()?.StaySettingsEnableTime ?? 1) * mods.StaySettingsEnableTimeMult
            );
        else
            Raise(
                ref powers.runPower,
                ref powers.stayPower,
                ref powers.crouchPower,
                (weapon.OrNull()?.RunSettingsEnableTime ?? 1) * mods.RunSettingsEnableTimeMult
            );

        void Raise(ref float power, ref float a, ref float b, float seconds)
        {
            float step = MathF.Min(Clock.Step / seconds, 1 - power);
            float others = a + b;
            if (others > 0.01f)
            {
                a -= step * Math.Clamp(a / others, 0, 1);
                b -= step * Math.Clamp(b / others, 0, 1);
            }
            power += step;
        }
    }
}
