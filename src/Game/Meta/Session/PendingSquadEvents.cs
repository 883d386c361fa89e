using Game.Meta;

namespace Game;

/// <summary>
/// What waits here until the player is free for it: the search or match of the squad's leader, an invitation to a squad,
/// and the message that he was removed from one. Everything that ends the waiting earlier is in this class.
/// </summary>
internal sealed class PendingSquadEvents
{
    public const float InviteTime = 15;

    private bool _isLeaderSearching;

    /// <summary>The squad whose leader searches.</summary>
    private string? _squadId;

    private GroupInviteEvent? _invite;

    /// <summary>When to show the invitation, or when its dialog closes by itself.</summary>
    private double _inviteTime;
    private bool _isInviteShown;

    /// <summary>The player was removed from his squad and hasn't read that yet.</summary>
    private bool _isRemovalUnread;

    /// <summary>The leader has started a search that this player has neither joined nor missed.</summary>
    public bool HasSearch => _isLeaderSearching && (Match != null || _squadId == GetSquadId() && !IsLeader);

    /// <summary>The match that the search has found. This player has a place in it, whatever happens to the squad.</summary>
    public PotentialMatchCreatedEvent? Match { get; private set; }

    /// <summary>The connection was lost since then, so only the server knows how the search goes on.</summary>
    public bool IsSearchUncertain { get; private set; }

    private static string? GetSquadId() => Group.Instance.GroupInfo?.groupId;

    private static bool IsLeader => Group.Instance.GroupInfo?.leader.playerId == Account.Instance.PlayerId;

    public void HandleEvent(AbstractEvent received)
    {
        switch (received)
        {
            case MatchmakingStartedEvent:
                SetSearch(true);
                break;
            // A member may have missed the start of the search.
            case PotentialMatchCreatedEvent potential
                when _isLeaderSearching || GetSquadId() != null && !IsLeader:
                SetSearch(true);
                Match = potential;
                break;
            case MatchmakingFailedEvent or MatchmakingCancelledEvent:
                EndSearch();
                break;
            case GroupInviteEvent invite:
                (_invite, _inviteTime, _isInviteShown) = (invite, Clock.Now, false);
                break;
            case GroupKickEvent:
                _isRemovalUnread = true;
                break;
        }
    }

    /// <param name="isRejected">The server doesn't want this device any more.</param>
    public void OnDisconnect(bool isRejected)
    {
        SetSearch(HasSearch && !isRejected);
        IsSearchUncertain = true;
    }

    /// <summary>The player has joined or stopped the search, or plays without the squad.</summary>
    public void EndSearch() => SetSearch(false);

    private void SetSearch(bool isOn) =>
        (_isLeaderSearching, _squadId, Match, IsSearchUncertain) = (isOn, GetSquadId(), null, false);

    /// <summary>
    /// The invitation to show now, if any. It is repeated every few seconds until the player has had the time to answer it.
    /// </summary>
    public GroupInviteEvent? GetInviteToShow(bool isFree)
    {
        // The dialog closes when a search begins, and the invitation waits again.
        _isInviteShown &= isFree;
        if (Clock.Now < _inviteTime)
            return null;
        // It was open all the time, or another member's invitation has brought him into this squad.
        if (_isInviteShown || _invite?.group.groupId == GetSquadId())
            _invite = null;
        _inviteTime = Clock.Now + InviteTime;
        _isInviteShown = _invite != null && isFree && !UI2.DialogMessageScreen.IsModal;
        return _isInviteShown ? _invite : null;
    }

    /// <summary>The player should read that he was removed, unless he has joined another squad meanwhile.</summary>
    public bool ShouldTellRemoval()
    {
        _isRemovalUnread &= GetSquadId() == null;
        return _isRemovalUnread;
    }

    public void OnRemovalRead() => _isRemovalUnread = false;

    public void OnAnswered(GroupInviteEvent invite)
    {
        if (_invite == invite)
            _invite = null;
    }
}
