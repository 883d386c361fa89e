namespace Game.UI2;

/// <summary>A week of rewards, one a day.</summary>
public sealed class DailyRewardScreen : Component
{
    [Authored]
    private SceneObject Cards = null!;

    [Authored]
    private DailyRewardCard DailyRewardCard = null!;

    private readonly List<DailyRewardCard> _poolList = [];
    private PoolContainer<DailyRewardCard>? _pool;

    /// <param name="claimed">Whether it worked.</param>
    public void Init(Action<bool> claimed)
    {
        StoreRewards();
        DailyBonusItemListData[] days = FreeRewardsConfig.Instance.dailyMarathonRewards;
        _pool ??= new(DailyRewardCard, days.Length);
        for (int i = 0; i < days.Length; i++)
        {
            DailyRewardCard card = _pool.GetItem(Cards);
            card.Object.Index = int.MaxValue;
            _poolList.Add(card);
            card.SetData(days[i], i + 1, claimed);
        }
    }

    protected override void OnDisabled() => StoreRewards();

    public void StoreRewards()
    {
        foreach (DailyRewardCard card in _poolList)
            _pool!.StoreItem(card);
        _poolList.Clear();
    }
}
