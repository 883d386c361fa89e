namespace Game.Meta;

public sealed class UpdateQuestsRequest() : AbstractRequest<AccountResponse>(RequestType.UpdateQuests);
