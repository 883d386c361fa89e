using Game.Meta;

namespace Host;

// Friends and squads. All players are friends.
public sealed partial class MetaServer
{
    private readonly List<Squad> _squads = [];

    private sealed class Squad
    {
        public readonly string Id = $"{Guid.NewGuid()}";

        /// <summary>The first one leads.</summary>
        public readonly List<Member> Members = [];
        public readonly List<Member> Invited = [];
        public int Version;

        public GroupInfo Describe() =>
            new()
            {
                groupId = Id,
                version = Version,
                leader = Members[0].Describe(),
                members = [.. Members.Skip(1).Select(member => member.Describe())],
                invitees = [.. Invited.Select(member => member.Describe())],
            };
    }

    /// <summary>The squad's players, the leader first; empty if the player is in none.</summary>
    public string[] GetSquad(string playerId) =>
        [.. SquadOf(Find(playerId))?.Members.Select(member => member.Account.playerId) ?? []];

    /// <summary>The player waits for a match or plays one.</summary>
    public bool IsSearchingOrPlaying(string playerId) =>
        Find(playerId) is var member && (IsSearching(member) || IsMatched(member));

    /// <summary>Ends the player's match at once, if there is one.</summary>
    public void EndMatch(string playerId)
    {
        if (Find(playerId).Battle is { IsOver: false } battle)
            battle.Host.Finish(TeamId.GANG);
    }

    private Member Find(string playerId) =>
        _members.Values.First(member => member.Account.playerId == playerId);

    private Squad? SquadOf(Member member) => _squads.Find(squad => squad.Members.Contains(member));

    /// <summary>The player and all others of the squad.</summary>
    private List<Member> GetMates(Member member) => SquadOf(member)?.Members ?? [member];

    private bool IsSearching(Member member) => _searching.Contains(member);

    private bool IsMatched(Member member) =>
        member.Battle is { IsOver: false } || _starting.Exists(starting => starting.members.Contains(member));

    /// <returns>False if the request is not about friends or squads.</returns>
    private bool FillSocial(AbstractRequest request, Member member)
    {
        switch (request)
        {
            case ListFriendsRequest list:
                ((ListFriendsRequest.Response)list.GetResponse()).listFriendsInfo.friends =
                [
                    .. _members.Values.Where(other => other != member).Select(other => other.Describe()),
                ];
                return true;
            case SendGroupInviteRequest invite:
                ((SendGroupInviteRequest.Response)invite.GetResponse()).groupInfo = Invite(
                    member,
                    Find(invite.playerId)
                );
                return true;
            case RespondToGroupInviteRequest answer:
                Respond(answer, (RespondToGroupInviteRequest.Response)answer.GetResponse(), member);
                return true;
            case LeaveGroupRequest:
                Leave(member);
                return true;
            case KickGroupMemberRequest kick:
                Lead(member, kick, kick.memberId, KickGroupMemberRequest.ResultType.NotPermitted, Remove);
                return true;
            case ChangeGroupLeaderRequest change:
                Lead(
                    member,
                    change,
                    change.memberId,
                    ChangeGroupLeaderRequest.ResultType.NotPermitted,
                    next =>
                    {
                        Squad squad = SquadOf(next)!;
                        squad.Members.Remove(next);
                        squad.Members.Insert(0, next);
                        TellChange(squad);
                    }
                );
                return true;
            default:
                return false;
        }
    }

    private GroupInfo Invite(Member inviter, Member invited)
    {
        Squad? squad = SquadOf(inviter);
        if (squad == null)
            _squads.Add(squad = new() { Members = { inviter } });
        if (!squad.Invited.Contains(invited))
            squad.Invited.Add(invited);
        TellChange(squad);
        GroupInfo info = squad.Describe();
        invited.Link?.Tell(new GroupInviteEvent { inviter = inviter.Describe(), group = info });
        return info;
    }

    private void Respond(
        RespondToGroupInviteRequest answer,
        RespondToGroupInviteRequest.Response response,
        Member member
    )
    {
        Squad? squad = _squads.Find(squad => squad.Id == answer.groupId && squad.Invited.Remove(member));
        response.accept = answer.accept;
        if (squad == null)
            response.result = RespondToGroupInviteRequest.ResultType.GroupInviteExpired;
        else if (answer.accept)
        {
            Leave(member);
            squad.Members.Add(member);
            TellChange(squad);
            response.groupInfo = squad.Describe();
        }
    }

    /// <summary>Carries out the leader's order about a member, or refuses it if the player doesn't lead.</summary>
    private void Lead<TResult>(
        Member leader,
        AbstractRequest request,
        string memberId,
        TResult refusal,
        Action<Member> order
    )
        where TResult : struct, Enum
    {
        GroupResponse<TResult> response = (GroupResponse<TResult>)request.GetResponse();
        Squad? squad = SquadOf(leader);
        if (squad?.Members[0] != leader || SquadOf(Find(memberId)) != squad)
            response.result = refusal;
        else
            order(Find(memberId));
        response.groupInfo = squad?.Describe() ?? new() { leader = leader.Describe() };
    }

    /// <summary>A squad's search ends when somebody leaves.</summary>
    private void Leave(Member member)
    {
        if (SquadOf(member) is not { } squad)
            return;
        CancelSearch(member);
        squad.Members.Remove(member);
        if (squad.Members.Count == 0)
            _squads.Remove(squad);
        else
            TellChange(squad);
    }

    private void Remove(Member member)
    {
        CancelSearch(SquadOf(member)!.Members[0]);
        member.LostSquad = SquadOf(member)!.Id;
        Leave(member);
        TellSquad(member);
    }

    /// <summary>Called after each login, too, because the player may have missed something.</summary>
    private void TellSquad(Member member)
    {
        if (member.Link is not { IsOpen: true } link)
            return;
        if (member.LostSquad != null)
            link.Tell(new GroupKickEvent { groupId = member.LostSquad });
        member.LostSquad = null;
        if (SquadOf(member) is { } squad)
            link.Tell(new GroupChangedEvent { group = squad.Describe() });
    }

    /// <summary>Starts the search of the player's whole squad, unless somebody isn't ready.</summary>
    private void Search(Member member, StartMatchmakingRequest.Response response)
    {
        response.estimatedWaitTime = (int)MathF.Ceiling(SearchTime);
        if (IsSearching(member) || IsMatched(member))
            return;
        List<Member> mates = GetMates(member);
        if (mates[0] != member)
            response.state = StartMatchmakingRequest.State.NotALeader;
        else if (mates.FindAll(mate => !mate.IsOnline) is { Count: > 0 } away)
            Refuse(StartMatchmakingRequest.State.GroupMembersOffline, away);
        else if (mates.FindAll(IsMatched) is { Count: > 0 } playing)
            Refuse(StartMatchmakingRequest.State.GroupMembersInMatch, playing);
        else
        {
            _searching.AddRange(mates);
            After(SearchTime, () => FindMatch(member));
            foreach (Member mate in mates.Skip(1))
                mate.Link?.Tell(
                    new MatchmakingStartedEvent { estimatedWaitSeconds = response.estimatedWaitTime }
                );
        }

        void Refuse(StartMatchmakingRequest.State state, List<Member> who) =>
            (response.state, response.names) = (state, [.. who.Select(mate => mate.Account.name)]);
    }

    /// <summary>Any player of a squad may cancel its search.</summary>
    private void CancelSearch(Member member)
    {
        if (!_searching.Remove(member))
            return;
        foreach (Member mate in GetMates(member))
        {
            _searching.Remove(mate);
            if (mate != member)
                mate.Link?.Tell(
                    new MatchmakingCancelledEvent
                    {
                        playerId = member.Account.playerId,
                        name = member.Account.name,
                    }
                );
        }
    }

    private static void TellChange(Squad squad)
    {
        squad.Version++;
        foreach (Member member in squad.Members)
            member.Link?.Tell(new GroupChangedEvent { group = squad.Describe() });
    }
}
