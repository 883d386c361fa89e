/*
 * Draws a daily reward either as gems alone or as a hero portrait with shards and gems. The Data
 * setter picks the layout by whether a hero is found, and the portrait's thumbnail is released on
 * new data, on a calendar reset and on destruction.
 */
namespace Game.UI;

/// <summary>A daily login reward: gems, optionally with shards of a hero.</summary>
public sealed class DailyRewardView : CalendarRewardView
{
    public sealed class RewardData : ViewData
    {
        public int hardCurrency;
        public HeroId heroId;
        public int heroShards;
    }

    [Authored]
    private Image _hardCurrencyImage = null!;

    [Authored]
    private SceneObject _heroViewRoot = null!;

    [Authored]
    private Picture _heroView = null!;

    /// <summary>
    /// Created with the first hero shown, so it stays null for rewards of gems alone.
    /// </summary>
    private ModelThumbnail? _preview;

    public override ViewData Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is not RewardData data)
                return;
            // An id of 0 means no hero, and the configuration isn't asked.
            HeroData? hero = data.heroId.value == 0 ? null : GameDataConfig.Instance.GetHero(data.heroId);
            _heroViewRoot.IsActive = hero != null;
            // The gem picture, border and background give way to the portrait.
            _border.IsEnabled = _hardCurrencyImage.IsEnabled = _background.IsEnabled = hero == null;
            // The hero's text ends with a line break, which puts the gem amount on a line of its
            // own.
            _rewardValue.Value =
                (hero == null ? "" : ShowHero(hero, data.heroShards))
                + UIConfig.FormatHardCurrency(data.hardCurrency);
            Paint(_hardCurrencyImage, shines: hero == null && data.isToday);
        }
    }

    private string ShowHero(HeroData hero, int shards)
    {
        _preview ??= new(_heroView);
        _preview.ShowHero(
            UIManager.Instance.CharacterRenderer2,
            Account.Instance.GetSelectedHeroSkin(hero.id),
            CharacterRenderer.CameraType.Portrait,
            false
        );
        UIConfig config = UIConfig.Instance;
        string color = UIConfig.GetHexColor(config.GetRarityColorSet(hero.rarity).color);
        return $"<color={color}>{shards}{config.gearCurrencySign} {TextsManager.GetText(hero.name)}</color>\n";
    }

    /// <summary>
    /// Can run several times for one view, and before any thumbnail exists.
    /// </summary>
    public override void ResetView() => _preview?.Release();

    protected override void OnDestroyed() => ResetView();
}
