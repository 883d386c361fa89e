/*
 * Refreshes the followed character's health and weapon display on each update. UpdateComponent
 * first decides whether anything is visible and stops there if not. Otherwise ShowHealth and
 * ShowTank fill the bars, and ShowTank's result decides whether the weapon slots give way to the
 * health of what the character is controlling. For each slot UpdateWeapon handles rounds and bar,
 * and UpdateWeaponHUDElement icon and border. ShowAbilityInstead has to come last because it
 * replaces an icon set just before.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Shows health and both weapons with their ammunition.</summary>
public sealed class WeaponHUD : GameScreenComponent
{
    public sealed class WeaponHUDElement
    {
        public SceneObject root = null!;
        public Image selectionImageBorder = null!;
        public Image imageWhite = null!;
        public Image progressBarFillImage = null!;
        public Image infinityAmmoImage = null!;
        public Text ammo = null!;

        /// <summary>
        /// Round count last written. The initial value differs from any real count, including -1,
        /// so the first update writes the text.
        /// </summary>
        internal int shownRounds = int.MinValue;

        // Animation of the bar from one value to the next.
        internal float timer,
            start,
            end;
    }

    [Authored]
    private FadeGroup? _fadeGroup;

    [Authored]
    private WeaponHUDElement _primaryWeapon = new();

    [Authored]
    private WeaponHUDElement _secondaryWeapon = new();

    [Authored]
    private SceneObject _healthRoot = null!;

    [Authored]
    private Image _healthImage = null!;

    /// <summary>Colour of the health bar by remaining health.</summary>
    [Authored]
    private Gradient _healthColors = new();

    [Authored]
    private Text _healthValue = null!;

    [Authored]
    private SceneObject _weaponRoot = null!;

    [Authored]
    private Image _tankHealthIcon = null!;

    [Authored]
    private Image _tankHealthImage = null!;

    [Authored]
    private SceneObject _tankHealthRoot = null!;

    [Authored]
    private float _valueChangeTime = 0.15f;

    [Authored]
    private Curve _valueChangeCurve = new();

    [Authored]
    private Image? _ammoImage;

    [Authored]
    private Text? _lowAmmoLabel;

    /// <summary>Border styles for a holstered and a drawn weapon.</summary>
    [Authored]
    private string[] _borderSprites = ["", ""];

    /// <summary>
    /// Last pair written to the label; the initial one makes the first call write it.
    /// </summary>
    private (int Value, int Max) _shownHealth = (-1, -1);

    public override void OnScreenEnable(Character? target)
    {
        _primaryWeapon.timer = _secondaryWeapon.timer = 0;
        _secondaryWeapon.root.IsActive = SwitchWeaponButton.IsLevelReached;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        if (_lowAmmoLabel.Exists())
            _lowAmmoLabel.Object.IsActive = false;
        bool isShown =
            UIManager.Instance.ShouldBeVisible(HudElement.BottomHud)
            && !ClientManager.Instance.IsSelectingPreset
            && (BattleManager.Instance.IsLocalPlayerAlive || LocalSettings.Instance.IsSpectator)
            && target.Exists();
        _fadeGroup.OrNull()?.SetActive(isShown, true);
        _healthRoot.IsActive = isShown;
        if (!isShown)
        {
            // ShowTank isn't reached when hidden, so its part has to be switched off here.
            _tankHealthRoot.IsActive = false;
            return;
        }
        // The target can't be missing here, because isShown includes that check.
        ShowHealth(target!.Health);
        WeaponLogic weapons = target.weapon;
        // Null if the character controls nothing or the controlled object has no health; the
        // weapons then stay visible.
        bool isInTank = ShowTank(target.CurrentControllable?.Health.OrNull());
        bool hasSecond = weapons.SecondaryWeapon.Exists() && SwitchWeaponButton.IsLevelReached;
        _weaponRoot.IsActive = _primaryWeapon.root.IsActive = !isInTank;
        _secondaryWeapon.root.IsActive = !isInTank && hasSecond;

        AbstractWeapon? active = weapons.ActiveWeapon.OrNull();
        UpdateWeapon(_primaryWeapon, weapons.PrimaryWeapon.OrNull());
        UpdateWeapon(_secondaryWeapon, weapons.SecondaryWeapon.OrNull());
        if (_ammoImage.Exists())
        {
            // There is no ammunition icon for a melee weapon or empty hands.
            _ammoImage.Object.IsActive = active != null && !IsMelee(active);
            if (active != null)
                _ammoImage.Sprite = UIConfig.Instance.GetWeaponHUDImages(active.Class)?.ammoSprite;
        }
        // If the primary weapon isn't the active one, the second slot gets the border of a drawn
        // weapon.
        bool isPrimary = active == weapons.PrimaryWeapon;
        UpdateWeaponHUDElement(_primaryWeapon, weapons.PrimaryWeapon, isPrimary);
        UpdateWeaponHUDElement(_secondaryWeapon, weapons.SecondaryWeapon, !isPrimary);
        ShowAbilityInstead(target);
    }

    private void ShowHealth(Health health)
    {
        (int value, int max) = (health.GetValue(), health.GetMaxValue());
        // The lower limit of 1 avoids a division by zero when the maximum is 0.
        _healthImage.FillAmount = value / (float)Math.Max(1, max);
        _healthImage.Color = _healthColors.Evaluate(_healthImage.FillAmount);
        if ((value, max) == _shownHealth)
            return;
        _shownHealth = (value, max);
        _healthValue.Value = $"{value} / {max}";
    }

    private bool ShowTank(Health? health)
    {
        _tankHealthRoot.IsActive = health != null;
        if (health == null)
            return false;
        // Without an icon of its own, the previous one stays.
        if (health.HealthIcon.Exists())
            _tankHealthIcon.Sprite = health.HealthIcon;
        _tankHealthImage.FillAmount = health.GetValue() / (float)Math.Max(1, health.GetMaxValue());
        return true;
    }

    private void UpdateWeapon(WeaponHUDElement slot, AbstractWeapon? weapon)
    {
        if (weapon == null)
            return;
        // This is the number of rounds left, while the weapon's ClipCapacity is the full clip. A
        // value of -1 stands for no limit: the text is empty and the infinity sign appears, except
        // for melee weapons.
        int rounds = weapon.syncData.clipCapacity;
        if (rounds != slot.shownRounds)
        {
            slot.shownRounds = rounds;
            slot.ammo.Value = rounds == -1 ? "" : rounds.ToString();
        }
        slot.infinityAmmoImage.Object.IsActive = rounds == -1 && !IsMelee(weapon);
        // 15 rounds of 30 give 0.5. A weapon without a clip counts as full.
        float ratio = weapon.ClipCapacity > 0 ? rounds / (float)weapon.ClipCapacity : 1;
        // A full bar appears at once, because start and end are equal. Any other new ratio starts
        // a transition from the previous end: after a shot at 15 of 30 the bar moves from 0.5 to
        // about 0.47.
        if (ratio == 1)
            slot.start = slot.end = 1;
        else if (ratio != slot.end)
            (slot.timer, slot.start, slot.end) = (0, slot.end, ratio);
        // The timer runs on after the transition, so the curve has to keep its final value for
        // inputs above 1.
        slot.timer += Clock.Delta;
        slot.progressBarFillImage.FillAmount = Ease.Lerp(
            slot.start,
            slot.end,
            _valueChangeCurve.Evaluate(slot.timer / _valueChangeTime)
        );
    }

    private static bool IsMelee(AbstractWeapon weapon) => weapon.Class == UIConfig.Instance.MeleeClass;

    private void UpdateWeaponHUDElement(WeaponHUDElement slot, AbstractWeapon? weapon, bool isInHand)
    {
        // A missing weapon or one without images gives null, which clears the slot's icon.
        Sprite? icon = weapon.Exists()
            ? UIConfig.Instance.GetWeaponHUDImages(weapon.Class)?.weaponSprite
            : null;
        slot.imageWhite.Sprite = icon;
        // The array needs at least two entries.
        string border = _borderSprites[isInHand ? 1 : 0];
        if (slot.selectionImageBorder.Style != border)
            slot.selectionImageBorder.Style = border;
    }

    /// <summary>Some heroes have an ability instead of a second weapon.</summary>
    private void ShowAbilityInstead(Character target)
    {
        // Without hero data the weapon's icon stays.
        if (target.GetHeroData() is not { } hero)
            return;
        if (hero.useFirstAbilityInsteadSecondaryWeapon && target.firstAbility.OrNull()?.Ability is { } first)
            _secondaryWeapon.imageWhite.Sprite = first.GetActionButtonIcon();
        // Checked after the first ability, so its icon wins if both apply.
        if (
            hero.useSecondaryAbilityInsteadSecondaryWeapon
            && target.secondAbility.OrNull()?.Ability is { } second
        )
            _secondaryWeapon.imageWhite.Sprite = second.GetActionButtonIcon();
    }
}
