namespace Game.Meta;

public sealed class AccountChangedEvent() : AbstractEvent(EventType.AccountChanged)
{
    public Account account = new();

    public override void List(Wire w) => w.Record(ref account);
}
