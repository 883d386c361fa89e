using Game.Meta;
using Game.UI2;

namespace Game;

/// <summary>
/// Friends and friend requests, as last received from the server. UI code can query them at any time; requests are
/// limited to one every few seconds.
/// </summary>
public class Friends
{
    private const string Warning = "dialog_message_warning";

    private static Friends? _instance;

    /// <summary>Time of the last request; initially none.</summary>
    private double _friendsCacheLastUpdateTimestamp = double.NegativeInfinity;
    private readonly float _friendsCacheInvalidationTimeout = 3;
    private ListFriendsInfo _friendsCache = new();

    /// <summary>True if the last request was successful.</summary>
    private bool _friendsCacheAvailability;

    /// <summary>Callbacks that wait for the current request. They get null if it fails.</summary>
    private Action<ListFriendsInfo?>? _listening;

    static Friends() => App.Resetting += () => _instance = null;

    public static Friends Instance
    {
        get => _instance ??= new();
        set => _instance = value;
    }

    /// <summary>Raised with the friends and the received friend requests.</summary>
    public event Action<AccountInfo[]?, AccountInfo[]?>? onChanged;

    /// <summary>Null until received from the server.</summary>
    public AccountInfo[]? AllFriends { get; private set; }

    /// <summary>Players who have sent a friend request.</summary>
    public AccountInfo[]? AllInviters { get; private set; }
    public int FriendsCount => AllFriends?.Length ?? 0;
    public int InvitersCount => AllInviters?.Length ?? 0;

    /// <summary>Called when another player logs in on this device.</summary>
    public void Clear()
    {
        AllFriends = AllInviters = null;
        _friendsCache = new();
        _friendsCacheAvailability = false;
        _friendsCacheLastUpdateTimestamp = double.NegativeInfinity;
        FriendsNotification.RequestAlert(false);
        onChanged?.Invoke(null, null);
    }

    /// <summary>A null argument leaves the list unchanged.</summary>
    public void UpdateInfo(AccountInfo[]? friends, AccountInfo[]? inviters)
    {
        AllFriends = friends ?? AllFriends;
        AllInviters = inviters ?? AllInviters;
        _friendsCache = new() { friends = AllFriends ?? [], inviters = AllInviters ?? [] };
        onChanged?.Invoke(AllFriends, AllInviters);
        if (AllInviters != null)
            FriendsNotification.RequestAlert(AllInviters.Length > 0);
    }

    public bool IsAlreadyFriend(string playerId) =>
        AllFriends != null && Array.Exists(AllFriends, friend => friend.playerId == playerId);

    public void HandleMetaServerEvent(AbstractEvent told)
    {
        if (told is FriendInviteEvent)
            NewFriendInvite();
    }

    public void NewFriendInvite() => ServerConnection.Ask(new ListFriendsRequest(), Take, null);

    private void Take(ListFriendsRequest.Response answer) =>
        UpdateInfo(answer.listFriendsInfo.friends, answer.listFriendsInfo.inviters);

    public virtual void ListFriends(Action<ListFriendsInfo>? success, Action? failure)
    {
        if (
            _listening == null
            && Clock.Now > _friendsCacheLastUpdateTimestamp + _friendsCacheInvalidationTimeout
        )
        {
            _friendsCacheLastUpdateTimestamp = Clock.Now;
            _listening = Tell;
            ServerConnection.Ask(
                new ListFriendsRequest(),
                answer =>
                {
                    Take(answer);
                    Answer(answer.listFriendsInfo);
                },
                () => Answer(null)
            );
        }
        else if (_friendsCacheAvailability)
            success?.Invoke(_friendsCache);
        else if (_listening != null)
            _listening += Tell;
        else
        {
            Logger.LogError("FRIENDS: Previous server requested was failed, waiting timeout");
            failure?.Invoke();
        }

        void Tell(ListFriendsInfo? answer)
        {
            if (answer != null)
                success?.Invoke(answer);
            else
                failure?.Invoke();
        }
    }

    private void Answer(ListFriendsInfo? answer)
    {
        _friendsCacheAvailability = answer != null;
        Action<ListFriendsInfo?>? listening = _listening;
        _listening = null;
        listening?.Invoke(answer);
    }

    public virtual void SearchPlayers(string playerName, Action<AccountInfo[]>? success, Action? failure) =>
        ServerConnection.Ask(
            new SearchPlayersRequest { playerName = playerName },
            answer =>
            {
                int found = answer.accountInfo.Length;
                Report("SearchPlayers", "searchName", playerName, "searchResultCount", found);
                success?.Invoke(answer.accountInfo);
            },
            failure
        );

    public virtual void SendFriendInvite(
        string playerId,
        Action<SendFriendInviteRequest.ResultType>? success,
        Action? failure
    ) =>
        ServerConnection.Ask(
            new SendFriendInviteRequest { playerId = playerId },
            answer =>
            {
                Report("SendFriendInvite", "inviteeId", playerId);
                success?.Invoke(answer.result);
            },
            failure
        );

    public virtual void RespondToFriendInvite(
        string playerId,
        bool accept,
        Action<RespondToFriendInviteRequest.ResultType, ListFriendsInfo>? success,
        Action? failure
    ) =>
        ServerConnection.Ask(
            new RespondToFriendInviteRequest { playerId = playerId, accept = accept },
            answer =>
            {
                UpdateInfo(answer.listFriendsInfo.friends, answer.listFriendsInfo.inviters);
                Report("RespondToFriendInvite", "inviterId", playerId, "accept", accept);
                success?.Invoke(answer.result, answer.listFriendsInfo);
            },
            failure
        );

    public virtual void RemoveFriend(string playerId, Action<AccountInfo[]>? success, Action? failure) =>
        ServerConnection.Ask(
            new RemoveFriendRequest { playerId = playerId },
            answer =>
            {
                UpdateInfo(answer.listFriends, null);
                Report("RemoveFriend", "friendId", playerId);
                success?.Invoke(answer.listFriends);
            },
            failure
        );

    private void Report(string name, params object?[] pairs) =>
        AnalyticsManager.Instance.FriendEvent(name, InvitersCount, pairs);

    /// <summary>
    /// Asks whether to invite a player from the last match, sends the invitation and shows the result.
    /// </summary>
    /// <param name="playerName">Formatted name, with tags escaped.</param>
    public void AddFriendDialog(string playerName, string playerId)
    {
        string gold = UIConfig.Instance.GoldColorHex;
        UIManager.Instance.ShowDialogMessage(
            TextsManager.GetTextFormat("friends_screen_add_to_friends", playerName, gold),
            () =>
            {
                UIManager.Instance.ShowPerformingOperationMessage();
                SendFriendInvite(
                    playerId,
                    result => ShowInviteResult(result, playerName),
                    UIManager.Instance.ShowDisconnectMessage
                );
            },
            cancelCallback: null
        );
    }

    internal static void ShowInviteResult(SendFriendInviteRequest.ResultType result, string playerName) =>
        DialogMessageScreen.ShowOkPrompt(
            Warning,
            result switch
            {
                SendFriendInviteRequest.ResultType.Success => "friends_screen_invite_sent",
                SendFriendInviteRequest.ResultType.PlayerFriendsLimitExceeded =>
                    "friends_screen_player_friends_limit_exceeded",
                SendFriendInviteRequest.ResultType.InviteeInvitesLimitExceeded =>
                    "friends_screen_invitee_invites_limit_exceeded",
                SendFriendInviteRequest.ResultType.AlreadyFriend => TextsManager.GetTextFormat(
                    "friends_screen_already_friend",
                    playerName,
                    UIConfig.Instance.GoldColorHex
                ),
                _ => "dialog_message_error_during_perform_operation",
            }
        );
}
