namespace Game.Meta;

public sealed class ClaimQuestRewardRequest()
    : AbstractRequest<RewardsResponse<ClaimQuestRewardRequest.ResultType>>(RequestType.ClaimQuestReward)
{
    public enum ResultType
    {
        Success,
        QuestNotReady,
        PremiumRequired,
    }

    public QuestId questId;

    public override void List(Wire w) => w.Id(ref questId);
}
