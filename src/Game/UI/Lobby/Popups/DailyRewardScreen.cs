namespace Game.UI2;

/// <summary>A week of daily rewards.</summary>
public sealed class DailyRewardScreen : Component
{
    [Authored]
    private SceneObject Cards = null!;

    [Authored]
    private DailyRewardCard DailyRewardCard = null!;

    /// <summary>The reward of the current day.</summary>
    [Authored]
    private DailyRewardCard DailyRewardCardBig = null!;

    private readonly List<(DailyRewardCard Card, PoolContainer<DailyRewardCard> Pool)> _shown = [];
    private PoolContainer<DailyRewardCard>? _pool;
    private PoolContainer<DailyRewardCard>? _bigPool;

    /// <param name="claimed">Receives whether the claim succeeded.</param>
    public void Init(Action<bool> claimed)
    {
        StoreRewards();
        DailyBonusItemListData[] days = FreeRewardsConfig.Instance.dailyMarathonRewards;
        _pool ??= new(DailyRewardCard, days.Length - 1);
        _bigPool ??= new(DailyRewardCardBig, 1);
        int today = Account.Instance.GetDailyMarathonDay();
        for (int day = 1; day <= days.Length; day++)
        {
            PoolContainer<DailyRewardCard> pool = day == today ? _bigPool : _pool;
            DailyRewardCard card = pool.GetItem(Cards);
            _shown.Add((card, pool));
            card.SetData(days[day - 1], Object, day, claimed);
        }
    }

    protected override void OnDisabled() => StoreRewards();

    public void StoreRewards()
    {
        foreach ((DailyRewardCard card, PoolContainer<DailyRewardCard> pool) in _shown)
            pool.StoreItem(card);
        _shown.Clear();
    }
}
