namespace Game.Meta;

public sealed class ClaimSubLeagueReachedRewardRequest(SubLeagueId subLeagueId)
    : AbstractRequest<RewardsResponse<ClaimSubLeagueReachedRewardRequest.ResultType>>(
        RequestType.ClaimSubLeagueReachedReward
    )
{
    public enum ResultType
    {
        Success,
        NoReward,
    }

    public SubLeagueId subLeagueId = subLeagueId;

    public override void List(Wire w) => w.Id(ref subLeagueId);
}
