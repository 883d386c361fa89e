namespace Game.Meta;

public sealed class ClaimChestRewardRequest(ItemRarity rarity)
    : AbstractRequest<RewardsResponse<ClaimChestRewardRequest.ResultType>>(RequestType.ClaimChestReward)
{
    public enum ResultType
    {
        Success,
        NoReward,
    }

    public int chestRarity = (int)rarity;

    public override void List(Wire w) => w.U16(ref chestRarity);
}
