namespace Game.Meta;

public sealed class ClaimDailyRewardRequest()
    : AbstractRequest<AccountRewardsResponse>(RequestType.ClaimDailyReward);
