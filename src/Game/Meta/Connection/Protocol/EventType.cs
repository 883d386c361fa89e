/*
 * Tells unrequested messages apart by their first byte; new values must stay within 128 to 255 to
 * keep bit 7 set and fit in that byte.
 */
namespace Game.Meta;

/// <summary>First byte of messages that are sent without a request. Bit 7 is set.</summary>
public enum EventType
{
    MatchReady = 128,
    MatchDone = 129,
    GroupInvite = 130,
    GroupChanged = 131,
    GroupKick = 132,
    MatchmakingStarted = 133,
    MatchmakingCancelled = 134,
    FriendInvite = 135,
    AccountChanged = 136,
    SpectatorMatchReady = 137,
    PotentialMatchCreated = 138,
    MatchmakingFailed = 139,
    ClanChanged = 140,
    ClanKick = 141,
    ClanInvites = 142,
    ClanMissionsChanged = 143,
    DebugMetaPingTest = 144,
    DevMatchMakingUpdate = 145,
    /// <summary>
    /// 146 has no member, so the numbers must stay explicit.
    /// </summary>
    VideoAdItemNotification = 147,
    VideoAdPostMatchNotification = 148,
    VideoAdQuestReplacedNotification = 149,
    VideoAdQuestAddedNotification = 150,
}
