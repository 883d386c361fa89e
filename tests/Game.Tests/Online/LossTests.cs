/*
 * Takes the game to a given place, breaks its connection with the meta server and checks that the
 * player learns the reason and can go on. GoTo reaches the place from the lobby or from a fresh
 * start; then the test either cuts the link while the server is away, or Refuse closes it with a
 * KickReason. UntilBack waits for the return after a refusal, so that the next one has a connected
 * game to start from. A second test follows one drop through the log of MetaDisconnectDebug.
 */
using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Online;

/// <summary>Loss of the connection with the meta server, at every stage of the game and for every reason.</summary>
public sealed class LossTests : LifeTest
{
    /// <summary>
    /// The order matters: the test enters the lobby first for the places that come after Tutorial.
    /// </summary>
    public enum Place
    {
        Title,
        Tutorial,
        Lobby,
        Search,
        Battle,
        Result,
    }

    private static bool IsOnline => ServerConnection.Instance.IsAuthed;

    [Theory]
    [InlineData(Place.Title)]
    [InlineData(Place.Tutorial)]
    [InlineData(Place.Lobby)]
    [InlineData(Place.Search)]
    [InlineData(Place.Battle)]
    [InlineData(Place.Result)]
    public void A_player_is_told_why_and_has_a_way_on(Place place)
    {
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Prefs.Save();
        // Set before the player logs in, as it decides whether the tutorial still lies ahead.
        Server.Prepare = player => player.isTutorialScenePassed = place != Place.Tutorial;
        if (place > Place.Tutorial)
            Enter();

        GoTo(place);
        // Away first, so that an immediate attempt to reconnect finds no server.
        Server.IsAway = true;
        Server.Last!.Cut();
        Wait(0.1f);
        EndTutorial(place);
        // The first match is only searched for if the connection is back before the player is in the lobby.
        Wait(place == Place.Tutorial ? 3 : 6);
        if (place == Place.Title)
            Assert.Equal(Text("dialog_message_cant_connect_to_game_server"), Trouble);
        Server.IsAway = false;
        Until(() => IsOnline && !DialogMessageScreen.IsShown, "the connection does not come back");
        // Battles, their results and matchmaking continue, and the tutorial leads into the first match.
        UntilScreen(
            place switch
            {
                Place.Tutorial or Place.Search => UIScreens.MatchmakerScreen,
                Place.Battle => UIScreens.HUDScreen,
                Place.Result => UIScreens.PostmatchRewardsScreen,
                _ => UIScreens.MainScreen,
            }
        );

        // The required update comes last because the game does not get back from it: it stays
        // offline and opens something on the desktop instead.
        Refuse(place, KickReason.ServerIsUpdating, "dialog_message_kick_server_is_updating");
        UntilBack(place);
        Refuse(place, KickReason.Multilogin, "dialog_message_kick_multilogin");
        UntilBack(place);
        Refuse(place, KickReason.UpdateRequired, "dialog_message_kick_update_required");
        Assert.NotEmpty(Desktop.Opened);
        Assert.False(IsOnline);
    }

    private void UntilBack(Place place)
    {
        Until(() => IsOnline && !DialogMessageScreen.IsShown, "no way back");
        UntilScreen(place == Place.Tutorial ? UIScreens.MatchmakerScreen : UIScreens.MainScreen);
    }

    private void Refuse(Place place, KickReason reason, string text)
    {
        GoTo(place);
        Server.Last!.Close((int)reason);
        Wait(0.1f);
        EndTutorial(place);
        // The title screen explains the other two reasons itself and offers another try; a
        // required update is explained in the dialog even there.
        if (place == Place.Title && reason != KickReason.UpdateRequired)
        {
            Until(() => Trouble == Text(text), $"{reason} is not explained");
            Click(Root("Player").FindBelow("Again")!);
            return;
        }
        Until(() => Message == Text(text), $"{reason} is not explained");
        if (place == Place.Lobby)
        {
            // A background request that times out later neither hides the dialog nor logs in behind it.
            ExpectError("Request timeout:UpdateRegionPriorities");
            Account.UpdateRegionPriorities([], manual: false);
            // Longer than the request takes to time out, so that the dialog is checked after the
            // error.
            Wait(12);
            Assert.Equal(Text(text), Message);
        }
        Wait(1);
        // Only an updating server may have let the player in again by now.
        Assert.True(!IsOnline || reason == KickReason.ServerIsUpdating);
        Click(Dialog.Find("Prompt/Buttons/Left")!);
    }

    /// <summary>The analytics event for developers.</summary>
    [Fact]
    public void A_time_without_connection_is_recorded()
    {
        Server.Prepare = player => player.isTutorialScenePassed = true;
        Enter();
        // Both are static and would stay on for other tests, hence the finally.
        MetaDisconnectDebug.IsActive = UIManager.EnableDebugUI = true;
        try
        {
            MetaDisconnectDebug.Instance.Init();
            Wait(2);
            Server.IsAway = true;
            Server.Last!.Cut();
            Wait(1);
            ExpectError("Request timeout:UpdateRegionPriorities");
            Account.UpdateRegionPriorities([], manual: false);
            Until(() => MetaDisconnectDebug.Instance.Drops.Count == 1, "no record", 12);
            MetaDisconnectDebug.ConnectionDropLog drop = MetaDisconnectDebug.Instance.Drops[0];
            Assert.Equal(("Idle", 0), (drop.ClientState, drop.TimeEnd));
            Assert.Contains("Last Request: Game.Meta.PingRequest", drop.PreviousMetaCalls);
            Assert.Contains(drop.PreviousMetaCalls, line => line.Contains("Socket closed"));
            Server.IsAway = false;
            // TimeEnd is 0 while the connection is lost and exceeds TimeStart once it is back.
            Until(() => drop.TimeEnd > drop.TimeStart, "it never ends");
        }
        finally
        {
            MetaDisconnectDebug.IsActive = UIManager.EnableDebugUI = false;
        }
    }

    private static string Text(string key) => TextsManager.GetText(key)!;

    /// <summary>The error on the title screen; null if there is none.</summary>
    private static string? Trouble =>
        Root("Player").Find("Trouble") is { IsActive: true } shown
            ? shown.FindBelow("Reason")!.Get<Text>()!.Value
            : null;

    private static void EndTutorial(Place place)
    {
        if (place == Place.Tutorial)
            Scenes.Find<TutorialTriggerBase>()!.HandleFinishTutorial(default!);
    }

    /// <summary>
    /// Title and Tutorial restart the program. For Search, Battle and Result nothing is done if the
    /// game is in that state already, as a battle can be after a reconnect. Otherwise the way leads
    /// through the lobby, and each place returns at its own screen.
    /// </summary>
    private void GoTo(Place place)
    {
        switch (place)
        {
            case Place.Title:
                // Holds back the server's answer long enough for the state Authing to be observed;
                // the short delay afterwards lets logins through again.
                Server.Delay = 1000;
                Begin();
                Until(
                    () => ServerConnection.Instance is { State: ServerConnection.ConnectionState.Authing },
                    "no login"
                );
                Server.Delay = 0.1f;
                return;
            case Place.Tutorial:
                Server.SearchTime = 1000;
                Begin();
                Until(() => Session.State == ClientState.Playing, "no tutorial");
                return;
            case Place.Search when Session.State == ClientState.SearchingMatch:
            case Place.Battle when Session.State == ClientState.Playing:
            case Place.Result when Session.State == ClientState.WatchingGameResult:
                return;
        }
        UntilScreen(UIScreens.MainScreen);
        if (place == Place.Lobby)
            return;
        // A search of 1000 does not end while the test runs, so the matchmaker screen stays; 0.5
        // leads into a match quickly.
        Server.SearchTime = place == Place.Search ? 1000 : 0.5f;
        Click("Play");
        if (place == Place.Search)
        {
            UntilScreen(UIScreens.MatchmakerScreen);
            return;
        }
        UntilScreen(UIScreens.HUDScreen);
        if (place == Place.Battle)
            return;
        Server.Match!.Finish(TeamId.GANG);
        UntilScreen(UIScreens.PostmatchRewardsScreen, 20);
    }
}
