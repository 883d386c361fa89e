namespace Game.Meta;

/// <summary>A member of the squad has stopped the search.</summary>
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
