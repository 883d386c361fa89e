using Game.UI2;
using MissionLook = Game.UIConfig.ClanMissionHeroStatusSet.MissionState;

namespace Game.UI;

/// <summary>A hero in a list: what it is, what its next level costs, and whether it is away for the clan.</summary>
public abstract partial class HeroCardScrollItemView : InfiniteScrollItemView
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
    private Picture _heroPreview = null!;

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
    private Canvas? _alert;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Image _lock = null!;

    /// <summary>The price of the next level.</summary>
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

    [Authored]
    private float _lockedSaturate = 0.5f;

    [Authored]
    private SceneObject? _lockedEffect;

    [Authored]
    private SceneObject? _unlockEffect;

    [Authored]
    private SceneObject? _skinChangedEffect;

    [Authored]
    private SceneObject? _buyRecommendationEffect;

    [Authored]
    private SceneObject? _upgradeRecommendationEffect;

    [Authored]
    private AudioClipPlayer? _unlockAudioPlayer;

    private LentPicture _preview = null!;
    private HeroData? _data;
    private bool _isAlertEnabled;

    private HeroData.AccountData Owned => _data!.accountData ??= new(_data);

    /// <summary>The price of the next level; none after the last.</summary>
    private HeroData.UpgradeData? NextStep =>
        _data == null ? null : Account.Instance.GetHeroUpgrade(_data, Owned.level);
    private bool CanPayNextStep => NextStep is { } next && Owned.shards >= next.requiredShards;

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is HeroData hero)
                OnDataSet(hero);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _preview = new(_heroPreview);
        _skinsButton.Clicked.Add(OnSkinsButtonClick);
        _upgradeButton.Clicked.Add(() => OnUpgradeButtonClick(true));
        _returnAwakeButton.Clicked.Add(OnReturnAwakeButtonClick);
    }

    protected override void OnDisabled() => Part.Show(_skinChangedEffect, false);

    protected override void OnDestroyed() => _preview?.Release();

    private void OnDataSet(HeroData hero)
    {
        _data = hero;
        HeroData.AccountData owned = Owned;
        UIConfig config = UIConfig.Instance;
        Color rarity = config.GetRarityColorSet(hero.rarity).color;
        _nameLabel.Value = TextsManager.GetText(hero.name) ?? "";
        _perkDescription.Value = TextsManager.GetText(hero.description) ?? "";
        Part.Show(_icon, hero.squadSprite);
        _border.Color = _nameLabel.Color = _priceBorder.Color = _lock.Color = rarity;
        _lock.IsEnabled = !owned.isUnlocked;
        _upgradeNameLabel.IsEnabled = hero.showUpgradeCounter && owned.isUnlocked;
        _upgradeNameLabel.Value = $"{owned.level} / {hero.upgrades.Length}";
        ShowHealth(hero, owned.level);
        ShowSkin(owned.skinId);
        _upgradeButton.IsEnabled = owned.isUnlocked;
        ShowPrice();
        ShowMission(hero, owned.missionState);
        if (CanvasEnabled && owned.wasSkinJustChanged)
        {
            Part.Restart(_skinChangedEffect);
            owned.wasSkinJustChanged = false;
        }
        ItemDrivenSaturate(owned.isUnlocked ? 1 : _lockedSaturate);
        _isAlertEnabled = CanPayNextStep || owned.isUnlocked && (owned.hasNewSkins || owned.isNew);
        UpdateHeroView();
    }

    private void ShowHealth(HeroData hero, int level)
    {
        _healthLabel.Value = TextsManager.GetText("upgrade_hero_health") ?? "";
        _healthValueLabel.Value = $"{hero.upgrades.FirstOrDefault()?.healthUiValue ?? 0}";
        _healthUpgradeValueLabel.IsEnabled = level > 1;
        _healthUpgradeValueLabel.Value =
            $"(<color={UIConfig.Instance.GreenColorHex}>+{GetHealthBonus(hero, level)}</color>)";
    }

    /// <summary>What the levels after the first have added.</summary>
    private static int GetHealthBonus(HeroData hero, int level) =>
        hero.upgrades.ElementAtOrDefault(level - 1) is { } now
            ? now.healthUiValue - hero.upgrades[0].healthUiValue
            : 0;

    private void ShowSkin(HeroSkinId id)
    {
        UIConfig config = UIConfig.Instance;
        HeroSkinData? skin = id.value == 0 ? null : GameDataConfig.Instance.GetHeroSkin(id);
        _skinName.Value = TextsManager.GetText(skin?.name ?? config.stockSkinName) ?? "";
        _skinName.Color = skin == null ? config.whiteColor : config.GetRarityColorSet(skin.rarity).color;
    }

    private void ShowPrice()
    {
        _upgradeGroup.IsActive = _showVisualElements && NextStep != null;
        if (NextStep is not { } next)
            return;
        UIConfig config = UIConfig.Instance;
        string price = $"{Owned.shards} / {next.requiredShards} {config.gearCurrencySign}";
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
        UIConfig.ClanMissionHeroStatusSet look = UIConfig.Instance.GetClanMissionHeroStatusSet(
            state == HeroData.MissionState.Mission ? MissionLook.OnOtherMission : MissionLook.OnRest
        );
        _missionStatusLabel.Value = TextsManager.GetText(look.localizationKey) ?? "";
        _missionStatusLabel.Color = _missionStatusIcon.Color = look.color;
        _missionStatusIcon.Sprite = look.sprite;
        if (look.missionState == MissionLook.OnOtherMission)
        {
            _returnAwakeButtonLabel.Value = TextsManager.GetText(look.actionLocalizationKey) ?? "";
            _missionStatusLabel.Value = TextsManager.GetText("clan_missions_on_mission") ?? "";
        }
        else if (look.missionState == MissionLook.OnRest)
            _returnAwakeButtonLabel.Value = TextsManager.GetTextFormat(
                look.actionLocalizationKey,
                UIConfig.FormatHardCurrency(ClansConfig.Instance.GetWakeUpPrice(hero.rarity))
            );
    }

    private void UpdateHeroView()
    {
        if (_data != null && CanvasEnabled)
            _preview.ShowHero(
                UIManager.Instance.CharacterRenderer1,
                Owned.skinId,
                CharacterRenderer.CameraType.Stand,
                true
            );
    }

    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        UpdateHeroView();
    }

    protected override void OnCanvasDisabled() => _preview.Release();

    public override void UpdateView()
    {
        base.UpdateView();
        bool isShown = _data != null && IsVisible;
        if (_alert.Exists())
            _alert.IsEnabled = isShown && _data!.showAlert && _isAlertEnabled;
        bool isRecommended = isShown && _data!.isRecommendation;
        Part.Show(_lockedEffect, isShown && !Owned.isUnlocked);
        Part.Show(_buyRecommendationEffect, isRecommended && Owned.level == 0);
        Part.Show(
            _upgradeRecommendationEffect,
            isRecommended && Owned.level != 0 || isShown && CanPayNextStep
        );
    }

    public override void DisableInteractiveElements()
    {
        base.DisableInteractiveElements();
        _skinsButton.IsInteractable = false;
        if (_videoButton.Exists())
            _videoButton.IsInteractable = false;
    }
}
