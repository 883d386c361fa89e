namespace Game.Meta;

public sealed class FriendInviteEvent() : AbstractEvent(EventType.FriendInvite);
