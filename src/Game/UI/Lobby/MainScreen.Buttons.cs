namespace Game.UI2;

// Buttons that open other screens.
public sealed partial class MainScreen
{
    /// <summary>A button that is hidden if its target screen doesn't exist.</summary>
    public sealed class ScreenButton
    {
        public UIScreens screen;
        public SceneObject button = null!;
    }

    [Authored]
    private ScreenButton[] _screenButtons = [];

    [Authored]
    private AlertAction[] _alerts = [];

    /// <summary>URL of the community page. If empty, the button is hidden.</summary>
    [Authored]
    private string _community = "";

    [Authored]
    private SceneObject _communityButton = null!;

    private void HideUnusedButtons()
    {
        _communityButton.IsActive = _community != "";
        foreach (ScreenButton entry in _screenButtons)
            entry.button.IsActive = CanOpen(entry.screen);
    }

    private static bool CanOpen(UIScreens screen) => GameUI.GetScreen(screen).Exists();

    [CalledByContent]
    public void PlayerProfileButtonClicked() => GameUI.OpenScreen(UIScreens.PlayerScreen);

    [CalledByContent]
    public void LevelUpRoadmapScreenButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.RoadmapScreen);
        ClaimAction.CanShow(false);
    }

    [CalledByContent]
    public void StartGameButtonClicked() => UIManager.Instance.PlayButtonClick();

    [CalledByContent]
    public void TasksScreenButtonClicked() => GameUI.OpenScreen(UIScreens.QuestScreen);

    [CalledByContent]
    public void ClanButtonClicked() => DialogMessageScreen.ShowOkPrompt("menu_clan", "comingsoon_line");

    [CalledByContent]
    public void HeroesScreenButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.CollectionScreen);
        CharactersAlertAction.Reset();
    }

    public void SelectOfflineMapButtonClicked() => GameUI.OpenScreen(UIScreens.IntelScreen);

    [CalledByContent]
    public void SettingsButtonClicked() => SettingsScreen.Open();

    public void CallKillScreen() => GameUI.OpenScreen(UIScreens.KillScreen);

    [CalledByContent]
    public void FriendsScreenButtonClicked() => GameUI.OpenScreen(UIScreens.FriendsScreen);

    [CalledByContent]
    public void LeaguesButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.LeaguesScreen);
        LeaguesAlertAction.CanShow(false);
    }

    [CalledByContent]
    public void DiscordButtonClicked() => App.OpenAddress(_community);

    [CalledByContent]
    public void ShopChestButtonClicked()
    {
        if (_chestButton is { IsActive: true })
            ShopScreen.FocusChest();
        else
            ShopButtonClicked();
    }
}
