using Game.Meta;

namespace Game;

/// <summary>The player's squad, as the server last told. Everything that is asked of the server about it is asked here.</summary>
public sealed class Group
{
    private static Group? _instance;

    /// <summary>Until then any squad is news.</summary>
    private bool _isInitialized;

    static Group() => App.Resetting += () => _instance = null;

    public static Group Instance => _instance ??= new();

    /// <summary>With the squad, or null without one.</summary>
    public event Action<GroupInfo?>? onChanged;

    /// <summary>Empty without a squad.</summary>
    public string LeaderId { get; private set; } = "";
    public GroupInfo? GroupInfo { get; private set; }

    /// <summary>Members and leader; 0 without a squad.</summary>
    public int Size => GroupInfo?.GroupSize ?? 0;

    /// <summary>Another player has the device, and any news is his.</summary>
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

    /// <param name="checkGroupId">Only news of this very squad counts.</param>
    public void UpdateInfo(GroupInfo? group, bool checkGroupId)
    {
        bool isSame = group != null && GroupInfo != null && group.groupId == GroupInfo.groupId;
        bool isStale = isSame && (uint)group!.version <= (uint)GroupInfo!.version;
        if (_isInitialized && (checkGroupId && !isSame || isStale))
            return;
        _isInitialized = true;
        Set(group);
    }

    public void ChangeGroup(GroupInfo? group, bool checkGroupId) => UpdateInfo(group, checkGroupId);

    /// <summary>The player is no longer in the squad of this id.</summary>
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

    /// <summary>Not the leader.</summary>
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

    /// <summary>What only the leader may do.</summary>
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
