namespace Game.Meta;

public sealed class DevMatchMakingUpdateEvent() : AbstractEvent(EventType.DevMatchMakingUpdate)
{
    public DevMMData data = new();

    public override void List(Wire w) => w.Record(ref data);
}
