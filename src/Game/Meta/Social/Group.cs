using Game.Meta;

namespace Game;

/// <summary>The player's squad, as last received from the server, and all requests about squads.</summary>
public sealed class Group
{
    private static Group? _instance;

    /// <summary>Until the first update, any squad counts as a change.</summary>
    private bool _isInitialized;

    static Group() => App.Resetting += () => _instance = null;

    public static Group Instance => _instance ??= new();

    /// <summary>Raised with the squad; null if there is none.</summary>
    public event Action<GroupInfo?>? onChanged;

    /// <summary>Empty if there is no squad.</summary>
    public string LeaderId { get; private set; } = "";
    public GroupInfo? GroupInfo { get; private set; }

    /// <summary>Number of members including the leader; 0 if there is no squad.</summary>
    public int Size => GroupInfo?.GroupSize ?? 0;

    /// <summary>Called when another player logs in on this device.</summary>
    public void Clear()
    {
        Set(null);
        _isInitialized = false;
    }

    private void Set(GroupInfo? group)
    {
        GroupInfo = group;
        LeaderId = group?.leader.playerId ?? "";
        onChanged?.Invoke(group);
    }

    /// <param name="checkGroupId">Ignores updates for other squads.</param>
    public void UpdateInfo(GroupInfo? group, bool checkGroupId)
    {
        bool isSame = group != null && GroupInfo != null && group.groupId == GroupInfo.groupId;
        bool isStale = isSame && (uint)group!.version <= (uint)GroupInfo!.version;
        if (_isInitialized && (checkGroupId && !isSame || isStale))
            return;
        _isInitialized = true;
        Set(group);
    }

    /// <summary>
    /// After each login the server sends the squad again. It may be another one, if a response was lost with the connection.
    /// </summary>
    public void ExpectUpdate() => _isInitialized = false;

    public void ChangeGroup(GroupInfo? group, bool checkGroupId) => UpdateInfo(group, checkGroupId);

    /// <summary>Called when the player was removed from the squad with this id.</summary>
    public void KickGroup(string groupId)
    {
        if (GroupInfo?.groupId == groupId)
            Set(null);
    }

    public void HandleMetaServerEvent(AbstractEvent told)
    {
        if (told is GroupChangedEvent changed)
            UpdateInfo(changed.group, true);
    }

    /// <summary>False for the leader.</summary>
    public bool IsAlreadyMember(string playerId) =>
        GroupInfo != null && Array.Exists(GroupInfo.members, member => member.playerId == playerId);

    public bool IsAlreadyGroup(string playerId) =>
        GroupInfo != null && (GroupInfo.leader.playerId == playerId || IsAlreadyMember(playerId));

    public void SendGroupInvite(
        string playerId,
        Action<SendGroupInviteRequest.ResultType, GroupInfo?>? success,
        Action? failure
    ) =>
        ServerConnection.Ask(
            new SendGroupInviteRequest { playerId = playerId },
            answer =>
            {
                if (answer.groupInfo != null)
                {
                    UpdateInfo(answer.groupInfo, false);
                    Report("SendGroupInvite", answer.groupInfo.GroupSize);
                }
                success?.Invoke(answer.result, answer.groupInfo);
            },
            failure
        );

    public void RespondToGroupInvite(
        string groupId,
        bool accept,
        Action<RespondToGroupInviteRequest.ResultType, GroupInfo?>? success,
        Action? failure
    ) =>
        ServerConnection.Ask(
            new RespondToGroupInviteRequest { groupId = groupId, accept = accept },
            answer =>
            {
                if (answer.groupInfo != null)
                {
                    UpdateInfo(answer.groupInfo, false);
                    Report("RespondToGroupInvite", answer.groupInfo.GroupSize);
                }
                success?.Invoke(answer.result, answer.groupInfo);
            },
            failure
        );

    public void LeaveGroup(Action? success, Action? failure) =>
        ServerConnection.Ask(
            new LeaveGroupRequest(),
            _ =>
            {
                Report("LeaveGroup", 0);
                UpdateInfo(null, false);
                success?.Invoke();
            },
            failure
        );

    public void KickGroupMember(
        string memberId,
        Action<KickGroupMemberRequest.ResultType, GroupInfo>? success,
        Action? failure
    ) => AskLeader(new KickGroupMemberRequest { memberId = memberId }, "KickGroupMember", success, failure);

    public void ChangeGroupLeader(
        string memberId,
        Action<ChangeGroupLeaderRequest.ResultType, GroupInfo>? success,
        Action? failure
    ) =>
        AskLeader(
            new ChangeGroupLeaderRequest { memberId = memberId },
            "ChangeGroupLeader",
            success,
            failure
        );

    /// <summary>Sends a request that only the leader may make.</summary>
    private void AskLeader<TResult>(
        AbstractRequest<GroupResponse<TResult>> request,
        string name,
        Action<TResult, GroupInfo>? success,
        Action? failure
    )
        where TResult : struct, Enum =>
        ServerConnection.Ask(
            request,
            answer =>
            {
                if (answer.result.Equals(default(TResult)))
                    UpdateInfo(answer.groupInfo, false);
                Report(name, answer.groupInfo.GroupSize);
                success?.Invoke(answer.result, answer.groupInfo);
            },
            failure
        );

    private static void Report(string name, int size) => AnalyticsManager.Instance.GroupEvent(name, size);
}
