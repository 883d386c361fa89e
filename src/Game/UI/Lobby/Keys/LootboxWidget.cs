namespace Game.UI2;

/// <summary>Progress of collected keys to the next chest, and the time until the keys are reset.</summary>
public sealed class LootboxWidget : Component
{
    [Authored]
    private Text? _lootboxTimer;

    [Authored]
    private ShardSlider _lootboxSlider = null!;

    [Authored]
    private Image _lootboxImage = null!;

    public ShardSlider Slider => _lootboxSlider;

    public void Toggle(bool isShown) => Object.IsActive = isShown;

    /// <summary>After the last chest, keeps showing that one.</summary>
    public void UpdateData()
    {
        ChestRoadmapConfig road = ChestRoadmapConfig.Instance;
        int keys = Account.Instance.Keys,
            next = 0;
        while (next < road.steps.Length - 1 && road.GetSortedStep(next)!.numKeys <= keys)
            next++;
        if (road.GetSortedStep(next) is not { } target)
            return;
        _lootboxImage.Sprite = road.GetChestRarityInfo(target)?.chestImage;
        _lootboxSlider.maxValue = target.numKeys;
        _lootboxSlider.minValue = road.GetSortedStep(next - 1)?.numKeys ?? 0;
        _lootboxSlider.value = keys;
    }

    public void UpdateTimer()
    {
        TimeSpan left = Account.Instance.NextKeysResetTime - Clock.Utc.UtcDateTime;
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        UiElements.Write(_lootboxTimer, $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}");
    }
}
