namespace Game.Meta;

public sealed class SpectatorMatchReadyEvent() : AbstractEvent(EventType.SpectatorMatchReady)
{
    public string secret = "";
    public MatchInfo matchInfo = new();
    public MatchSession matchSession = new();

    public override void List(Wire w)
    {
        w.Str(ref secret);
        w.Record(ref matchInfo);
        w.Record(ref matchSession);
    }
}
