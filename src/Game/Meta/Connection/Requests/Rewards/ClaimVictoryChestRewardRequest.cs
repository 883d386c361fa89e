namespace Game.Meta;

public sealed class ClaimVictoryChestRewardRequest()
    : AbstractRequest<AccountRewardsResponse>(RequestType.ClaimVictoryChestReward);
