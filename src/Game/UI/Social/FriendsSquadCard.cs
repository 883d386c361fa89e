/*
 * Shows one squad member and handles the removal from the squad. After a confirmation, the card is
 * locked for a few seconds and DeleteMember chooses the request: kick another player, leave, hand
 * over the leadership and leave, or dissolve the squad. When requests are answered, UpdateTab
 * refreshes the screen.
 */
using Game.Meta;

namespace Game.UI2;

/// <summary>A squad member. The leader can remove members, the others can leave.</summary>
public sealed class FriendsSquadCard : FriendsCard
{
    /// <summary>
    /// The lock ends after this time, whether or not the server has answered.
    /// </summary>
    private const float LockSeconds = 5;

    [Authored]
    private bool _isLeader;

    [Authored]
    private Button _deleteInSquadButton = null!;

    /// <summary>Shown while a request to remove the player is pending.</summary>
    [Authored]
    private SceneObject _loadingRoot = null!;

    [Authored]
    private SceneObject _offlineStatus = null!;

    /// <summary>Desaturates players who are offline.</summary>
    [Authored]
    private Material _offlineLook = null!;

    private bool _isLocked;

    public bool IsLeader => _isLeader;

    private static string OwnId => Account.Instance.PlayerId;

    protected override void OnWake() => _deleteInSquadButton.Clicked.Add(DeleteToSquadClick);

    /// <summary>
    /// Clears a lock that was left when the card was hidden before the delay ended.
    /// </summary>
    protected override void OnEnabled() => Lock(false);

    private void Lock(bool isLocked)
    {
        _isLocked = isLocked;
        _loadingRoot.IsActive = isLocked;
        UpdateCardAccount();
    }

    public override void SetAccountInfo(AccountInfo info)
    {
        base.SetAccountInfo(info);
        // The leader's card never shows the offline state.
        _offlineStatus.IsActive = !info.online && !_isLeader;
        // Null removes the grey look from a card that showed an offline player before.
        Avatar.Material = _offlineStatus.IsActive ? _offlineLook : null;
        UpdateCardAccount();
    }

    /// <summary>
    /// The leader gets the button on each card, other members only on their own. Without a squad or
    /// during the lock it is hidden.
    /// </summary>
    private void UpdateCardAccount() =>
        _deleteInSquadButton.Object.IsActive =
            !_isLocked
            && Group.Instance.GroupInfo != null
            && (Group.Instance.LeaderId == OwnId || _accountInfo?.playerId == OwnId);

    private void DeleteToSquadClick()
    {
        // Captured before the question, as the card may show another player when it is answered.
        if (_accountInfo is not { } player)
            return;
        Ask("friends_remove_from_squad", player.name, () =>
        {
            // The card may have been hidden while the question was open. Then there is nothing to
            // lock, but the removal still goes ahead.
            if (Object.IsActiveInTree)
                Run(UnblockDeleteSquadButon(LockSeconds));
            DeleteMember(player.playerId);
        });
    }

    private IEnumerator<Wait> UnblockDeleteSquadButon(float seconds)
    {
        Lock(true);
        yield return Wait.Seconds(seconds);
        Lock(false);
    }

    private static void DeleteMember(string playerId)
    {
        // Read again, because the squad may have changed while the question was open.
        if (Group.Instance.GroupInfo is not { } squad)
            return;
        // The members array doesn't include the leader. A leader with two members promotes the
        // first and leaves, even if the promotion fails. With one member, too few would remain, so
        // the squad is dissolved.
        bool isLeader = squad.leader.playerId == OwnId;
        if (playerId != OwnId)
        {
            if (isLeader)
                Group.Instance.KickGroupMember(playerId, (_, _) => UpdateTab(), null);
        }
        else if (!isLeader)
            LeaveGroup();
        else if (squad.members.Length > 1)
            // Transfer the leadership first, so that the squad survives.
            Group.Instance.ChangeGroupLeader(squad.members[0].playerId, (_, _) => LeaveGroup(), LeaveGroup);
        else
            Dissolve(squad);
    }

    private static void LeaveGroup() =>
        Group.Instance.LeaveGroup(UpdateTab, UIManager.Instance.ShowDisconnectMessage);

    /// <summary>A squad needs at least two members.</summary>
    private static void Dissolve(GroupInfo squad)
    {
        Group.Instance.LeaveGroup(UpdateTab, null);
        foreach (AccountInfo member in squad.members)
            Group.Instance.KickGroupMember(member.playerId, (_, _) => UpdateTab(), null);
        Group.Instance.KickGroup(squad.groupId);
        UpdateTab();
    }

    /// <summary>
    /// Answers may arrive after the screen is gone, when there is nothing to refresh.
    /// </summary>
    private static void UpdateTab() => FriendsUpdateContent.Instance.OrNull()?.UpdateNow();
}
