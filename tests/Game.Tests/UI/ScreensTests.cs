using Engine;
using Game.UI2;

namespace Game.Tests;

public class ScreensTests : GameTest
{
    /// <summary>Opens the lobby in its state after the launch.</summary>
    private static void OpenLobby()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
    }

    private static Button DialogButton(string name) =>
        GameUI
            .GetScreen(UIScreens.DialogMessageScreen)!
            .Object.Find("Prompt/Buttons/" + name)!
            .Get<Button>()!;

    [Fact]
    public void Play_leads_into_a_battle_and_home_out_of_it()
    {
        OpenLobby();
        GameUI.GetScreen(UIScreens.MainScreen)!.OnPlayButtonClicked();
        Run(6);
        Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
        Assert.IsType<HUDScreen>(UIManager.Instance.CurrentState.screen);
        Assert.NotNull(UIManager.Instance.GameCamera);
        Assert.Equal((true, false), (Pointers.IsMultitouch, UiPainter.HidesWorld));

        UIManager.Instance.HomeButtonClick();
        Run(0.5f);
        DialogButton("Left").Clicked.Raise();
        Run(0.5f);
        Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
        UIManager.Instance.HomeButtonClick();
        DialogButton("Right").Clicked.Raise();
        Run(0.5f);
        Assert.Equal(ClientState.Idle, ClientManager.Instance.State);
        Assert.IsType<MainScreen>(UIManager.Instance.CurrentState.screen);
        Assert.False(BattleManager.Instance.Exists());
        UIManager.Instance.ActivatePreviousScreen();
        Assert.IsType<MainScreen>(UIManager.Instance.CurrentState.screen);
    }

    [Fact]
    public void The_scene_for_work_on_a_screen_hands_it_to_the_lobby()
    {
        Scenes.Load("ScreenEditor");
        Run(1);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Assert.Equal(UIScreens.UiTestScreen, MainMenuDebugButtons.Data.WindowToShow);
        MainMenuDebugButtons.Data.WindowToShow = UIScreens.MainScreen;
    }

    [Fact]
    public void The_dialog_asks_and_a_locked_wait_stays()
    {
        OpenLobby();
        string answers = "";
        DialogMessageScreen.ShowOkCancelPrompt("dialog_message_warning", "7", () => answers += "yes");
        Run(0.5f);
        DialogButton("Right").Clicked.Raise();
        Run(0.5f);
        Assert.Equal("yes", answers);
        Assert.False(DialogMessageScreen.IsShown);

        object owner = new();
        DialogMessageScreen.ShowPerformingOperationMessage(owner);
        DialogMessageScreen.HideDialogMessage();
        Run(0.5f);
        Assert.True(DialogMessageScreen.IsShown);
        DialogMessageScreen.HideDialogMessage(false, owner);
        Run(0.5f);
        Assert.False(DialogMessageScreen.IsShown);

        DialogMessageScreen.ShowTemporaryOkCancelPrompt("", "", () => answers += "!", null, "", false, 1);
        Run(1.5f);
        Assert.False(DialogMessageScreen.IsShown);
        Assert.Equal("yes", answers);
    }

    [Fact]
    public void An_operation_leaves_a_question_alone_and_the_question_ends_with_its_screen()
    {
        OpenLobby();
        DialogMessageScreen.ShowOkCancelPrompt("dialog_message_warning", "7");
        DialogMessageScreen.ShowPerformingOperationMessage();
        Run(0.5f);
        Assert.True(DialogMessageScreen.IsPrompting);
        DialogMessageScreen.HideDialogMessage();
        Run(0.5f);
        Assert.True(DialogMessageScreen.IsPrompting);

        // The spinner of a pending operation reappears when the dialog over it is answered.
        DialogMessageScreen.ShowPerformingOperationMessage(this);
        DialogButton("Right").Clicked.Raise();
        Run(0.5f);
        Assert.Equal((false, true), (DialogMessageScreen.IsPrompting, DialogMessageScreen.IsShown));
        DialogMessageScreen.HideDialogMessage(true, this);
        DialogMessageScreen.ShowAfk(9, null);
        Assert.False(GameUI.GetScreen(UIScreens.DialogMessageScreen)!.Object.Find("Wait")!.IsActive);
        DialogMessageScreen.HideDialogMessage(true);

        DialogMessageScreen.ShowOkCancelPrompt("dialog_message_warning", "7");
        GameUI.OpenScreen(UIScreens.PlayerScreen);
        Run(0.5f);
        Assert.False(DialogMessageScreen.IsShown);
        DialogMessageScreen.ShowOkPrompt("dialog_message_warning", "7");
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.5f);
        Assert.True(DialogMessageScreen.IsShown);
    }

    /// <summary>Going back restores the selected tabs, unless the caller asked for another one.</summary>
    [Fact]
    public void Tabs_and_data_come_back_with_their_screen()
    {
        OpenLobby();
        GameUI.OpenScreen(UIScreens.UiTestScreen);
        UiTestScreen screen = GameUI.GetScreenByType<UiTestScreen>()!;
        screen.OpenTab2();
        SceneObject tabs = screen.Object.Find("Tabs")!;
        UiTestScreenLineTab line = tabs.GetBelow<UiTestScreenLineTab>(true)!;
        UiTestScreenDiagonalTab diagonal = tabs.GetBelow<UiTestScreenDiagonalTab>(true)!;
        line.Set2();

        screen.OpenScreenWithTab2();
        Text number = line.Object.Find("State")!.Get<Text>()!;
        Assert.Equal("3", number.Value);
        screen.OpenTab1();
        Assert.False(line.Object.Get<Canvas>()!.IsEnabled);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Assert.False(diagonal.Object.Get<Canvas>()!.IsEnabled);

        // Opening the lobby clears the navigation history.
        screen.OpenScreenWithTab2();
        screen.OpenGreen();
        Assert.True(diagonal.Object.Get<Canvas>()!.IsEnabled);
        GameUI.BackToPreviousScreen(true);
        Assert.Equal("3", number.Value);
        Assert.True(line.Object.Get<Canvas>()!.IsEnabled);
        Assert.Equal(new Color(1, 0, 1, 1), screen.Object.Find("Colour")!.Get<Text>()!.Color);
        GameUI.BackToPreviousScreen(true);
        Assert.IsType<MainScreen>(UIManager.Instance.CurrentState.screen);
    }
}
