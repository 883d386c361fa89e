namespace Game.Meta;

/// <summary>Rewards come with success alone.</summary>
public sealed class RewardsResponse<TResult> : ResultResponse<TResult>
    where TResult : struct, Enum
{
    public KitItemsListData.Reward[] rewards = [];

    public override void List(Wire w)
    {
        base.List(w);
        if (!IsSuccess)
            return;
        w.Rewards(ref rewards);
        if (w.Reads)
            rewards = RewardsList.PostProcessRewards(rewards);
    }
}
