using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Online;

/// <summary>A member of a squad. The server plays its leader, and a rival who invites him to another squad.</summary>
public sealed class SquadTests : LifeTest
{
    private const string Leader = "leader";
    private const string Rival = "rival";

    private readonly string _leaderId;

    public SquadTests()
    {
        Server.Prepare = player => player.isTutorialScenePassed = true;
        Server.SearchTime = 2;
        Enter();
        _leaderId = Server.Act(Leader, new LeaveGroupRequest());
    }

    private static string Me => Account.PlayerId;

    private static string[] Squad =>
        Group.Instance.GroupInfo is { } squad
            ? [squad.leader.playerId, .. squad.members.Select(member => member.playerId)]
            : [];

    private static bool IsFree => Session.State is ClientState.Idle or ClientState.WatchingGameResult;

    private static bool IsInLobby =>
        GameUI.CurrentScreenType == UIScreens.MainScreen && !DialogMessageScreen.IsShown;

    /// <summary>Orders that have gone wrong once.</summary>
    private static readonly string[][] Known =
    [
        [
            "Time passes",
            "Time passes",
            "Time passes",
            "The leader searches",
            "The leader stops",
            "He goes back",
        ],
        ["The leader searches", "The connection breaks", "The leader stops"],
        ["The server is slow", "He waits for an answer", "The leader searches", "Time passes", "Time passes"],
    ];

    [Fact]
    public void Whatever_happens_in_any_order_client_and_server_agree_in_the_end()
    {
        ExpectError("Received MatchmakingFailed event in state = SearchingMatch");
        Server.Fails = true;
        Click("Play");
        Wait(3);
        Server.Fails = false;
        Dictionary<string, Action> actions = new()
        {
            ["The leader searches"] = () => Server.Act(Leader, new StartMatchmakingRequest()),
            ["The leader stops"] = () => Server.Act(Leader, new StopMatchmakingRequest()),
            ["The leader removes him"] = () =>
                Server.Act(Leader, new KickGroupMemberRequest { memberId = Me }),
            ["The leader invites him"] = () => Invite(Leader),
            ["The rival invites him"] = () => Invite(Rival),
            ["No matches are found"] = () => Server.Fails = true,
            ["The match ends"] = () => Server.EndMatch(Me),
            ["The server is slow"] = () => Server.Delay = 3,
            ["The connection breaks"] = BreakConnection,
            ["He waits for an answer"] = () => ServerConnection.Ask(new GetNewsRequest(), null, null),
            ["He says yes"] = () => Answer(Key.Return),
            ["He says no"] = () => Answer(Key.Escape),
            ["He goes back"] = GoBack,
            ["He plays"] = Play,
            ["Time passes"] = () => Wait(3),
        };
        Random random = new(3);
        for (int round = 0; round < 7; round++)
        {
            JoinLeader();
            if (round % 3 == 0)
            {
                Server.Act(Leader, new StartMatchmakingRequest());
                UntilScreen(UIScreens.HUDScreen, 20);
                Server.EndMatch(Me);
            }
            // Whoever leaves a match may still have a place in it, which he gets back when he presses Play.
            bool hasLeft = false;
            foreach (string name in Known.ElementAtOrDefault(round) ?? random.GetItems([.. actions.Keys], 12))
            {
                Logger.Log($"{name} ({Session.State}, {GameUI.CurrentScreenType})");
                bool wasPlaying = Session.IsPlayingOnlineMatch();
                actions[name]();
                hasLeft |= wasPlaying && Session.State == ClientState.Idle || name == "The connection breaks";
                Wait(random.NextSingle());
            }
            Logger.Log("That was all");
            (Server.Delay, Server.Fails) = (0.1f, false);
            Wait(4);
            Server.Act(Leader, new StopMatchmakingRequest());
            Server.Act(Rival, new StopMatchmakingRequest());
            Until(
                () =>
                {
                    Server.EndMatch(Me);
                    bool isExpected = Server.IsSearchingOrPlaying(Me);
                    if (isExpected && IsFree && hasLeft)
                        ReturnToMatch();
                    return IsFree && !isExpected;
                },
                "Client and server disagree about the match",
                50
            );
            Assert.Equal(Server.GetSquad(Me), Squad);
            Until(
                () =>
                {
                    Answer(Key.Escape);
                    GoBack();
                    return IsInLobby && Session.State == ClientState.Idle;
                },
                "There is no way back to the lobby"
            );
        }
    }

    private void Invite(string inviter) => Server.Act(inviter, new SendGroupInviteRequest { playerId = Me });

    /// <summary>An older invitation may come first.</summary>
    private void JoinLeader() =>
        Until(
            () =>
            {
                if (Message == null)
                    Invite(Leader);
                Wait(0.5f);
                Answer(Key.Return);
                Wait(0.5f);
                return Squad.Length > 1 && Squad[0] == _leaderId;
            },
            "he can't join the squad",
            40
        );

    /// <summary>Not while the client asks for the game server, because that is logged as an error.</summary>
    private void BreakConnection()
    {
        if (Session.State <= ClientState.SearchingMatch || !ServerConnection.Instance.IsBusy)
            Server.Last!.Cut();
    }

    private void Answer(Key key)
    {
        if (Message != null && Message != TextsManager.GetText("dialog_message_quit_the_game"))
            Desktop.Tap(key);
    }

    private void GoBack()
    {
        if (Message == null && GameUI.CurrentScreenType != UIScreens.MainScreen)
            Desktop.Tap(Key.Escape);
    }

    private void Play()
    {
        if (IsInLobby)
            Click("Play");
    }

    private void ReturnToMatch()
    {
        Answer(Key.Escape);
        GoBack();
        Play();
    }

    [Fact]
    public void Invitations_and_a_removal_are_told_after_the_match()
    {
        JoinLeader();
        // As if another member of the same squad had invited him, too.
        Invite(Leader);
        Wait(1);
        Assert.Null(Message);
        Server.Act(Leader, new StartMatchmakingRequest());
        UntilScreen(UIScreens.MatchmakerScreen);
        Invite(Rival);
        UntilScreen(UIScreens.HUDScreen, 20);
        Assert.Equal(
            [TeamId.GANG, TeamId.GANG],
            Session.GetMatchInfo()!.players.Where(player => !player.isBot).Select(player => player.team)
        );
        Server.Act(Leader, new KickGroupMemberRequest { memberId = Me });
        Wait(1);
        Assert.False(DialogMessageScreen.IsShown);
        Assert.Empty(Squad);

        Session.LeaveMatch(false);
        Server.EndMatch(Me);
        Read(TextsManager.GetText("friends_screen_kicked"));
        Read("Join the squad");
        Assert.Equal(2, Squad.Length);

        // Who has already joined another squad isn't told of a removal from the last one.
        Invite(Leader);
        Until(() => Message != null, "the second invitation is lost", 31);
        Server.Act(Rival, new KickGroupMemberRequest { memberId = Me });
        Read("Join the squad");
        Wait(2);
        Assert.Equal((_leaderId, null), (Squad[0], Message));

        void Read(string message)
        {
            Until(() => Message?.StartsWith(message) == true, $"this is not told: {message}", 31);
            Wait(1);
            Answer(Key.Return);
            Wait(1);
        }
    }

    [Fact]
    public void Who_has_left_a_match_chooses_among_the_friends_who_have_invited_him_meanwhile()
    {
        Click("Play");
        UntilScreen(UIScreens.HUDScreen, 20);
        foreach (string friend in (string[])[Leader, Rival, Rival])
            Invite(friend);
        Wait(1);
        Session.LeaveMatch(false);
        Until(() => Message != null, "nobody invites him", 16);
        Until(() => Message == null, "the last friend asks forever", 16);
        Until(() => Message != null, "the first friend doesn't ask", 1);
        Wait(1);
        Answer(Key.Return);
        Wait(1);
        Assert.Equal([_leaderId, Me], Squad);

        // Once he has chosen, nobody else asks.
        Invite(Rival);
        Until(() => Message != null, "the last friend can't ask again", 16);
        Invite("late");
        Wait(1);
        Answer(Key.Return);
        Wait(16);
        Assert.Null(Message);
        Assert.Equal(Server.GetSquad(Server.Act(Rival, new GetNewsRequest())), Squad);
    }

    [Fact]
    public void A_search_that_begins_while_his_game_starts_waits_for_the_first_screen()
    {
        JoinLeader();
        Begin();
        Until(() => Squad.Length > 1, "he isn't in his squad any more");
        Assert.False(GameUI.Instance.Exists());
        Server.Act(Leader, new StartMatchmakingRequest());
        UntilScreen(UIScreens.MatchmakerScreen);
    }

    /// <summary>The match ends and its server closes while his client loads the level.</summary>
    [Fact]
    public void Who_returns_too_late_for_the_end_of_a_match_sees_its_result()
    {
        Click("Play");
        UntilScreen(UIScreens.HUDScreen, 20);
        Session.LeaveMatch(false);
        Wait(1);
        GameServerConfig.Instance.finishedMatchDuration = 0;
        Desktop.ClickMiddle(Screen.FindBelow("Play")!);
        Until(() => Session.State == ClientState.PreparingMatch, "he can't return");
        Server.EndMatch(Me);
        UntilScreen(UIScreens.PostmatchRewardsScreen, 20);
        Assert.Null(Message);
    }

    [Fact]
    public void What_comes_from_a_match_that_he_has_left_does_not_matter()
    {
        Click("Play");
        Until(() => Session.State == ClientState.PreparingMatch, "he finds no match");
        // Before the address of its game server has come.
        Session.LeaveMatch(false);
        Wait(1);
        Click("Play");
        UntilScreen(UIScreens.HUDScreen, 20);
        Server.Delay = 1;
        Server.EndMatch(Me);
        Session.LeaveMatch(false);
        Wait(0.5f);
        Click("Play");
        UntilScreen(UIScreens.HUDScreen, 20);
        Assert.Equal(1, Session.FinishedMatchesCount);
        Assert.Null(ClientManager.LastMatchResult);
    }
}
