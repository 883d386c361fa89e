namespace Game.Meta;

public sealed class ClaimPeriodicRewardRequest()
    : AbstractRequest<AccountResponse>(RequestType.ClaimPeriodicReward);
