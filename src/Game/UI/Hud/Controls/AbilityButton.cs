/*
 * Turns the synchronized state of the assigned ability into charges, a radial cooldown, colours
 * and a sound. The Ability property has to be set before UpdateState, which ActionButtonsComponent
 * does on each update. UpdateState works out whether the ability is hidden, disabled or cooling
 * down, and applies that through the base class. The last shown counts are remembered, so texts
 * are rewritten only when they change.
 */
namespace Game.UI;

/// <summary>Activates an ability, and shows its cooldown and remaining charges.</summary>
public class AbilityButton : ActionButton
{
    /// <summary>
    /// Texts for 0 to 9, built on first use and shared by all ability buttons, so that common
    /// counts need no new string.
    /// </summary>
    private static string[]? _numbers;

    /// <summary>Remaining charges of an ability that has several.</summary>
    [Authored]
    private Text? _stackCount;

    /// <summary>Progress of the next charge.</summary>
    [Authored]
    private Image? _cooldownImage;

    [Authored]
    private Image? _cooldownImageBackground;

    [Authored]
    private Text? _leftedMinesCounterLabel;

    [Authored]
    private SceneObject? _leftedMinesCounterRoot;

    /// <summary>Played when the ability is ready again.</summary>
    [Authored]
    private AudioClipPlayer? _readyAudioPlayer;

    /// <summary>
    /// The ability that was unavailable at the last update while the button was enabled. Keeping
    /// the ability and not a flag prevents the sound when a hero change brings in another ability
    /// that is ready.
    /// </summary>
    private AbstractAbility? _waitingFor;
    /// <summary>
    /// Starts at -1 so that a first count of 0 still differs and is written.
    /// </summary>
    private int _shownCount = -1;
    private (int Left, int Most) _shownMines;

    /// <summary>Changes with the hero.</summary>
    public AbstractAbility? Ability { get; set; }

    public override void OnBattleLeft() => Ability = _waitingFor = null;

    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        // Everything below reads the ability, so an empty button is hidden at once and left.
        if (!Ability.Exists())
        {
            SetActive(false, true);
            return;
        }
        ref AbstractAbility.SyncData state = ref Ability.syncData;
        bool isMulti = Ability.StackCount > 1;
        ShowCharges(isMulti, state.currentCount);
        bool hide = _shouldHide,
            disable = false,
            hasCooldown = false;
        if (target.CurrentControllable.Exists())
        {
            hide = true;
            _background.FillAmount = 0;
        }
        else if (state.hasCooldown || !isMulti && state.hasStackCooldown)
        {
            // A progress of 1 stands for a cooldown that isn't running. The smaller value wins, so
            // the ring shows the one with more left: 0.75 and 0.5 give 0.5.
            float own = state.hasCooldown ? Ability.CurrentCooldown : 1;
            float refill = !isMulti && state.hasStackCooldown ? Ability.CurrentStackCooldown : 1;
            ShowProgress(MathF.Min(own, refill));
            disable = true;
            // With several charges and none left this is false, and UpdateColor dims the
            // background as well as the icon.
            hasCooldown = !isMulti || state.currentCount != 0;
        }
        else
        {
            _background.FillAmount = 0;
            disable = state.currentCount == 0;
        }
        if (isMulti && _cooldownImage.Exists())
            _cooldownImage.FillAmount = state.hasStackCooldown ? 1 - Ability.CurrentStackCooldown : 0;
        ShowMines();
        _icon.Sprite = Ability.GetActionButtonIcon();
        SetActive(!hide);
        // Leaves _waitingFor as it is, so an ability that gets ready while hidden is announced
        // when the button is enabled again.
        if (!Enabled)
            return;
        UpdateColor(disable, hasCooldown);
        if (!disable && _waitingFor == Ability)
            _readyAudioPlayer.OrNull()?.Play();
        _waitingFor = disable ? Ability : null;
    }

    private void ShowCharges(bool isMulti, int count)
    {
        Switch(_cooldownImage, isMulti);
        Switch(_cooldownImageBackground, isMulti);
        Switch(_stackCount, isMulti);
        if (!isMulti || !_stackCount.Exists() || count == _shownCount)
            return;
        _shownCount = count;
        _numbers ??= [.. Enumerable.Range(0, 10).Select(n => n.ToString())];
        // Counts outside 0 to 9 are formatted on the spot instead of indexing past the table.
        _stackCount.Value = count >= 0 && count < _numbers.Length ? _numbers[count] : count.ToString();

        static void Switch(Graphic? graphic, bool on)
        {
            if (graphic.Exists())
                graphic.IsEnabled = on;
        }
    }

    /// <summary>Shows how many mines can still be placed, and the maximum.</summary>
    private void ShowMines()
    {
        if (!_leftedMinesCounterRoot.Exists() || !_leftedMinesCounterLabel.Exists())
            return;
        MineAbility? mines = Ability as MineAbility;
        bool isShown = mines is { MaxMissilesCount: > 1 };
        _leftedMinesCounterRoot.IsActive = isShown;
        if (!isShown || _shownMines == (mines!.UnplantedMissilesCount, mines.MaxMissilesCount))
            return;
        _shownMines = (mines.UnplantedMissilesCount, mines.MaxMissilesCount);
        _leftedMinesCounterLabel.Value = $"{_shownMines.Left}/{_shownMines.Most}";
    }
}
