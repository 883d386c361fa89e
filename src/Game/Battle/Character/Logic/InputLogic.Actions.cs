namespace Game.CharacterLogic;

// Carries out the player's actions, such as reloading and using abilities.
public sealed partial class InputLogic
{
    /// <summary>
    /// Raised when an action makes a character visible who uses <see cref="InvisibilityAbilityLite"/>.
    /// </summary>
    public event Action? makeInputAction;

    private int _lastActionInputSequenceTiming;

    private bool IsInvisibilityLiteActive =>
        DoesCharacterHasActiveAbilityOfType(typeof(InvisibilityAbilityLite));

    private bool IsDashing => _c.dash.Exists() && _c.dash.IsActive;

    private bool IsChangingWeapon => _c.Animator.GetBool(_c.animatorLogic.isChangingWeaponParam.Id);

    /// <summary>Whether the current animation allows using and changing weapons.</summary>
    private static bool CanHandleWeapons(Character character) =>
        character.Animator.GetBool(character.animatorLogic.canChangeWeaponParam.Id)
        && character.Animator.GetBool(character.animatorLogic.canUseWeaponParam.Id);

    /// <summary>
    /// Carries out the requested actions, or those of the recorded input sequence whose time has come.
    /// </summary>
    public void ApplyActionInput(PlayerActionInput record)
    {
        if (!IsPlayingSequence)
        {
            if (_c.IsDead)
                return;
            if (IsInvisibilityLiteActive)
                ApplyAbilityInput(record);
            else
            {
                Sequence?.Add(record);
                ApplyActions(record);
            }
            return;
        }
        bool isFirst = true;
        while (!_c.IsDead && Sequence!.GetActionInput(ref _lastActionInputSequenceTiming, out record))
        {
            if (!IsInvisibilityLiteActive)
                ApplyActions(record);
            else
            {
                if (!isFirst)
                    makeInputAction?.Invoke();
                ApplyAbilityInput(record);
            }
            isFirst = false;
        }
    }

    private void ApplyActions(in PlayerActionInput a)
    {
        if (a.reloadWeapon && !_c.IsUsingAbility)
            _c.reload.StartReload(true);
        if (a.switchWeapon && !_c.IsUsingAbility)
            SwitchWeapon();
        if (a.firstAbilityButton)
            TryUseAbility(_c.firstAbility.OrNull()?.Ability, _c.secondAbility.OrNull()?.Ability);
        if (a.secondAbilityButton)
            TryUseAbility(_c.secondAbility.OrNull()?.Ability, _c.firstAbility.OrNull()?.Ability);
        if (_c.IsInsideVehicle())
            _c.CurrentControllable?.ApplyActionInput(a);
        if (a.contextButton && CanEnter())
            _c.controllable.EnterControllable();
        if (a.abilitySuperShotButton && !UseSuperShot(_c.firstAbility))
            UseSuperShot(_c.secondAbility);
        if (a.extraContextButton && CanEnter() && _c.controllable.sync.altEntrances)
            _c.controllable.EnterAlternativeControllable();
        if (a.actionButton)
            ChangeSeats();
        if (a.crouchButton)
            Crouch();
        if (a.dashButton && CanDash() && (!_c.IsUsingAbility || HasWeaponDamage()))
            Dash();
    }

    /// <summary>
    /// The actions during <see cref="InvisibilityAbilityLite"/>: some conditions don't apply, and some actions make the
    /// character visible.
    /// </summary>
    private void ApplyAbilityInput(in PlayerActionInput a)
    {
        if (a.crouchButton)
            Crouch();
        if (a.switchWeapon)
            SwitchWeapon();
        if (a.firstAbilityButton)
            UseUnlessActive(_c.firstAbility, _c.secondAbility);
        if (a.secondAbilityButton)
            UseUnlessActive(_c.secondAbility, _c.firstAbility);
        if (a.dashButton && CanDash())
        {
            makeInputAction?.Invoke();
            Dash();
        }
        if (a.reloadWeapon)
            _c.reload.StartReload(true);
        if (a.contextButton)
            _c.controllable.EnterControllable();
        if (_c.IsInsideVehicle())
            _c.CurrentControllable?.ApplyActionInput(a);
        if (a.extraContextButton)
            _c.controllable.EnterAlternativeControllable();
        if (a.actionButton && _c.CurrentControllable != null)
        {
            makeInputAction?.Invoke();
            ChangeSeats();
        }

        void UseUnlessActive(AbilityLogic slot, AbilityLogic other)
        {
            if (!slot.Exists() || slot.IsActive)
                return;
            TryUseAbility(slot.Ability, other.OrNull()?.Ability);
            if (slot.IsActive)
                makeInputAction?.Invoke();
        }
    }

    private void SwitchWeapon()
    {
        if (_c.CurrentControllable != null || !CanHandleWeapons(_c))
            return;
        _c.weapon.ShouldChangeWeapon = true;
        LogAction(PlayerActionInputType.Switch);
    }

    private bool CanEnter() =>
        _c.controllable.Exists()
        && _c.CurrentControllable == null
        && !IsDashing
        && !_c.IsUsingAbility
        && !_c.weapon.MustUseWeapon.Exists()
        && !IsChangingWeapon;

    private bool UseSuperShot(AbilityLogic slot)
    {
        AbstractAbility? ability = slot.OrNull()?.Ability.OrNull();
        if (ability is not { ShouldShowSuperShotButton: true, IsSuperShotButtonDisabled: false })
            return false;
        ability.UseSuperShot(_c);
        return true;
    }

    private void ChangeSeats()
    {
        if (_c.IsInsideVehicle() && _c.CurrentControllable?.SwitchableEntrance.OrNull() is { } entrance)
            _c.controllable.UseControllableEntrance(entrance);
    }

    private void Crouch()
    {
        if (_c.CurrentControllable != null)
            return;
        _c.movement.sync.isCrouching = !_c.movement.sync.isCrouching;
        LogAction(PlayerActionInputType.Crouch);
    }

    private bool CanDash() =>
        _c.CurrentControllable == null
        && _c.dash.Exists()
        && _c.dash.Ability.Exists()
        && _c.dash.Ability.CanUse(_c)
        && !_c.Health.IsImmune()
        && !_c.Animator.GetBool(_c.animatorLogic.isFallingParam.Id)
        && !_c.weapon.MustUseWeapon.Exists()
        && !IsChangingWeapon;

    private void Dash()
    {
        _c.reload.FinishReload();
        _c.dash.Use();
    }

    private bool HasWeaponDamage() => DoesCharacterHasActiveAbilityOfType(typeof(WeaponDamageAbility));

    /// <summary>Uses an ability if that is possible now.</summary>
    public void TryUseAbility(AbstractAbility? ability, AbstractAbility? other)
    {
        if (ability.Exists() && IsInputCanUseAbility(_c, ability, other))
            TryUseAbilityForTwoAbilites(ability);
    }

    private void TryUseAbilityForTwoAbilites(AbstractAbility ability)
    {
        _c.reload.FinishReload();
        ability.Use(_c, 1);
        LogAction(PlayerActionInputType.Action);
    }

    /// <summary>Whether the player can use an ability now.</summary>
    public static bool IsInputCanUseAbility(
        Character character,
        AbstractAbility? ability,
        AbstractAbility? other
    )
    {
        ref BattleLogic.SyncDataBasic basic = ref character.battleLogic.sync;
        return ability.Exists()
            && (!basic.disableAbilitiesAndWeapons || ability.Id.value == basic.enableAbilityInDisabledMode)
            && !character.Health.IsImmune()
            && !character.weapon.MustUseWeapon.Exists()
            && !(character.dash.Exists() && character.dash.IsActive)
            && CanHandleWeapons(character)
            && ability.CanUse(character)
            && other is not { syncData.isActive: true };
    }

    /// <summary>Whether an ability of exactly this type is active, not of a subclass.</summary>
    public bool DoesCharacterHasActiveAbilityOfType(Type type)
    {
        return Has(_c.firstAbility) || Has(_c.secondAbility);

        bool Has(AbilityLogic? slot) => slot.Exists() && slot.IsActive && slot.Ability!.GetType() == type;
    }

    private void LogAction(PlayerActionInputType type) =>
        BattleManager.Instance.History.LogGameAction(_c, _c.Player, type, _c.ControllableType);
}
