using Range = Game.PlayerProgressionConfig.LevelupRangeRewardData;

namespace Game.UI2;

/// <summary>The road of player levels with a reward for each.</summary>
public sealed class RoadmapScreen : AbstractScreen2
{
    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    /// <summary>The next level, to which the progress bar leads.</summary>
    [Authored]
    private Text _level = null!;

    [Authored]
    private ShardSlider _experience = null!;

    /// <summary>Prefabs for past levels, for the current one and for future ones.</summary>
    [Authored]
    private LevelUpReward[] _tiles = [];

    /// <summary>The progress line along the list.</summary>
    [Authored]
    private UiRect _progress = null!;

    [Authored]
    private ScrollView _rewardsScrollRect = null!;

    /// <summary>Shown if an unclaimed reward is beyond the left or the right edge.</summary>
    [Authored]
    private SceneObject[] _alert = [];

    [Authored]
    private AudioClipPlayer? _click;

    private const float ClickTime = 0.5f;

    private readonly List<LevelUpReward> _availableRewards = [];
    private readonly List<LevelUpReward> _levelUpItemsCache = [];
    private readonly List<(LevelUpReward Tile, PoolContainer<LevelUpReward> Pool)> _poolList = [];
    private PoolContainer<LevelUpReward>[] _pool = [];
    private bool _isClaiming;

    /// <summary>The level whose reward is being opened, or 0.</summary>
    private int _levelUpRewardSelected;

    public override UIScreens GetScreenType() => UIScreens.RoadmapScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _pool = [.. _tiles.Select(tile => new PoolContainer<LevelUpReward>(tile))];
    }

    public override void UpdateScreenData()
    {
        StoreRewards();
        _isClaiming = false;
        Account account = Account.Instance;
        ShowBalance(_softCurrency, _hardCurrency);
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        int level = rules.GetLevel(account.Experience),
            shown = Math.Min(level, rules.MaxPlayerLevel - 1);
        _level.Value = Math.Min(level + 1, rules.MaxPlayerLevel).ToString();
        _experience.maxValue = rules.GetExperience(shown + 1);
        _experience.minValue = rules.GetExperience(shown);
        _experience.value = account.Experience;
        foreach (Range range in rules.LevelupReward.rewardRanges)
            AddTile(range, level);
        UpdateProgressLine(level);
    }

    private void AddTile(Range range, int level)
    {
        PoolContainer<LevelUpReward> pool = _pool[1 + Math.Sign(range.minLevel - level)];
        LevelUpReward tile = pool.GetItem(_rewardsScrollRect.Content.Object);
        tile.Object.Index = int.MaxValue;
        _poolList.Add((tile, pool));
        _levelUpItemsCache.Add(tile);
        LevelUpReward.State state =
            level < range.minLevel ? LevelUpReward.State.Locked
            : Account.Instance.ClaimedLevelupRewards.Contains((ushort)range.minLevel)
                ? LevelUpReward.State.Claimed
            : LevelUpReward.State.Available;
        tile.SetState(state, range);
        tile.ClaimButton.Clicked.Clear();
        if (state == LevelUpReward.State.Claimed && range.minLevel == _levelUpRewardSelected)
        {
            _levelUpRewardSelected = 0;
            tile.PlayReward();
            _click.OrNull()?.Play();
        }
        if (state != LevelUpReward.State.Available)
            return;
        _availableRewards.Add(tile);
        tile.ClaimButton.Clicked.Add(() =>
        {
            // Until the reward opens, nothing else can be clicked: it would open over a match that is being prepared.
            if (!_isClaiming && GameUI.Instance.ProtectAgainstRunningMultipleActionsByAnimation())
                Run(ClaimButtonClick(range, tile));
        });
    }

    /// <summary>Updates the progress line and scrolls to the first unclaimed reward.</summary>
    private void UpdateProgressLine(int level)
    {
        if (_levelUpItemsCache.Count == 0)
            return;
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        int next = _levelUpItemsCache.FindIndex(tile => tile.Level > level),
            last = next < 0 ? _levelUpItemsCache.Count - 1 : next - 1;
        float from = last < 0 ? 0 : Middle(_levelUpItemsCache[last]),
            to = next < 0 ? from : Middle(_levelUpItemsCache[next]),
            start = last < 0 ? 0 : rules.GetExperience(_levelUpItemsCache[last].Level),
            end = next < 0 ? start + 1 : rules.GetExperience(_levelUpItemsCache[next].Level);
        float part = Math.Clamp((Account.Instance.Experience - start) / (end - start), 0, 1);
        _progress.Width = Math.Max(0, Ease.Lerp(from, to, part));
        LevelUpReward centre = _availableRewards.FirstOrDefault() ?? _levelUpItemsCache[Math.Max(last, 0)];
        _rewardsScrollRect.Velocity = Vector2.Zero;
        UiElements.ScrollToCentre(_rewardsScrollRect, centre.Rect);
    }

    /// <summary>Distance of a tile's centre from the start of the list.</summary>
    private static float Middle(LevelUpReward tile)
    {
        Rect place = SceneObjectUtils.GetRectInParentSpace(tile.Rect);
        return place.X + place.Width / 2;
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (!isScreenEnabled || _alert.Length < 2)
            return;
        float left = -_rewardsScrollRect.Content.AnchoredPosition.X,
            right = left + _rewardsScrollRect.Viewport.Rect.Width;
        _alert[0].IsActive = _availableRewards.Exists(tile => Middle(tile) < left);
        _alert[1].IsActive = _availableRewards.Exists(tile => Middle(tile) > right);
    }

    private IEnumerator<Wait> ClaimButtonClick(Range range, LevelUpReward tile)
    {
        _isClaiming = true;
        tile.ClaimButton.IsInteractable = false;
        yield return Wait.Seconds(ClickTime);
        DialogMessageScreen.ShowPerformingOperationMessage();
        Account.Instance.ClaimLevelupReward(
            range.minLevel,
            rewards =>
            {
                DialogMessageScreen.HideDialogMessage(true);
                LootboxOpenScreen.ShowRewards(rewards, range.chestVisual, range.mustShowChest);
                _levelUpRewardSelected = range.minLevel;
                DevToDevManager.Instance.AddRewardMetric("Roadmap", rewards, default);
            },
            _ =>
            {
                _isClaiming = false;
                tile.ClaimButton.IsInteractable = true;
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            }
        );
    }

    public override void Disable()
    {
        base.Disable();
        StoreRewards();
    }

    private void StoreRewards()
    {
        foreach ((LevelUpReward tile, PoolContainer<LevelUpReward> pool) in _poolList)
            pool.StoreItem(tile);
        _poolList.Clear();
        _levelUpItemsCache.Clear();
        _availableRewards.Clear();
    }

    public void BackButtonClicked()
    {
        _levelUpRewardSelected = 0;
        GameUI.OpenScreen(UIScreens.MainScreen);
    }

    public override void OnBackButtonClicked() => BackButtonClicked();
}
