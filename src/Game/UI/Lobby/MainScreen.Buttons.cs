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

    public void PlayerProfileButtonClicked() => GameUI.OpenScreen(UIScreens.PlayerScreen);

    public void LevelUpRoadmapScreenButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.RoadmapScreen);
        ClaimAction.CanShow(false);
    }

    public void StartGameButtonClicked() => UIManager.Instance.PlayButtonClick();

    public void TasksScreenButtonClicked() => GameUI.OpenScreen(UIScreens.QuestScreen);

    public void ClanButtonClicked() => DialogMessageScreen.ShowOkPrompt("menu_clan", "comingsoon_line");

    public void HeroesScreenButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.CollectionScreen);
        CharactersAlertAction.Reset();
    }

    public void SelectOfflineMapButtonClicked() => GameUI.OpenScreen(UIScreens.IntelScreen);

    public void SettingsButtonClicked() => SettingsScreen.Open();

    public void CallKillScreen() => GameUI.OpenScreen(UIScreens.KillScreen);

    public void FriendsScreenButtonClicked() => GameUI.OpenScreen(UIScreens.FriendsScreen);

    public void LeaguesButtonClicked()
    {
        GameUI.OpenScreen(UIScreens.LeaguesScreen);
        LeaguesAlertAction.CanShow(false);
    }

    public void DiscordButtonClicked() => App.OpenAddress(_community);

    public void ShopChestButtonClicked()
    {
        if (_chestButton is { IsActive: true })
            ShopScreen.FocusChest();
        else
            ShopButtonClicked();
    }
}
