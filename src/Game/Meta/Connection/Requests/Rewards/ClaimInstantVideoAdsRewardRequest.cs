namespace Game.Meta;

public sealed class ClaimInstantVideoAdsRewardRequest()
    : AbstractRequest<RewardsResponse<ClaimInstantVideoAdsRewardRequest.ResultType>>(
        RequestType.ClaimInstantVideoAdsReward
    )
{
    public enum ResultType
    {
        Success,
        NoReward,
    }
}
