namespace Game.Meta;

/// <summary>The game server is ready to accept players.</summary>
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
