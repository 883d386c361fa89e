namespace Game.Meta;

public sealed class GroupChangedEvent() : AbstractEvent(EventType.GroupChanged)
{
    public GroupInfo group = new();

    public override void List(Wire w) => w.Record(ref group);
}
