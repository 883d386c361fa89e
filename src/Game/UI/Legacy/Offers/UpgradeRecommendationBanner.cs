using static Game.UI.UpgradeRecommendationLogic;

namespace Game.UI;

/// <summary>Recommends upgrades and purchases in turn.</summary>
public sealed class UpgradeRecommendationBanner : RotatingBanner
{
    [Authored]
    private Text _caption = null!;

    [Authored]
    private Picture _view = null!;

    [Authored]
    private Image _backImage = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Button _button = null!;

    /// <summary>The class of a weapon or the squad of a hero.</summary>
    [Authored]
    private Image _weaponClassImage = null!;

    [Authored]
    private Text _readyToLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    /// <summary>Collapses the banner in its layout while there is nothing to recommend.</summary>
    [Authored]
    private RectTransformAlignerElement? _alignerElement;

    private UpgradeRecommendationLogic? _logic;
    private Recommendation? _recommendation;
    private ModelThumbnail _picture = null!;

    protected override float ShowTime => RecommendationsConfig.Instance.recommendationShowTimeout;
    protected override bool ShowsTheOnlyOne => _recommendation != null && _logic!.RecommendationsCount == 1;

    public void Init()
    {
        _logic = new(Filter.GearRecommendations);
        _picture = new(_view);
        _button.Clicked.Add(OnClick);
    }

    protected override void OnDestroyed()
    {
        _logic?.Dispose();
        _picture?.Release();
    }

    public override void Disable()
    {
        base.Disable();
        _picture.Release();
        _recommendation = null;
    }

    public override Color GetBannerColor() => _backImage.Color.WithAlpha(_canvasGroup.Alpha);

    /// <summary>The current recommendation stays until its time is over.</summary>
    protected override void Refresh(bool immediately)
    {
        _logic!.OnAccountChange();
        if (_recommendation == null)
            ShowNext(immediately);
    }

    protected override bool DrawNext()
    {
        _recommendation = _logic!.PeakAnother(_recommendation);
        _alignerElement.OrNull()?.Ignore = _recommendation == null;
        if (_recommendation == null)
            return false;
        UpdateView(_recommendation);
        return true;
    }

    private void UpdateView(Recommendation one)
    {
        UIConfig config = UIConfig.Instance;
        Account account = Account.Instance;
        _picture.Release();
        UiElements.Show(_weaponClassImage, null);
        _priceLabel.Value = CardPurchase.Format(one.PriceType, one.Price);
        _priceLabel.Color =
            one.PriceType == PriceType.Soft ? config.softCurrencyColor : config.hardCurrencyColor;
        switch (one)
        {
            case WeaponRecommendation { weaponId: var id }
                when GameDataConfig.Instance.GetWeapon(id) is { } weapon:
                Write(
                    $"{TextsManager.GetText(weapon.firstName)} {TextsManager.GetText(weapon.lastName)}",
                    weapon.recommendationDescription,
                    account.IsWeaponUnlocked(id)
                );
                UiElements.Show(
                    _weaponClassImage,
                    config.GetWeaponHUDImages(weapon.classType)?.battleLogSprite
                );
                _picture.ShowItem(weapon.geometryId);
                break;
            case AbilityRecommendation { abilityId: var id }
                when AbilitiesConfig.Instance.GetAbility(id) is { } ability:
                Write(
                    TextsManager.GetText(ability.name),
                    ability.recommendationDescription,
                    account.IsAbilityUnlocked(id)
                );
                _picture.ShowAbility(ability);
                break;
            case HeroRecommendation { heroId: var id } when GameDataConfig.Instance.GetHero(id) is { } hero:
                Write(
                    TextsManager.GetText(hero.name),
                    hero.recommendationDescription,
                    account.IsHeroUnlocked(id)
                );
                UiElements.Show(_weaponClassImage, hero.squadSprite);
                _picture.ShowHero(
                    UIManager.Instance.CharacterRenderer1,
                    account.GetSelectedHeroSkin(id),
                    CharacterRenderer.CameraType.Stand,
                    true
                );
                break;
        }
    }

    private void Write(string? caption, string description, bool isOwned)
    {
        _caption.Value = caption ?? "";
        _descriptionLabel.Value = TextsManager.GetText(description);
        _readyToLabel.Value = TextsManager.GetText(
            isOwned ? "recommendation_banner_upgrade" : "recommendation_banner_buy"
        );
    }

    private void OnClick()
    {
        (int tab, int id, string type) = _recommendation switch
        {
            WeaponRecommendation { weaponId: var weapon } => (
                GameConfig.Instance.GetPrimaryWeapon(weapon) != null ? 0 : 1,
                weapon.value,
                "weapon"
            ),
            AbilityRecommendation { abilityId: var ability } => (2, ability.value, "ability"),
            HeroRecommendation { heroId: var hero } => (3, hero.value, "hero"),
            _ => (-1, 0, ""),
        };
        if (tab < 0)
            return;
        AnalyticsManager.Instance.RecommendationClickEvent(
            type,
            _recommendation!.PriceType,
            (uint)_recommendation.Price,
            id
        );
        // Must come last: opening another screen clears the recommendation.
        UIManager.Instance.ActivateGearScreen(tab, id);
    }
}
