namespace Game.Meta;

/// <summary>The match can be joined.</summary>
public sealed class MatchReadyEvent() : AbstractEvent(EventType.MatchReady)
{
    public MatchInfo matchInfo = new();
    public MatchSession matchSession = new();

    public override void List(Wire w)
    {
        w.Record(ref matchInfo);
        w.Record(ref matchSession);
    }
}
