/*
 * Gathers the buttons that exist into one list and forwards screen and battle events to them. Init
 * fills the list and initializes its buttons, so it has to run before those events can reach them.
 * UpdateComponent hides everything if the target can't act; otherwise it assigns abilities and
 * hide flags first, because each button's UpdateState reads them. OnGameStart works on the fields
 * and not on the list, so the layout can be applied before Init.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Updates all action buttons of the HUD.</summary>
public sealed class ActionButtonsComponent : GameScreenComponent
{
    /// <summary>
    /// Takes the place of _firstAbilityButton for a hero with one ability. Both are placed from the
    /// same layout entry, and AssignAbilities gives an ability to at most one of them.
    /// </summary>
    [Authored]
    private AbilityButton? _singleAbilityButton;

    [Authored]
    private AbilityButton? _firstAbilityButton;

    [Authored]
    private AbilityButton? _secondAbilityButton;

    [Authored]
    private ContextButton? _contextButton;

    [Authored]
    private ContextButton? _extraContextButton;

    [Authored]
    private AbilitySuperShotButton? _abilitySuperShotButton;

    [Authored]
    private WeaponAbilityButton? _weaponAbilityButton;

    [Authored]
    private CrouchButton? _crouchButton;

    [Authored]
    private DashButton? _dashButton;

    [Authored]
    private SwitchWeaponButton? _switchButton;

    [Authored]
    private ReloadButton? _reloadButton;

    [Authored]
    private ControllableAbilityButton? _controllableAbilityButton;

    [Authored]
    private ControllableSteerButton? _controllableSteerButtonLeft;

    [Authored]
    private ControllableSteerButton? _controllableSteerButtonRight;

    [Authored]
    private ContextButton? _controllableExitButton;

    [Authored]
    private ActionButton? _switchSeatsButton;

    // Only moved by the player's HUD layout.
    [Authored]
    private UiRect? _emojiButton;

    [Authored]
    private UiRect? _movementJoystick;

    /// <summary>
    /// Holds existing buttons only, in the order in which they are updated.
    /// </summary>
    private readonly List<ActionButton> _buttons = [];

    /// <summary>
    /// These properties return null for a control that this HUD doesn't have, so callers have to
    /// check.
    /// </summary>
    public AbilityButton? SingleAbilityButton => _singleAbilityButton;
    public AbilityButton? FirstAbilityButton => _firstAbilityButton;
    public AbilityButton? SecondAbilityButton => _secondAbilityButton;
    public ContextButton? ContextButton => _contextButton;
    public ContextButton? ExtraContextButton => _extraContextButton;
    public AbilitySuperShotButton? AbilitySuperShotButton => _abilitySuperShotButton;
    public WeaponAbilityButton? WeaponAbilityButton => _weaponAbilityButton;
    public CrouchButton? CrouchButton => _crouchButton;
    public DashButton? DashButton => _dashButton;
    public SwitchWeaponButton? SwitchWeaponButton => _switchButton;
    public ReloadButton? ReloadButton => _reloadButton;
    public ControllableAbilityButton? ControllableAbilityButton => _controllableAbilityButton;
    public ControllableSteerButton? ControllableSteerButtonLeft => _controllableSteerButtonLeft;
    public ControllableSteerButton? ControllableSteerButtonRight => _controllableSteerButtonRight;
    public ContextButton? ControllableExitButton => _controllableExitButton;
    public ActionButton? SwitchSeatsButton => _switchSeatsButton;
    public UiRect? EmojiButton => _emojiButton;
    public UiRect? MovementJoystick => _movementJoystick;
    /// <summary>
    /// Hands out the list itself, so a change made by a caller changes which buttons are updated.
    /// </summary>
    public List<ActionButton> Buttons => _buttons;

    public override void Init()
    {
        Add(_singleAbilityButton);
        Add(_firstAbilityButton);
        Add(_secondAbilityButton);
        Add(_contextButton);
        Add(_extraContextButton);
        Add(_abilitySuperShotButton);
        Add(_crouchButton);
        Add(_dashButton);
        Add(_switchButton);
        Add(_reloadButton);
        Add(_controllableAbilityButton);
        Add(_controllableSteerButtonLeft);
        Add(_controllableSteerButtonRight);
        Add(_controllableExitButton);
        Add(_switchSeatsButton);
        Add(_weaponAbilityButton);
        // Reaches only the buttons added so far. A button passed to Add afterwards has to be
        // initialized by its caller.
        foreach (ActionButton button in _buttons)
            button.Init();
    }

    /// <summary>
    /// Leaves out missing buttons, so the loops over the list need no checks. It doesn't look for
    /// duplicates: a button added twice would be updated twice per frame.
    /// </summary>
    public void Add(ActionButton? button)
    {
        if (button.Exists())
            _buttons.Add(button);
    }

    public override void OnScreenEnable(Character? target)
    {
        foreach (ActionButton button in _buttons)
            button.OnScreenEnable();
    }

    public override void OnScreenDisable()
    {
        foreach (ActionButton button in _buttons)
            button.OnScreenDisable();
    }

    public override void OnGameOver()
    {
        foreach (ActionButton button in _buttons)
            button.OnGameOver();
    }

    public override void OnBattleLeft()
    {
        foreach (ActionButton button in _buttons)
            button.OnBattleLeft();
    }

    /// <summary>Applies the player's HUD layout.</summary>
    public override void OnGameStart()
    {
        // RectOf asks the scene object for its rectangle, because ActionButton.RectTransform stays
        // null until that button's Init has run.
        LocalSettings.UILayoutData layout = LocalSettings.Instance.UiLayoutData;
        Place(RectOf(_firstAbilityButton), layout.abilitiesButton);
        Place(RectOf(_singleAbilityButton), layout.abilitiesButton);
        Place(RectOf(_secondAbilityButton), layout.secondAbilitiesButton);
        Place(RectOf(_contextButton), layout.contextButtonPosition);
        Place(RectOf(_extraContextButton), layout.extraContextButtonPosition);
        Place(RectOf(_crouchButton), layout.crounchButtonPosition);
        Place(RectOf(_dashButton), layout.dashButtonPosition);
        Place(RectOf(_switchButton), layout.switchWeaponButtonPosition);
        Place(RectOf(_reloadButton), layout.reloadButtonPosition);
        Place(_emojiButton, layout.emojiButtonPosition);
        // Place returns true only for a rectangle that exists and was moved. The joystick must
        // then settle at its new base; one left where it was needs no reset.
        if (Place(_movementJoystick, layout.joystickPosition))
            _movementJoystick!.Object.GetAbove<ScreenJoystick>()!.RestAtBase();

        // The first battle starts before the buttons are initialized.
        static UiRect? RectOf(ActionButton? button) => button.OrNull()?.Object.Get<UiRect>();

        // A size of 0 means that the player never moved the control.
        static bool Place(UiRect? rect, Vector3 place)
        {
            // X and Y carry the position and Z the size. A control that is skipped keeps the place
            // it was authored with.
            if (!rect.Exists() || place.Z <= 0)
                return false;
            UI2.HUDScreen.SetPositionAndSize(rect, place);
            return true;
        }
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        // Buttons are hidden without a transition, and UpdateState isn't called, so abilities and
        // flags keep their last values until the target can act again.
        if (!CanAct(target))
        {
            foreach (ActionButton button in _buttons)
                button.SetActive(false, true);
            return;
        }
        AssignAbilities(target!);
        // True if the weapon ability button stands in for that ability, whose own button would
        // then be a duplicate.
        bool first = _weaponAbilityButton.OrNull() is { CallsFirstAbility: true };
        bool second = _weaponAbilityButton.OrNull() is { CallsSecondAbility: true };
        // The switch button and the weapon ability button get opposite flags, so at least one of
        // them is always held hidden. If the weapon button calls the first ability, the switch,
        // first and single buttons are hidden, while the second stays available.
        _switchButton.OrNull()?.SetExternalHideFlag(first || second);
        _weaponAbilityButton.OrNull()?.SetExternalHideFlag(!first && !second);
        _firstAbilityButton.OrNull()?.SetExternalHideFlag(first);
        // Flagged together with the first button, since either of them may be showing the first
        // ability.
        _singleAbilityButton.OrNull()?.SetExternalHideFlag(first);
        _secondAbilityButton.OrNull()?.SetExternalHideFlag(second);
        // Has to come after the flags: setting one hides nothing by itself, it only takes effect
        // at the next SetActive call inside UpdateState.
        foreach (ActionButton button in _buttons)
            button.UpdateState(target!, immediately);
    }

    /// <summary>
    /// Needs a started game and a living target that is the local character, unless the player is a
    /// spectator. A target that has a controllable but isn't inside the vehicle doesn't count as
    /// able to act.
    /// </summary>
    private static bool CanAct(Character? target) =>
        BattleManager.Instance.IsGameStarted
        && target.Exists()
        && !target.IsDead
        && (target == BattleManager.Instance.LocalCharacter || LocalSettings.Instance.IsSpectator)
        && (!target.CurrentControllable.Exists() || target.IsInsideVehicle());

    /// <summary>Assigns abilities to buttons. A hero with a single ability has one large button.</summary>
    private void AssignAbilities(Character target)
    {
        AbstractAbility? first = target.firstAbility.OrNull()?.Ability.OrNull();
        AbstractAbility? second = target.secondAbility.OrNull()?.Ability.OrNull();
        // The second slot has to exist and be empty. Then the single button gets the first ability
        // and the other two get null; with two abilities the single button gets null instead.
        bool isSingle = target.secondAbility.Exists() && second == null;
        Assign(_singleAbilityButton, isSingle ? first : null);
        Assign(_firstAbilityButton, isSingle ? null : first);
        Assign(_secondAbilityButton, second);

        static void Assign(AbilityButton? button, AbstractAbility? ability)
        {
            // Null is assigned as well, which clears the previous hero's ability and makes
            // AbilityButton hide itself.
            if (button.Exists())
                button.Ability = ability;
        }
    }
}
