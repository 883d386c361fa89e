namespace Game.Meta;

public sealed class AccountRewardsResponse : AccountResponse
{
    public KitItemsListData.Reward[] rewards = [];

    public override void List(Wire w)
    {
        base.List(w);
        w.Rewards(ref rewards);
        if (w.Reads)
            rewards = RewardsList.PostProcessRewards(rewards);
    }
}
