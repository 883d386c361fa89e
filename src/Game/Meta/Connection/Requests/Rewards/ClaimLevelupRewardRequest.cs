namespace Game.Meta;

public sealed class ClaimLevelupRewardRequest(int levelNumber)
    : AbstractRequest<RewardsResponse<ClaimLevelupRewardRequest.ResultType>>(RequestType.ClaimLevelupReward)
{
    public enum ResultType
    {
        Success,
        NoReward,
    }

    public int levelNumber = levelNumber;

    public override void List(Wire w) => w.U16(ref levelNumber);
}
