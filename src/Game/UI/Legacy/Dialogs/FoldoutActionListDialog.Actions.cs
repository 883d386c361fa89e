/*
 * Builds the entries of the context menu for players, clan members and clan invitations. Each
 * factory pairs a caption with a closure over its arguments, so nothing is sent until the button
 * is clicked. Actions that need consent go through Ask, which shows the question and then the busy
 * message before it starts the request. The callbacks of the request replace the busy message with
 * a result, an error or another screen.
 */
using Game.Meta;
using Game.UI2;
using ButtonData = Game.UI.FoldoutActionListDialogButton.Data;
using SquadResult = Game.Meta.SendGroupInviteRequest.ResultType;

namespace Game.UI;

// The available actions and their effects.
public sealed partial class FoldoutActionListDialog
{
    private static string Gold => UIConfig.Instance.GoldColorHex;

    /// <summary>
    /// The caption is a localisation key, translated when the entry is built and not when it is
    /// clicked. isActive keeps its default of true.
    /// </summary>
    private static ButtonData Entry(string caption, Action action) =>
        new() { text = TextsManager.GetText(caption), action = action };

    private static void ShowMessage(string message) => UIManager.Instance.ShowDialogMessage(message);

    private static void ShowBusy() => UIManager.Instance.ShowPerformingOperationMessage();

    /// <summary>
    /// The busy message is shown before the request starts, so that a callback arriving at once is
    /// not covered by it. Declining runs nothing, as no cancel callback is given.
    /// </summary>
    private static void Ask(string question, Action confirmed) =>
        UIManager.Instance.ShowDialogMessage(
            question,
            () =>
            {
                ShowBusy();
                confirmed();
            },
            cancelCallback: null
        );

    private static void ShowSuccess() => ShowMessage("friends_screen_accept_success");

    /// <summary>
    /// Callers derive both flags from one nullable result. Null gives (false, false) and the
    /// disconnect message, NotPermitted gives (true, true) and the message about rights, and other
    /// results give (true, false) and the general error. The missing answer is tested first because
    /// it says nothing about rights.
    /// </summary>
    private static void ShowFailure(bool isAnswered, bool isForbidden)
    {
        if (!isAnswered)
            UIManager.Instance.ShowDisconnectMessage();
        else if (isForbidden)
            ShowMessage("clan_settings_not_permitted");
        else
            UIManager.Instance.ShowErrorDuringPerformOperationMessage();
    }

    public static ButtonData GetPlayerInfoData(ClanMember member) =>
        Entry("clan_screen_info", () => ShowMessage(GetReport(member)));

    /// <summary>
    /// Joins two blocks of the same layout: first the member's total contributions, then those
    /// counted for the clan.
    /// </summary>
    internal static string GetReport(ClanMember member)
    {
        return $"{TextsManager.GetTextFormat("clan_screen_info_message", ClanTexts.InGold(member.info.name))}\n\n"
            + $"{TextsManager.GetText("clan_screen_info_message_0")}\n"
            + Sums(
                member.totalHardCurrency,
                member.totalSoftCurrency,
                member.totalProgressPoints,
                member.totalDoublers
            )
            + $"\n\n{TextsManager.GetText("clan_screen_info_message_1")}\n"
            + Sums(
                member.clanHardCurrency,
                member.clanSoftCurrency,
                member.clanProgressPoints,
                member.clanDoublers
            );

        // Takes four values of the same type, so swapped arguments would compile and show amounts
        // under the wrong currency.
        static string Sums(long hard, long soft, long progress, long doublers) =>
            $"{UIConfig.FormatHardCurrency(hard)} {UIConfig.FormatSoftCurrency(soft)} "
            + $"{UIConfig.FormatClanMissionProgress(progress)} {UIConfig.FormatClanMissionDoublers(doublers)}";
    }

    /// <summary>
    /// AddFriendDialog takes the name first, the reverse of the order here; both are strings, so
    /// the compiler would not notice a swap.
    /// </summary>
    public static ButtonData GetAddToFriendData(string playerId, string name) =>
        Entry("clan_screen_add_to_friends", () => Friends.Instance.AddFriendDialog(name, playerId));

    public static ButtonData GetInviteGroupData(string playerId, string name) =>
        Entry("friends_screen_invite_to_squad", () =>
            Ask(TextsManager.GetTextFormat("friends_screen_add_to_squad", name, Gold), () =>
                Group.Instance.SendGroupInvite(
                    playerId,
                    (result, _) =>
                    {
                        // This one result opens the update dialog; the others become a text that
                        // mentions the invited player.
                        if (result == SquadResult.InviteeNewerVersion)
                            UIManager.Instance.ShowUpdateGameDialog();
                        else
                            ShowMessage(FriendResult.GetText(result, name));
                    },
                    UIManager.Instance.ShowDisconnectMessage
                )
            )
        );

    /// <summary>
    /// The role is the rank to be given, not the current one, since it goes into the request
    /// unchanged. No confirmation is asked.
    /// </summary>
    public static ButtonData GetPromoteMemberData(string playerId, string name, ClanMember.Role role) =>
        Entry("clan_screen_promote_member", () => ChangeRole(playerId, role));

    /// <summary>
    /// Sends the same request as a promotion, so the direction depends wholly on the role the
    /// caller passes.
    /// </summary>
    public static ButtonData GetDemoteMemberData(string playerId, string name, ClanMember.Role role) =>
        Entry("clan_screen_demote_member", () => ChangeRole(playerId, role));

    public static ButtonData GetMakeAPresidentData(string playerId, string name) =>
        Entry("clan_screen_make_a_leader", () =>
            Ask(
                TextsManager.GetTextFormat(
                    "clan_screen_make_a_leader_warning",
                    ClanTexts.InGold(name),
                    UIConfig.Instance.RedColorHex
                ),
                () => ChangeRole(playerId, ClanMember.Role.Leader)
            )
        );

    /// <summary>
    /// Shows the busy message itself because promotion and demotion arrive here without passing
    /// through Ask. After a confirmed change of leader it is therefore requested twice.
    /// </summary>
    private static void ChangeRole(string playerId, ClanMember.Role role)
    {
        ShowBusy();
        Clan.ChangeClanMemberRank(playerId, role, ShowSuccess, result =>
            ShowFailure(result != null, result == ChangeClanMemberRoleRequest.ResultType.NotPermitted)
        );
    }

    /// <summary>
    /// Needs no busy message of its own, as Ask shows it once the player confirms.
    /// </summary>
    public static ButtonData GetKickClanMemberData(string playerId, string name) =>
        Entry("clan_screen_kick_player", () =>
            Ask(TextsManager.GetTextFormat("clan_screen_kick_player_message", ClanTexts.InGold(name)), () =>
                Clan.KickClanMember(playerId, ShowSuccess, result =>
                    ShowFailure(result != null, result == KickClanMemberRequest.ResultType.NotPermitted)
                )
            )
        );

    /// <param name="name">Name of the player who sent the invitation.</param>
    public static ButtonData GetRespondToClanInviteData(string clanId, bool accept, string name) =>
        Entry(accept ? "clan_screen_invite_respond_accept" : "clan_screen_invite_respond_refuse", () =>
            Ask(
                TextsManager.GetTextFormat(
                    accept ? "friends_screen_accept_request" : "friends_screen_refuse_request",
                    name,
                    Gold
                ),
                () =>
                    Clan.RespondToClanInvite(
                        clanId,
                        accept,
                        () =>
                        {
                            ShowSuccess();
                            // Both answers report success, but only acceptance goes on to open the
                            // clan screen.
                            if (accept)
                                UIManager.Instance.ActivateClanScreen(0, -1);
                        },
                        ClanView.ShowRefusal
                    )
            )
        );

    public static ButtonData GetViewClanData(string clanId, bool byRespond) =>
        Entry("clan_screen_invite_view_clan", () =>
        {
            // Viewing a clan changes nothing, so it skips Ask and has to show the busy message
            // directly.
            ShowBusy();
            Clan.GetClanInfo(
                clanId,
                clan =>
                {
                    UIManager.Instance.ActivateOtherClan(clan, byRespond);
                    // Success has no message of its own to replace the busy one, so it must be
                    // hidden explicitly.
                    UIManager.Instance.HideDialogMessage();
                },
                UIManager.Instance.ShowErrorDuringPerformOperationMessage
            );
        });
}
