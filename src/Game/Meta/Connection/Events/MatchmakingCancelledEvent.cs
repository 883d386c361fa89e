namespace Game.Meta;

/// <summary>A squad member has cancelled matchmaking.</summary>
public sealed class MatchmakingCancelledEvent() : AbstractEvent(EventType.MatchmakingCancelled)
{
    public string playerId = "";
    public string name = "";

    public override void List(Wire w)
    {
        w.Str(ref playerId);
        w.Str(ref name);
    }
}
