namespace Game.Meta;

public sealed class MetaDebugPingEvent() : AbstractEvent(EventType.DebugMetaPingTest)
{
    public string pingId = "";

    public override void List(Wire w) => w.Str(ref pingId);
}
