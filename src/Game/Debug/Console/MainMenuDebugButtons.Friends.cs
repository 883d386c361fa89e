/*
 * Draws debug pages for friends, player search, squads and squad chat, and sends the matching
 * requests to Friends, Group and ChatEngineManager. Most requests follow one pattern: show a
 * processing message, send, then close the message from the success or failure callback. Drawing
 * reads the current state of those singletons, while search results, typed text and chat lines are
 * kept in fields between draws. Received squad invites and kicks come from the lists groupInvites
 * and groupKicks.
 */
using Game.Meta;
using MetaDebug;

namespace Game.UI2;

// Manages friends and squads without the corresponding screens.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>
    /// Upper limit for the printed part of a player id. Describe takes the smaller of this and the
    /// id's length, so an id of 2 characters is printed whole instead of making the range throw.
    /// </summary>
    private const int ShortIdLength = 4;

    /// <summary>
    /// Formatted lines from the last history request, or a single error line if it failed.
    /// </summary>
    private readonly List<string> groupChatHistory = [];
    private string friendPlayerName = "";
    /// <summary>
    /// Null means no search result to show, while an empty array means a search that found nobody;
    /// the page draws these two cases differently.
    /// </summary>
    private AccountInfo[]? friendCandidatesFound;
    private bool showGroupChat;
    private string chatMsgToPost = "";

    /// <summary>Marks online players with a star.</summary>
    private static string Describe(AccountInfo player) =>
        $"{player.name} (id {player.playerId[..Math.Min(ShortIdLength, player.playerId.Length)]}){(player.online ? "*" : "")}";

    private void MetaFriendsDebug(LinePrinter printer)
    {
        Friends friends = Friends.Instance;
        printer.Print(
            $"You have {friends.FriendsCount} friends and {friends.InvitersCount} friendship requests"
        );
        printer.Print("Friends (online are marked with *):");
        printer.StartToggleButtons(friends.FriendsCount, 5);
        // A missing friend list is drawn as an empty one. Clicking a friend's button removes that
        // friend at once, with no confirmation step.
        foreach (AccountInfo friend in friends.AllFriends ?? [])
            if (printer.ToggleActionButton(Describe(friend)))
                RemoveFriend(friend, Describe(friend));
        printer.EndLine();
        printer.Print("Friendship requests (* are online):");
        // Two buttons per request, Accept and Decline, so 3 requests reserve 6.
        printer.StartToggleButtons(friends.InvitersCount * 2, 2);
        foreach (AccountInfo inviter in friends.AllInviters ?? [])
        {
            if (printer.ToggleActionButton($"Accept {Describe(inviter)}"))
                Answer(inviter, true);
            if (printer.ToggleActionButton($"Decline {inviter.name}"))
                Answer(inviter, false);
        }
        if (printer.Button("Update friends"))
            UpdateFriends("Updating friends list...", "Friends Updated.", "Cannot update friends");
        // The box edits the field by reference, so the typed name survives until the button is
        // pressed and is still there for the next search.
        if (printer.TextBoxAndButton("Search", "Player Name", ref friendPlayerName, 0.5f))
            SearchPlayers(friendPlayerName);
        if (friendCandidatesFound != null)
            DrawCandidates(printer, friendCandidatesFound);

        // Serves both buttons; the flag picks the request and the wording. For a decline, the
        // success text says that the decline request was accepted.
        void Answer(AccountInfo inviter, bool accept)
        {
            ShowDebugProcessing($"{(accept ? "Accepting" : "Declining")} {Describe(inviter)} invite");
            friends.RespondToFriendInvite(
                inviter.playerId,
                accept,
                (result, info) =>
                    CloseDebugProcessing(
                        $"Accepted {(accept ? "invite" : "your decline request")}. Result: {result}; now you have {info.friends.Length} friends"
                    ),
                () =>
                    CloseDebugProcessingWithError(
                        $"Failed to {(accept ? "accept" : "decline")} friend invite"
                    )
            );
        }
    }

    /// <summary>
    /// Shared by the friend list and the search results, which pass different display names. The
    /// callback receives the friends that remain, and their number goes into the closing message.
    /// </summary>
    private void RemoveFriend(AccountInfo friend, string name)
    {
        ShowDebugProcessing($"Removing {name} from friends");
        Friends.Instance.RemoveFriend(
            friend.playerId,
            left => CloseDebugProcessing($"Removed some accounts. New num friends: {left.Length}"),
            () => CloseDebugProcessingWithError("Failed to remove from friends")
        );
    }

    /// <summary>
    /// The friends page and the squad page both refresh through this method with their own texts.
    /// The returned list is ignored here, because the pages read Friends.Instance again when drawn.
    /// </summary>
    private void UpdateFriends(string text, string done, string failed)
    {
        ShowDebugProcessing(text);
        Friends.Instance.ListFriends(
            _ => CloseDebugProcessing(done),
            () => CloseDebugProcessingWithError(failed)
        );
    }

    /// <summary>
    /// Success stores the result even when it is empty, so the page can say that nobody was found.
    /// Failure sets null, which also removes the results of an earlier search from the page.
    /// </summary>
    private void SearchPlayers(string name)
    {
        ShowDebugProcessing("Looking for accounts...");
        Friends.Instance.SearchPlayers(
            name,
            found =>
            {
                friendCandidatesFound = found;
                CloseDebugProcessing($"{found.Length} players found for '{name}'");
            },
            () =>
            {
                friendCandidatesFound = null;
                CloseDebugProcessingWithError($"Error finding players for '{name}'");
            }
        );
    }

    /// <summary>
    /// Works on the array passed in, so clearing the field with the last button does not disturb
    /// this pass; the list is gone from the next draw on.
    /// </summary>
    private void DrawCandidates(LinePrinter printer, AccountInfo[] candidates)
    {
        Friends friends = Friends.Instance;
        printer.Print("Accounts found by request:");
        foreach (AccountInfo account in candidates)
        {
            // The mark is just a label: both buttons are offered whether or not the player is
            // already a friend.
            string mark = friends.IsAlreadyFriend(account.playerId) ? " (friend)" : "";
            // The result is the 1-based number of the clicked button: 1 invites, 2 removes, and
            // other values do nothing.
            switch (printer.ButtonsWithTextAfterIt(["+ friend", "- friend"], 100, account.name + mark))
            {
                case 1:
                    ShowDebugProcessing($"Inviting {account.name} to friends");
                    friends.SendFriendInvite(
                        account.playerId,
                        result => CloseDebugProcessing($"Invited with result: {result}"),
                        () => CloseDebugProcessingWithError("Failed to invite to friends")
                    );
                    break;
                case 2:
                    RemoveFriend(account, account.name);
                    break;
            }
        }
        if (printer.Button(candidates.Length > 0 ? "Hide them" : "None found. Clear?"))
            friendCandidatesFound = null;
    }

    /// <summary>
    /// Shows either the chat or the squad page. The toggle is handled first, so a click changes the
    /// page within the same draw.
    /// </summary>
    private void MetaGroupsDebug(LinePrinter printer)
    {
        if (printer.Button(showGroupChat ? "Hide Chat" : "Show Chat"))
            showGroupChat = !showGroupChat;
        if (showGroupChat)
            DrawGroupChat(printer);
        else
            DrawGroup(printer);
    }

    private void DrawGroup(LinePrinter printer)
    {
        Group group = Group.Instance;
        GroupInfo? info = group.GroupInfo;
        // Being in a squad takes both a non-empty leader id and loaded squad info; the info test
        // also protects the read of info.leader.
        printer.Print(
            group.LeaderId.Length == 0 || info == null
                ? "You are not a part of group now."
                : $"You are in group. Leader: {info.leader.name}"
        );
        // Must match the two buttons that follow, Leave Group and Update friends.
        printer.StartToggleButtons(2);
        if (printer.ToggleActionButton("Leave Group"))
        {
            ShowDebugProcessing("Leaving group...");
            group.LeaveGroup(
                () => CloseDebugProcessing("You have left group"),
                () => CloseDebugProcessingWithError("Failed to leave group")
            );
        }
        if (printer.ToggleActionButton("Update friends"))
            UpdateFriends("Updating friends...", "Friends updated.", "Failed to update friends");
        if (info != null)
        {
            printer.Print("Group info: ");
            printer.Print($"Num members: {info.GroupSize}");
            printer.Print($"Num invites: {info.invitees.Length}");
            foreach (AccountInfo invitee in info.invitees)
                printer.Print($" {invitee.name} invite sent");
        }
        DrawGroupInvites(printer);
        printer.Print($"You have {groupKicks.Count} group kick notifications.");
        foreach (GroupKickEvent kick in groupKicks)
            printer.Print($" Kicked from {kick.groupId} group");
        // One button per friend, either Kick or Invite, which is why the friend count is the right
        // number to reserve.
        printer.StartToggleButtons(Friends.Instance.FriendsCount, 4);
        foreach (AccountInfo friend in Friends.Instance.AllFriends ?? [])
        {
            bool isMember = group.IsAlreadyMember(friend.playerId);
            // The else branch also runs for a member whose Kick button was not clicked, so it has
            // to test isMember again; otherwise that member would get an Invite button too.
            if (isMember && printer.ToggleActionButton($"Kick {friend.name}"))
                KickFromGroup(friend);
            else if (!isMember && printer.ToggleActionButton($"Invite {friend.name}"))
                InviteToGroup(friend);
        }
        printer.EndLine();
    }

    /// <summary>
    /// Sent for friends who are members already. The closing message includes the returned status,
    /// so a completed request can still report a result other than a plain kick.
    /// </summary>
    private void KickFromGroup(AccountInfo friend)
    {
        ShowDebugProcessing($"Removing {friend.name} from group");
        Group.Instance.KickGroupMember(
            friend.playerId,
            (result, _) => CloseDebugProcessing($"Successfully kicked {friend.name} with status: {result}"),
            () => CloseDebugProcessingWithError($"Failed to kick {friend.name}")
        );
    }

    /// <summary>
    /// Counterpart of KickFromGroup for friends outside the squad; the squad info in the response
    /// is ignored and the next draw reads Group.Instance.
    /// </summary>
    private void InviteToGroup(AccountInfo friend)
    {
        ShowDebugProcessing($"Inviting {friend.name} to group");
        Group.Instance.SendGroupInvite(
            friend.playerId,
            (result, _) => CloseDebugProcessing($"Successfully invited {friend.name} with status: {result}"),
            () => CloseDebugProcessingWithError($"Failed to invite {friend.name}")
        );
    }

    private void DrawGroupInvites(LinePrinter printer)
    {
        printer.Print($"You have {groupInvites.Count} group invites.");
        printer.StartToggleButtons(groupInvites.Count * 2, 2);
        // Loops over a copy because an answer's callback removes the invite from groupInvites, and
        // changing a list while it is enumerated throws if that callback runs during the loop.
        foreach (GroupInviteEvent invite in groupInvites.ToArray())
        {
            if (printer.ToggleActionButton($"Accept {invite.inviter.name} invite"))
                Answer(invite, true);
            if (printer.ToggleActionButton($"Decline {invite.inviter.name} invite"))
                Answer(invite, false);
        }

        void Answer(GroupInviteEvent invite, bool accept)
        {
            ShowDebugProcessing(accept ? "Accepting group invite..." : "Declining group invite...");
            Group.Instance.RespondToGroupInvite(
                invite.group.groupId,
                accept,
                (result, _) =>
                {
                    // Removed once a response arrives, for accept and decline alike and whatever
                    // the result says. After a failure the invite stays listed and can be answered
                    // again.
                    groupInvites.Remove(invite);
                    CloseDebugProcessing(
                        $"{(accept ? "Accepted" : "Declined")} invite with result: {result}"
                    );
                },
                () => CloseDebugProcessingWithError($"Failed to {(accept ? "accept" : "decline")} invite")
            );
        }
    }

    private void DrawGroupChat(LinePrinter printer)
    {
        if (printer.TextBoxAndButton("Post", "Msg:", ref chatMsgToPost, 1))
        {
            // Sent without callbacks, so neither success nor failure is reported here.
            ChatEngineManager.Instance.SendGroupMessage(
                new()
                {
                    author = Account.Instance.Name,
                    tag = "",
                    body = chatMsgToPost,
                    playerId = Account.Instance.PlayerId,
                    time = Clock.Utc.UtcDateTime,
                },
                null,
                null
            );
            // The message already holds the old string, so clearing the box does not change what
            // was sent.
            chatMsgToPost = "";
        }
        // History is loaded on demand. A message posted above is not added to the shown lines; it
        // can appear after the next request.
        if (printer.Button($"Get Chat History ({ClansConfig.Instance.chatHistoryMessagesCount})"))
            ChatEngineManager.Instance.RetriveGroupChatHistory(
                messages =>
                {
                    // Both callbacks clear first, so a new answer replaces the old lines instead
                    // of being appended to them.
                    groupChatHistory.Clear();
                    groupChatHistory.AddRange(messages.Select(line => $"[{line.author}] {line.body}"));
                },
                () =>
                {
                    groupChatHistory.Clear();
                    groupChatHistory.Add("Failed to read history");
                }
            );
        printer.Print("");
        foreach (string line in groupChatHistory)
            printer.Print(line);
    }
}
