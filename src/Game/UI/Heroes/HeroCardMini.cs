/*
 * Fills a small hero card in one call. SetHeroData stores the hero and callback, writes the texts,
 * applies the rarity colours and then sets the shard bars through ShowShards. The button's handler
 * looks up _callback on each click, so SetCallback takes effect at once and null makes clicks do
 * nothing.
 */
namespace Game.UI2;

/// <summary>A compact hero card with name, level and upgrade progress.</summary>
public sealed class HeroCardMini : Component
{
    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _class = null!;

    [Authored]
    private Text? _className;

    [Authored]
    private Color _defaultFrameColor = Color.White;

    [Authored]
    private Image? _frame;

    [Authored]
    private Text _heroName = null!;

    [Authored]
    private Image? _levelFrame;

    /// <summary>All of them show the hero's level.</summary>
    [Authored]
    private Text[] _levels = [];

    [Authored]
    private Image[] _frameList = [];

    [Authored]
    private ShardSlider? _shardSlider;

    /// <summary>Covers the other progress bar when there are enough shards.</summary>
    [Authored]
    private ShardSlider? _shardSliderOrange;

    private Action<HeroCardMini>? _callback;
    private bool _upgradeAvailable;

    public HeroData? HeroData { get; private set; }

    protected override void OnWake() => _button.Clicked.Add(() => _callback?.Invoke(this));

    public void SetCallback(Action<HeroCardMini>? callback) => _callback = callback;

    public void SetHeroData(HeroData data, Action<HeroCardMini>? callback, bool active)
    {
        _callback = callback;
        HeroData = data;
        // A class value of 0 hides the icon, but the class name below is still written.
        _class.Object.IsActive = data.heroClass.value > 0;
        _class.Sprite = GameDataConfig.Instance.GetClassIcon(data.heroClass.value);
        if (_className.Exists())
            _className.Value = LocalizedEnumsConfig
                .Instance.GetLocalizedHeroClass(data.heroClass)
                .ToUpperInvariant();
        _heroName.Value = TextsManager.GetText(data.name).ToUpperInvariant();
        // The shown level comes from ShownLevel, while ShowShards asks the account for the level
        // that determines the required shards.
        int level = Upgrades.ShownLevel(data);
        // A level below 1 leaves the texts blank.
        foreach (Text text in _levels)
            text.Value = level < 1 ? "" : level.ToString();
        _button.IsEnabled = active;
        UIConfig.RarityColorSet colors = UIConfig.Instance.GetRarityColorSet(data.rarity);
        // An inactive card takes the neutral colour for both the frames and the name instead of
        // the two rarity colours.
        Color frame = active ? colors.color : _defaultFrameColor;
        _heroName.Color = active ? colors.textColor : _defaultFrameColor;
        // Joins the single frames with the list so that one loop paints them; those that aren't
        // assigned are skipped.
        foreach (Image? image in (Image?[])[_frame, _levelFrame, .. _frameList])
            if (image.Exists())
                image.Color = frame;
        ShowShards(data);
    }

    private void ShowShards(HeroData data)
    {
        int required = Upgrades.Next(data, Account.Instance.GetHeroLevel(data.id)).requiredShards,
            shards = Account.Instance.GetHeroShards(data.id);
        // Reaching the requirement is enough: with 20 required, 20 shards show the orange bar and
        // 19 don't.
        _upgradeAvailable = shards >= required;
        foreach (ShardSlider? slider in (ShardSlider?[])[_shardSlider, _shardSliderOrange])
            if (slider.Exists())
                (slider.maxValue, slider.value) = (required, shards);
        UiElements.Show(_shardSliderOrange, _upgradeAvailable);
    }
}
