namespace Game.Meta;

public sealed class ClaimLeagueSeasonEndRewardRequest()
    : AbstractRequest<RewardsResponse<ClaimLeagueSeasonEndRewardRequest.ResultType>>(
        RequestType.ClaimLeagueSeasonEndReward
    )
{
    public enum ResultType
    {
        Success,
        NoReward,
    }
}
