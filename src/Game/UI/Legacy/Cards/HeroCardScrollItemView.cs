/*
 * Fills a hero card from the hero's configuration and the player's own data about that hero. Fill
 * writes the texts, price and mission status and works out the alert flag; UpdateView then applies
 * that flag and the effects according to whether the card is visible. Both rely on Owned for
 * level, shards and skin, and on NextStep for the next purchase. The image goes through the base
 * class, which calls ShowPicture only while the canvas is enabled.
 */
using MissionLook = Game.UIConfig.ClanMissionHeroStatusSet.MissionState;

namespace Game.UI;

/// <summary>
/// A hero in a list: stats, the price of the next level, and whether the hero is on a clan mission.
/// </summary>
public abstract partial class HeroCardScrollItemView : ItemCard<HeroData>
{
    [Authored]
    private Button _skinsButton = null!;

    [Authored]
    private Button _upgradeButton = null!;

    [Authored]
    private Button? _videoButton;

    [Authored]
    private Text _upgradeNameLabel = null!;

    [Authored]
    private Image? _icon;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _skinName = null!;

    [Authored]
    private Text _healthLabel = null!;

    [Authored]
    private Text _healthValueLabel = null!;

    [Authored]
    private Text _healthUpgradeValueLabel = null!;

    [Authored]
    private Text _perkDescription = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Image _lock = null!;

    /// <summary>Shows the price of the next level.</summary>
    [Authored]
    private SceneObject _upgradeGroup = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Image _priceBorder = null!;

    [Authored]
    private SceneObject _missionStatusGroup = null!;

    [Authored]
    private Button _returnAwakeButton = null!;

    [Authored]
    private Text _returnAwakeButtonLabel = null!;

    [Authored]
    private Text _missionStatusLabel = null!;

    [Authored]
    private Image _missionStatusIcon = null!;

    /// <summary>
    /// Saturation used for a hero that is not unlocked; an unlocked one gets 1.
    /// </summary>
    [Authored]
    private float _lockedSaturate = 0.5f;

    [Authored]
    private SceneObject? _skinChangedEffect;

    [Authored]
    private SceneObject? _buyRecommendationEffect;

    [Authored]
    private SceneObject? _upgradeRecommendationEffect;

    /// <summary>
    /// Worked out in Fill and used in UpdateView, so a change in shards or skins reaches the alert
    /// only after the next Fill.
    /// </summary>
    private bool _isAlertEnabled;

    /// <summary>
    /// Creates the player's data on first use and stores it on the hero, so later reads get the
    /// same object. Item must not be null.
    /// </summary>
    private HeroData.AccountData Owned => Item!.accountData ??= new(Item);

    /// <summary>The purchase or the next upgrade; null at the highest level.</summary>
    private HeroData.UpgradeData? NextStep =>
        Item == null ? null : Account.Instance.GetHeroUpgrade(Item, Owned.level);
    /// <summary>
    /// Looks at shards only: 30 of 30 is enough, 29 is not. False at the highest level, where there
    /// is no next step.
    /// </summary>
    private bool CanPayNextStep => NextStep is { } next && Owned.shards >= next.requiredShards;

    protected override void OnWake()
    {
        base.OnWake();
        _skinsButton.Clicked.Add(OnSkinsButtonClick);
        _upgradeButton.Clicked.Add(() => OnUpgradeButtonClick(true));
        _returnAwakeButton.Clicked.Add(OnReturnAwakeButtonClick);
    }

    /// <summary>
    /// Hides the effect so that it does not show again by itself when the card is next enabled.
    /// </summary>
    protected override void OnDisabled() => UiElements.Show(_skinChangedEffect, false);

    protected override void Fill(HeroData hero)
    {
        HeroData.AccountData owned = Owned;
        UIConfig config = UIConfig.Instance;
        Color rarity = config.GetRarityColorSet(hero.rarity).color;
        _nameLabel.Value = TextsManager.GetText(hero.name);
        _perkDescription.Value = TextsManager.GetText(hero.description);
        UiElements.Show(_icon, hero.squadSprite);
        _border.Color = _nameLabel.Color = _priceBorder.Color = _lock.Color = rarity;
        _lock.IsEnabled = !owned.isUnlocked;
        _upgradeNameLabel.IsEnabled = hero.showUpgradeCounter && owned.isUnlocked;
        _upgradeNameLabel.Value = $"{owned.level} / {hero.upgrades.Length}";
        ShowHealth(hero, owned.level);
        ShowSkin(owned.skinId);
        _upgradeButton.IsEnabled = owned.isUnlocked;
        ShowPrice();
        // Has to follow ShowPrice, which may turn the price group on; for a hero who is away this
        // call turns it off again.
        ShowMission(hero, owned.missionState);
        // The mark is cleared only once the effect has played on a visible card, so a hidden card
        // keeps it for a later Fill and the effect plays once per change.
        if (CanvasEnabled && owned.wasSkinJustChanged)
        {
            UiElements.Restart(_skinChangedEffect);
            owned.wasSkinJustChanged = false;
        }
        ItemDrivenSaturate(owned.isUnlocked ? 1 : _lockedSaturate);
        // A locked hero raises the alert only when there are enough shards to buy it; new skins
        // and the new mark count for unlocked heroes alone.
        _isAlertEnabled = CanPayNextStep || owned.isUnlocked && (owned.hasNewSkins || owned.isNew);
        UpdatePicture();
    }

    private void ShowHealth(HeroData hero, int level)
    {
        _healthLabel.Value = TextsManager.GetText("upgrade_hero_health");
        // This is the health of the first level whatever level the hero has, as the gain is shown
        // apart from it. A hero without upgrades shows 0.
        _healthValueLabel.Value = $"{hero.upgrades.FirstOrDefault()?.healthUiValue ?? 0}";
        _healthUpgradeValueLabel.IsEnabled = level > 1;
        // With health values 100, 120 and 150, level 3 reads index 2 and gives 150 - 100 = +50.
        // Level 0 asks for index -1, finds nothing and gives 0, and the label is hidden up to
        // level 1 anyway.
        _healthUpgradeValueLabel.Value =
            $"(<color={UIConfig.Instance.GreenColorHex}>+{GetHealthBonus(hero, level)}</color>)";
    }

    /// <summary>Health added by all upgrades after the first level.</summary>
    private static int GetHealthBonus(HeroData hero, int level) =>
        hero.upgrades.ElementAtOrDefault(level - 1) is { } now
            ? now.healthUiValue - hero.upgrades[0].healthUiValue
            : 0;

    private void ShowSkin(HeroSkinId id)
    {
        // A skin id of 0 means no skin, so the lookup is skipped and the name and rarity are
        // passed on as null.
        HeroSkinData? skin = id.value == 0 ? null : GameDataConfig.Instance.GetHeroSkin(id);
        UiElements.WriteSkinName(_skinName, skin?.name, skin?.rarity);
    }

    private void ShowPrice()
    {
        _upgradeGroup.IsActive = _showVisualElements && NextStep != null;
        if (NextStep is not { } next)
            return;
        UIConfig config = UIConfig.Instance;
        string price = $"{Owned.shards} / {next.requiredShards} {config.gearCurrencySign}";
        // With 12 shards of 30 a locked hero shows "12 / 30" and the gear sign; from level 1 on
        // the upgrade sign in gold comes first.
        _priceLabel.Value =
            Owned.level > 0 ? $"<color={config.GoldColorHex}>{config.upgradeSign}</color> {price}" : price;
    }

    private void ShowMission(HeroData hero, HeroData.MissionState state)
    {
        bool isAway = state != HeroData.MissionState.Ready;
        _missionStatusGroup.IsActive = isAway;
        if (!isAway)
            return;
        _upgradeGroup.IsActive = false;
        // Maps the hero's state to the separate enum that the look table uses. An away state other
        // than Mission is shown as resting.
        UIConfig.ClanMissionHeroStatusSet look = UIConfig.Instance.GetClanMissionHeroStatusSet(
            state == HeroData.MissionState.Mission ? MissionLook.OnOtherMission : MissionLook.OnRest
        );
        _missionStatusLabel.Value = TextsManager.GetText(look.localizationKey);
        _missionStatusLabel.Color = _missionStatusIcon.Color = look.color;
        _missionStatusIcon.Sprite = look.sprite;
        if (look.missionState == MissionLook.OnOtherMission)
        {
            _returnAwakeButtonLabel.Value = TextsManager.GetText(look.actionLocalizationKey);
            // Replaces the text written above from the look, so on a mission the status line does
            // not use the look's own key.
            _missionStatusLabel.Value = TextsManager.GetText("clan_missions_on_mission");
        }
        else if (look.missionState == MissionLook.OnRest)
            _returnAwakeButtonLabel.Value = TextsManager.GetTextFormat(
                look.actionLocalizationKey,
                UIConfig.FormatHardCurrency(ClansConfig.Instance.GetWakeUpPrice(hero.rarity))
            );
    }

    private protected override void ShowPicture(ModelThumbnail picture, HeroData hero) =>
        picture.ShowHero(
            UIManager.Instance.CharacterRenderer1,
            Owned.skinId,
            CharacterRenderer.CameraType.Stand,
            true
        );

    public override void UpdateView()
    {
        base.UpdateView();
        // Guards the reads of Item and Owned below, which would fail on a card without a hero.
        bool isShown = Item != null && IsVisible;
        _alert.IsEnabled = isShown && Item!.showAlert && _isAlertEnabled;
        bool isRecommended = isShown && Item!.isRecommendation;
        UiElements.Show(_lockedEffect, isShown && !Owned.isUnlocked);
        UiElements.Show(_buyRecommendationEffect, isRecommended && Owned.level == 0);
        // Shows for a recommended hero already bought, and also for a hero whose next step has
        // enough shards, recommended or not and even at level 0.
        UiElements.Show(
            _upgradeRecommendationEffect,
            isRecommended && Owned.level != 0 || isShown && CanPayNextStep
        );
    }

    public override void DisableInteractiveElements()
    {
        base.DisableInteractiveElements();
        _skinsButton.IsInteractable = false;
        // The video button is optional, so its presence is checked first.
        if (_videoButton.Exists())
            _videoButton.IsInteractable = false;
    }
}
