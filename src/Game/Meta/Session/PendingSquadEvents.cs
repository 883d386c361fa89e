using Game.Meta;

namespace Game;

/// <summary>
/// What waits here until the player is free for it: the search or match of the squad's leader, invitations to squads,
/// and the message that he was removed from one. Everything that ends the waiting earlier is in this class.
/// </summary>
internal sealed class PendingSquadEvents
{
    public const float InviteTime = 15;

    private bool _isLeaderSearching;

    /// <summary>The squad whose leader searches.</summary>
    private string? _squadId;

    /// <summary>The invitations without an answer, the newest last.</summary>
    private readonly List<GroupInviteEvent> _invites = [];

    /// <summary>The invitation whose dialog is open.</summary>
    private GroupInviteEvent? _shownInvite;

    /// <summary>When to show the next invitation, or when the open dialog closes by itself.</summary>
    private double _inviteTime;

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
                // A friend who invites him again may have another squad by now.
                _invites.RemoveAll(earlier =>
                    earlier.group.groupId == invite.group.groupId
                    || earlier.inviter.playerId == invite.inviter.playerId
                );
                _invites.Add(invite);
                if (_shownInvite == null)
                    _inviteTime = Clock.Now;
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
        if (!isFree)
            _shownInvite = null;
        if (Clock.Now < _inviteTime)
            return null;
        if (_shownInvite != null)
        {
            // It was open all the time. Its dialog closes later in this frame.
            OnAnswered(_shownInvite);
            return null;
        }
        // Another member's invitation has brought him into this squad.
        _invites.RemoveAll(invite => invite.group.groupId == GetSquadId());
        _inviteTime = Clock.Now + InviteTime;
        _shownInvite = isFree && !UI2.DialogMessageScreen.IsModal ? _invites.LastOrDefault() : null;
        return _shownInvite;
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
        _invites.Remove(invite);
        if (_shownInvite == invite)
            _shownInvite = null;
    }

    /// <summary>He has chosen one of the squads that had invited him.</summary>
    public void OnJoined() => _invites.Clear();
}
