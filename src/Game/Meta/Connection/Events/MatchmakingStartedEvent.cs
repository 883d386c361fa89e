namespace Game.Meta;

public sealed class MatchmakingStartedEvent() : AbstractEvent(EventType.MatchmakingStarted)
{
    public int estimatedWaitSeconds;

    public override void List(Wire w) => w.U8(ref estimatedWaitSeconds);
}
