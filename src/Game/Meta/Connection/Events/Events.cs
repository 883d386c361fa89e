namespace Game.Meta;

public static class Events
{
    /// <summary>Null for an event type that this version does not support.</summary>
    public static AbstractEvent? Make(EventType type) =>
        type switch
        {
            EventType.MatchReady => new MatchReadyEvent(),
            EventType.MatchDone => new MatchDoneEvent(),
            EventType.GroupInvite => new GroupInviteEvent(),
            EventType.GroupChanged => new GroupChangedEvent(),
            EventType.GroupKick => new GroupKickEvent(),
            EventType.MatchmakingStarted => new MatchmakingStartedEvent(),
            EventType.MatchmakingCancelled => new MatchmakingCancelledEvent(),
            EventType.FriendInvite => new FriendInviteEvent(),
            EventType.AccountChanged => new AccountChangedEvent(),
            EventType.SpectatorMatchReady => new SpectatorMatchReadyEvent(),
            EventType.PotentialMatchCreated => new PotentialMatchCreatedEvent(),
            EventType.MatchmakingFailed => new MatchmakingFailedEvent(),
            EventType.ClanChanged => new ClanChangedEvent(),
            EventType.ClanKick => new ClanKickEvent(),
            EventType.ClanInvites => new ClanInvitesEvent(),
            EventType.ClanMissionsChanged => new ClanMissionsChangedEvent(),
            EventType.DebugMetaPingTest => new MetaDebugPingEvent(),
            EventType.DevMatchMakingUpdate => new DevMatchMakingUpdateEvent(),
            EventType.VideoAdItemNotification => new VideoAdItemNotificationEvent(),
            EventType.VideoAdPostMatchNotification => new VideoAdPostMatchNotificationEvent(),
            EventType.VideoAdQuestReplacedNotification => new VideoAdReplaceQuestNotificationEvent(),
            EventType.VideoAdQuestAddedNotification => new VideoAdAddQuestNotificationEvent(),
            _ => null,
        };
}
