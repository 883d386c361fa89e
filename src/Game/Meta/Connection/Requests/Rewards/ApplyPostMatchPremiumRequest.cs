namespace Game.Meta;

public sealed class ApplyPostMatchPremiumRequest()
    : AbstractRequest<AccountResponse>(RequestType.ApplyPostMatchPremium);
