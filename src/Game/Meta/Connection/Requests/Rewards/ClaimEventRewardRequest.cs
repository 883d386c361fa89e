namespace Game.Meta;

public sealed class ClaimEventRewardRequest()
    : AbstractRequest<AccountRewardsResponse>(RequestType.ClaimEventReward);
