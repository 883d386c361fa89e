using Engine;
using Game.Meta;
using Game.UI2;
using KickResult = Game.Meta.KickGroupMemberRequest.ResultType;
using LeaderResult = Game.Meta.ChangeGroupLeaderRequest.ResultType;

namespace Game.Tests.Social;

public class FriendsScreenTests : SocialTest
{
    private readonly AbstractScreen2 _screen;

    public FriendsScreenTests()
    {
        Tell(["a", "b"], ["c", "<i>d"]);
        Scenes.Load("Lobby");
        RunUntil(() => GameUI.Instance.OrNull() is { IsInitialized: true });
        SceneObject lobby = GameUI.GetScreen(UIScreens.MainScreen)!.Object;
        Assert.True(lobby.Find("Purse/Friends")!.IsActive);
        lobby.Find("Purse/Friends")!.Get<Button>()!.Clicked.Raise();
        _screen = GameUI.GetScreen(UIScreens.FriendsScreen)!;
    }

    private void Tell(string[] friends, string[] inviters) =>
        Answer(
            RequestType.ListFriends,
            new ListFriendsRequest.Response
            {
                listFriendsInfo = new()
                {
                    friends = [.. friends.Select(id => Player(id, id != "b"))],
                    inviters = [.. inviters.Select(id => Player(id))],
                },
            }
        );

    private List<T> All<T>()
        where T : Component
    {
        List<T> found = [];
        _screen.Object.GetAll(found, Search.Below);
        return found;
    }

    private string[] Shown<T>()
        where T : FriendsCard => [.. All<T>().Select(card => card.AccountInfo?.playerId ?? "")];

    private void Open(string tab) => _screen.Object.Find("Choice/" + tab)!.Get<Toggle>()!.IsOn = true;

    private static void Press(Component card, string button) =>
        card.Object.Find(button)!.Get<Button>()!.Clicked.Raise();

    private static void Confirm() =>
        GameUI
            .GetScreen(UIScreens.DialogMessageScreen)!
            .Object.Find("Prompt/Buttons/Right")!
            .Get<Button>()!
            .Clicked.Raise();

    [Fact]
    public void Friends_are_listed_searched_for_and_accepted()
    {
        RunUntil(() => Shown<FriendResult>().Length == 2);
        FriendResult[] cards = [.. All<FriendResult>()];
        Assert.Equal(
            [true, false],
            cards.Select(card => card.Object.Find("Buttons/ToSquad")!.Get<Button>()!.IsInteractable)
        );

        // A search result can be invited; the friends list returns afterwards.
        Answer(RequestType.SearchPlayers, new SearchPlayersRequest.Response { accountInfo = [Player("x")] });
        Answer(RequestType.SendFriendInvite, new SendFriendInviteRequest.Response());
        TextInput field = All<TextInput>()[0];
        field.text = "x漢";
        Assert.Equal("x", FriendsScreenSearchTab.CheckMessage(field.text));
        Press(All<FriendsScreenSearchTab>()[0], "Panel/Find/Search");
        RunUntil(() => Shown<FriendResult>() is ["x"]);
        FriendResult found = All<FriendResult>()[0];
        Press(found, "Buttons/Add");
        Confirm();
        RunUntil(() => !found.Object.Find("Buttons/Add")!.Get<Button>()!.IsInteractable);
        Press(All<FriendsScreenSearchTab>()[0], "Panel/Find/Cancel");
        RunUntil(() => Shown<FriendResult>() is ["a", "b"]);

        // One of two requests is accepted; the other stays pending.
        Open("Requests");
        Assert.Equal(["c", "<i>d"], Shown<FriendsDayResult>());
        Answer(
            RequestType.RespondToFriendInvite,
            new RespondToFriendInviteRequest.Response
            {
                listFriendsInfo = new() { friends = [Player("c")], inviters = [Player("<i>d")] },
            }
        );
        Press(All<FriendsDayResult>()[0], "Buttons/Accept");
        RunUntil(() => Shown<FriendsDayResult>() is ["<i>d"]);
        Assert.True(Friends.Instance.IsAlreadyFriend("c"));
        _screen.OnBackButtonClicked();
        _screen.OnBackButtonClicked();
        Run(0.5f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void The_squad_has_its_leader_in_the_middle_and_survives_him()
    {
        string[] Places() =>
            [
                .. All<FriendsScreenSquadTab>()[0]
                    .Object.Find("Places")!
                    .Children.Select(place => place.Get<FriendsSquadCard>()?.AccountInfo?.playerId ?? "-"),
            ];
        Button Play() => All<FriendsScreenSquadTab>()[0].Object.Find("Play")!.Get<Button>()!;
        void Change(GroupInfo? squad)
        {
            Group.Instance.UpdateInfo(squad, false);
            FriendsUpdateContent.Instance.UpdateNow();
        }

        Open("Squad");
        Assert.Equal(["-", "-", "me", "-", "-"], Places());
        Assert.True(Play().IsInteractable);
        Change(Squad(1, "a", "me", "b"));
        Assert.Equal(["b", "me", "a", "-", "-"], Places());
        Assert.False(Play().IsInteractable);
        Assert.Equal(
            ["me"],
            All<FriendsSquadCard>()
                .Where(card => card.Object.Find("Remove")!.IsActive)
                .Select(card => card.AccountInfo!.playerId)
        );
        Change(Squad(2, "me", "a", "b", "c", "d"));
        Assert.Equal(["d", "c", "me", "b", "a"], Places());

        // A leader passes on the leadership before leaving.
        Answer(
            RequestType.ChangeGroupLeader,
            new GroupResponse<LeaderResult> { groupInfo = Squad(3, "a", "me", "b", "c", "d") }
        );
        Answer(RequestType.LeaveGroup, new EmptyResponse());
        Press(All<FriendsSquadCard>().First(card => card.IsLeader), "Remove");
        Confirm();
        RunUntil(() => Group.Instance.GroupInfo == null);
        Assert.Equal([RequestType.ChangeGroupLeader, RequestType.LeaveGroup], Asked[^2..]);
        Assert.Equal(["-", "-", "me", "-", "-"], Places());

        // Kicks another member.
        Change(Squad(9, "me", "a", "b"));
        Answer(
            RequestType.KickGroupMember,
            new GroupResponse<KickResult> { groupInfo = Squad(10, "me", "b") }
        );
        Press(All<FriendsSquadCard>().First(card => card.AccountInfo!.playerId == "a"), "Remove");
        Confirm();
        RunUntil(() => Places() is ["b", "-", "me", "-", "-"]);
    }
}
