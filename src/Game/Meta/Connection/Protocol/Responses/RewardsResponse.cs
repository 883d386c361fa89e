namespace Game.Meta;

/// <summary>Rewards are only included if the request succeeded.</summary>
public sealed class RewardsResponse<TResult> : ResultResponse<TResult>
    where TResult : struct, Enum
{
    public KitItemsListData.Reward[] rewards = [];

    public override void List(Wire w)
    {
        base.List(w);
        if (!IsSuccess)
            return;
        w.ShownRewards(ref rewards);
    }
}
