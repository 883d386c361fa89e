namespace Game.Meta;

public sealed class MatchmakingFailedEvent() : AbstractEvent(EventType.MatchmakingFailed);
