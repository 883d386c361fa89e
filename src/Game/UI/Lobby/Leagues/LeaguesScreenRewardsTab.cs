namespace Game.UI2;

/// <summary>What each league pays when the season ends.</summary>
public sealed class LeaguesScreenRewardsTab : UiTab
{
    [Authored]
    private ScrollView _root = null!;

    [Authored]
    private LeagueScreenReward _leagueScreenReward = null!;

    [Authored]
    private Text _seasonTimer = null!;

    private readonly List<LeagueScreenReward> _rewards = [];
    private PoolContainer<LeagueScreenReward> _pool = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _pool = new(_leagueScreenReward);
    }

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 1;
        return true;
    }

    public override void OnTabUpdateByTime() => _seasonTimer.Value = LeagueLook.SeasonTimer;

    public override void UpdateTabData()
    {
        StoreRewards();
        LeagueScreenReward? own = null;
        foreach (LeagueData league in LeagueConfig.Instance.leagues)
        foreach (SubLeagueData part in league.SubLeagues)
        {
            LeagueScreenReward entry = _pool.GetItem(_root.Content.Object);
            entry.Object.Index = int.MaxValue;
            _rewards.Add(entry);
            bool isCurrent = part == LeagueLook.Current;
            entry.SetData(part, isCurrent, isPassed: own == null && !isCurrent);
            if (isCurrent)
                own = entry;
        }
        _root.Velocity = Vector2.Zero;
        if (own != null)
            LeaguesScreenRatingTab.Centre(_root, own.Object.Get<UiRect>()!);
    }

    /// <param name="direction">1 for the next.</param>
    public void OnScroll(int direction)
    {
        UiRect content = _root.Content;
        float width = _rewards.Count == 0 ? 0 : content.Rect.Width / _rewards.Count;
        float end = Math.Min(_root.Viewport.Rect.Width - content.Rect.Width, 0);
        content.X = Math.Clamp(content.X - width * direction, end, 0);
    }

    public override void OnTabDisabled() => StoreRewards();

    private void StoreRewards()
    {
        foreach (LeagueScreenReward entry in _rewards)
            _pool.StoreItem(entry);
        _rewards.Clear();
    }
}
