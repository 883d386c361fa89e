namespace Game.Meta;

public sealed class ChangePeriodicQuestRequest()
    : AbstractRequest<AccountResponse>(RequestType.ChangePeriodicQuest)
{
    public QuestId questId;

    public override void List(Wire w) => w.Id(ref questId);
}
