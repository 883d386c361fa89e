namespace Game.Meta;

public sealed class ClaimDailyMarathonRewardRequest()
    : AbstractRequest<AccountRewardsResponse>(RequestType.ClaimDailyMarathonReward);
