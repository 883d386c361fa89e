/*
 * Appends rewards to the account; reading keeps those shown to the player.
 */
namespace Game.Meta;

public sealed class AccountRewardsResponse : AccountResponse
{
    public KitItemsListData.Reward[] rewards = [];

    public override void List(Wire w)
    {
        base.List(w);
        w.ShownRewards(ref rewards);
    }
}
