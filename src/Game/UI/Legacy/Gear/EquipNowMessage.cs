/*
 * Offers new equipment and hero upgrades through one dialog. TryToShow stores the request in
 * _data, resets the views and lets one of the Prepare methods check the item and fill the views; a
 * null header from it means that no dialog opens. Otherwise ShowAfter waits a moment and opens the
 * dialog. _showing is set from the start of that wait until OnHideRoutineFinish and turns other
 * offers away meanwhile. A weapon that has suitable presets skips the dialog and may be equipped
 * at once.
 */
namespace Game.UI;

/// <summary>
/// Equips a new item in the player's presets, or shows it next to the active preset and asks first. Also offers to
/// upgrade a hero as far as its shards allow.
/// </summary>
public sealed partial class EquipNowMessage : GrowingPopup
{
    public enum EquipmentType
    {
        Hero,
        PrimaryWeapon,
        SecondaryWeapon,
        Ability,
        /// <summary>
        /// Not a new item but an offer to upgrade heroId. TryToShow lets it pass even when
        /// _shouldShowMessage is false.
        /// </summary>
        AutoUpgradeHero,
    }

    /// <summary>
    /// Each Prepare method reads the one id that fits equipmentType, for example weaponId for both
    /// kinds of weapon.
    /// </summary>
    public record struct EquipData
    {
        public EquipmentType equipmentType;
        public HeroId heroId;
        public WeaponId weaponId;
        public AbilityId abilityId;
    }

    /// <summary>The image for one kind of item.</summary>
    private sealed class EquipmentView
    {
        public SceneObject root = null!;
        public Picture rawImage = null!;
        public Graphic[] graphics = [];

        /// <summary>
        /// Created on first use, because rawImage is not yet set while the view is being
        /// constructed.
        /// </summary>
        private ModelThumbnail? _lent;
        public ModelThumbnail Lent => _lent ??= new(rawImage);

        public void SetColor(Color color)
        {
            foreach (Graphic graphic in graphics)
                graphic.Color = color;
        }
    }

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private Button _buttonConfirm = null!;

    [Authored]
    private LocalizationText _buttonConfirmLabel = null!;

    [Authored]
    private Button _buttonGoToLoadout = null!;

    [Authored]
    private LoadoutPreset _preset = null!;

    [Authored]
    private EquipmentView _weaponView = new();

    [Authored]
    private EquipmentView _heroView = new();

    [Authored]
    private EquipmentView _abilityView = new();

    [Authored]
    private EquipmentView _upgradedHeroView = new();

    [Authored]
    private Text _header = null!;

    /// <summary>The arrow from the item to the preset.</summary>
    [Authored]
    private UiRect _arrrowRect = null!;

    [Authored]
    private Text _heroLevelLabel = null!;

    [Authored]
    private Text _upgradedHeroLevelLabel = null!;

    [Authored]
    private float _minShowDelay = 0.2f;

    [Authored]
    private float _showDelay = 0.7f;

    /// <summary>Heroes and abilities are narrower than weapons, so the arrow and the preset move closer.</summary>
    [Authored]
    private float _heroViewPresetOffset = 100;

    /// <summary>Item to show in <see cref="TestShow"/>.</summary>
    [Authored]
    private EquipData _testData;

    private EquipData _data;
    /// <summary>
    /// Recomputed on each account change, so unlocking a hero with two abilities stops the item
    /// offers without a restart.
    /// </summary>
    private bool _shouldShowMessage;
    private bool _showing;

    /// <summary>The next hero is to be offered as soon as the dialog has closed.</summary>
    private bool _offersNext;
    /// <summary>
    /// The preset and arrow positions as laid out. PlacePreset measures from them, so they must be
    /// read before it first moves anything.
    /// </summary>
    private Vector2 _initialPresetPos;
    private Vector2 _initialArrowPos;

    private EquipmentView[] Views => [_weaponView, _heroView, _abilityView, _upgradedHeroView];

    protected override void OnWake()
    {
        _buttonConfirm.Clicked.Add(OnOkButtonClick);
        _buttonGoToLoadout.Clicked.Add(OnLoadoutButtonClick);
        _initialPresetPos = _preset.RectTransform.AnchoredPosition;
        _initialArrowPos = _arrrowRect.AnchoredPosition;
        Account.OnChanged += CheckForAdvancedHeroes;
        CheckForAdvancedHeroes();
    }

    /// <summary>
    /// Account.OnChanged is static and would keep calling this dialog after its destruction if the
    /// handler stayed subscribed.
    /// </summary>
    protected override void OnDestroyed()
    {
        Account.OnChanged -= CheckForAdvancedHeroes;
        ReleaseRenderTexture();
    }

    /// <summary>Disables the dialog for players who own a hero with two abilities.</summary>
    public void CheckForAdvancedHeroes() =>
        _shouldShowMessage = !GameConfig.Instance.heroes.Any(hero =>
            GameDataConfig.Instance.GetHero(hero.id)
                is { abilityType: not HeroData.AbilityType.SingleAbility }
            && Account.Instance.IsHeroUnlocked(hero.id)
        );

    public void TestShow()
    {
        CheckForAdvancedHeroes();
        TryToShow(_testData, false);
    }

    public void TestHide() => Hide(false);

    /// <param name="noDelay">Shortens the delay before the dialog appears.</param>
    public void TryToShow(EquipData equipData, bool noDelay)
    {
        // An offer that arrives while another is pending or visible is dropped, not queued. The &&
        // binds tighter than the ||, so a hero upgrade is still refused while _showing is set.
        if (_showing || !_shouldShowMessage && equipData.equipmentType != EquipmentType.AutoUpgradeHero)
            return;
        _data = equipData;
        // Must come before the Prepare methods, which switch on just the parts they need and rely
        // on the rest being off.
        ResetViews();
        string? header = equipData.equipmentType switch
        {
            EquipmentType.PrimaryWeapon or EquipmentType.SecondaryWeapon => PrepareWeapon(),
            EquipmentType.Ability => PrepareAbility(),
            EquipmentType.Hero => PrepareHero(),
            _ => PrepareUpgrade(),
        };
        if (header == null)
            return;
        int preset = Account.Instance.ActivePreset;
        // An upgrade brings its complete header. For an item the Prepare method returns just the
        // name, which is put into a sentence together with the full name of the active preset.
        _header.Value =
            equipData.equipmentType == EquipmentType.AutoUpgradeHero
                ? header
                : TextsManager.GetTextFormat(
                    "equip_now_message_header",
                    header,
                    TextsManager.GetText($"loadout_preset_fullname_{preset}"),
                    UIConfig.Instance.GoldColorHex
                );
        _preset.Init(preset, false);
        _preset.UpdateInfo(false);
        // Earlier tasks are stopped first, so that a show still waiting does not run beside the
        // new one.
        StopTasks();
        Run(ShowAfter(noDelay ? _minShowDelay : _showDelay));
    }

    private void ResetViews()
    {
        foreach (EquipmentView view in Views)
            view.root.IsActive = false;
        _preset.Object.IsActive = true;
        _heroLevelLabel.IsEnabled = _upgradedHeroLevelLabel.IsEnabled = false;
        PlacePreset(0);
        _buttonConfirmLabel.Value = "game_confirm";
    }

    /// <summary>
    /// Moves both by the same distance from their initial positions, not from the current ones, so
    /// repeated calls do not add up. With an initial x of 300 and left at 100 the preset stands at
    /// 200, and PlacePreset(0) brings it back to 300.
    /// </summary>
    private void PlacePreset(float left)
    {
        _preset.RectTransform.AnchoredPosition = _initialPresetPos - new Vector2(left, 0);
        _arrrowRect.AnchoredPosition = _initialArrowPos - new Vector2(left, 0);
    }

    private static string Paint(string words, Color color) =>
        $"<color={UIConfig.GetHexColor(color)}>{words}</color>";

    /// <returns>Header of the dialog, or null if there is nothing to ask.</returns>
    private string? PrepareWeapon()
    {
        if (GameDataConfig.Instance.GetWeapon(_data.weaponId) is not { } weapon)
            return null;
        int[] suitable = GetSuitablePresetIndexes();
        // With a suitable preset the method returns null on both paths, so the dialog is for
        // weapons that fit no preset.
        if (suitable.Length > 0)
        {
            // A secondary weapon is equipped without comparison. A primary one has to beat the
            // primary weapon in the first suitable preset, which stands for the others too.
            if (_data.equipmentType == EquipmentType.SecondaryWeapon || IsBetter(weapon, suitable[0]))
                AutoEquip(suitable);
            return null;
        }
        Color color = weapon.isPremium ? UIConfig.Instance.goldColor : UIConfig.Instance.whiteColor;
        Show(_weaponView, color).ShowItem(weapon.geometryId);
        return Paint(
            $"{TextsManager.GetText(weapon.firstName)} {TextsManager.GetText(weapon.lastName)}",
            color
        );
    }

    /// <summary>
    /// The comparison is strict: a score of 120 replaces 100, but 100 does not replace 100. An
    /// empty or unknown weapon in the preset counts as 0.
    /// </summary>
    private static bool IsBetter(WeaponData weapon, int preset) =>
        GetScore(GameDataConfig.Instance.GetWeapon(Account.Instance.GetPresetPrimaryWeapon(preset)))
        < GetScore(weapon);

    /// <summary>
    /// Takes the score of the first upgrade entry, whatever level the player has reached, so items
    /// are compared at their base. Missing data or an empty upgrade list gives 0.
    /// </summary>
    private static int GetScore(WeaponData? weapon) => weapon?.upgrades.FirstOrDefault()?.gearScore ?? 0;

    private static int GetScore(HeroData? hero) => hero?.upgrades.FirstOrDefault()?.gearScore ?? 0;

    private string? PrepareAbility()
    {
        if (AbilitiesConfig.Instance.GetAbility(_data.abilityId) is not { } ability)
            return null;
        Show(_abilityView, UIConfig.Instance.whiteColor).ShowAbility(ability);
        PlacePreset(_heroViewPresetOffset);
        return TextsManager.GetText(ability.name);
    }

    private string? PrepareHero()
    {
        HeroData? now = GameDataConfig.Instance.GetHero(
            Account.Instance.GetPresetHero(Account.Instance.ActivePreset)
        );
        // Unlike IsBetter this lets a tie through: a hero with the same score as the one in the
        // active preset is still offered, and just a lower score is rejected.
        if (GameDataConfig.Instance.GetHero(_data.heroId) is not { } hero || GetScore(hero) < GetScore(now))
            return null;
        PlacePreset(_heroViewPresetOffset);
        return ShowHero(hero, _heroView);
    }

    /// <summary>
    /// Shows the same hero twice, with the current level and with the level that can be reached.
    /// For a hero with 10 upgrades at level 3 that can reach 5, the labels read "3 / 10" and "5 /
    /// 10". The preset is hidden, since nothing is being equipped.
    /// </summary>
    private string? PrepareUpgrade()
    {
        if (GameDataConfig.Instance.GetHero(_data.heroId) is not { } hero || !CanUpgrade(hero))
            return null;
        _buttonConfirmLabel.Value = "game_ok";
        _heroLevelLabel.IsEnabled = _upgradedHeroLevelLabel.IsEnabled = true;
        _heroLevelLabel.Value = $"{Account.Instance.GetHeroLevel(hero.id)} / {hero.upgrades.Length}";
        // Has to be set before the return statement, which reuses this text in the header.
        _upgradedHeroLevelLabel.Value = $"{GetHeroMaxUpgradeLevel(hero)} / {hero.upgrades.Length}";
        _preset.Object.IsActive = false;
        ShowHero(hero, _upgradedHeroView);
        return TextsManager.GetTextFormat(
            "equip_now_hero_upgrade",
            ShowHero(hero, _heroView),
            _upgradedHeroLevelLabel.Value
        );
    }

    private string ShowHero(HeroData hero, EquipmentView view)
    {
        Color color = UIConfig.Instance.GetRarityColorSet(hero.rarity).color;
        // The picture shows the first skin listed in the game config, not the one the player has
        // selected. A hero without an entry or without skins gets the default skin id.
        HeroSkinId[] skins = Array.Find(GameConfig.Instance.heroes, entry => entry.id == hero.id)?.skins
            ?? [];
        Show(view, color)
            .ShowHero(
                UIManager.Instance.CharacterRenderer1,
                skins.FirstOrDefault(),
                CharacterRenderer.CameraType.Portrait,
                false
            );
        return Paint(TextsManager.GetText(hero.name), color);
    }

    private static ModelThumbnail Show(EquipmentView view, Color color)
    {
        view.root.IsActive = true;
        view.SetColor(color);
        return view.Lent;
    }

    private IEnumerator<Wait> ShowAfter(float seconds)
    {
        // Set before the wait, so that further offers are turned away during the delay as well.
        _showing = true;
        yield return Wait.Seconds(seconds);
        yield return Wait.For(ShowRoutine(immediately: false, withSound: true));
    }

    public void Hide(bool immediately) => Shrink(immediately);

    protected override void Fade(bool isShown, bool immediately) =>
        _canvasGroup.SetActive(isShown, immediately, false);

    protected override void OnHideRoutineFinish()
    {
        // The pictures are released once hiding has finished, so they stay visible while the
        // dialog shrinks.
        ReleaseRenderTexture();
        // Cleared before the next hero is looked for, because TryToShow refuses every offer while
        // it is set.
        _showing = false;
        if (_offersNext)
            CheckHeroesToUpgrade();
    }

    private void ReleaseRenderTexture()
    {
        foreach (EquipmentView view in Views)
            if (view.rawImage.Exists())
                view.Lent.Release();
    }
}
