using Game.Meta;

namespace Game;

/// <summary>Provides sample friends, a squad and a chat without a server.</summary>
public sealed class SampleFriends : Friends
{
    /// <summary>Call this before the screens are created.</summary>
    public static void Begin()
    {
        LaunchParams.Init(offline: false, server: false);
        SampleConnection.Start(_ => false);
        Instance = new SampleFriends();
        ChatEngineManager.Service = new SampleChat();
        // The lobby needs a league, which the server normally sends at login.
        Meta.Account record = Account.Instance.ToRecord();
        if (LeagueConfig.Instance.GetLastSubLeagueState(0) is { } league)
            (record.currentLeague, record.currentSubLeague) = (
                league.leagueId.value,
                league.subLeagueId.value
            );
        Account.Instance.Init(record, false);
    }

    private readonly ListFriendsInfo _list = new()
    {
        friends =
        [
            Make("Mirabel", "FR", 0, true, "KETTL"),
            Make("Bruno", "IT", 1, true),
            Make("Hanna", "DE", 2, false),
            Make("Oskar", "EE", 3, false, "TWEED"),
            Make("Somebody with a rather long name", "", 4, true),
        ],
        inviters = [Make("Gravy", "IE", 5, true), Make("<b>Loop</b>", "HU", 1, false)],
    };

    private static AccountInfo Make(
        string name,
        string country,
        int face,
        bool online,
        string tag = "",
        string? id = null
    ) =>
        new()
        {
            playerId = id ?? name,
            Name = name,
            countryCode = country,
            avatarId = AvatarConfig.Instance.avatars[face].id.value,
            online = online,
            tag = tag,
            tagColor = 1,
        };

    /// <summary>Call this after the screens have been created.</summary>
    public static void Join() =>
        Group.Instance.UpdateInfo(
            new()
            {
                groupId = "sample",
                leader = Make(Account.Instance.Name, "AT", 0, true, id: Account.Instance.PlayerId),
                members = [Make("Mirabel", "FR", 0, true, "KETTL"), Make("Hanna", "DE", 2, false)],
            },
            false
        );

    public override void ListFriends(Action<ListFriendsInfo>? success, Action? failure)
    {
        UpdateInfo(_list.friends, _list.inviters);
        success?.Invoke(_list);
    }

    public override void SearchPlayers(string playerName, Action<AccountInfo[]>? success, Action? failure) =>
        success?.Invoke([Make(playerName, "be", 2, true), _list.friends[0]]);
}
