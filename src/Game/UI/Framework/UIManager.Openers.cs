using Game.UI2;

namespace Game;

// Opens the screens before, during and after a match.
public partial class UIManager
{
    private HUDScreen? _hud;

    public void ActivateStartScreen()
    {
        DialogMessageScreen.HideWait();
        GameUI.OpenScreen(UIScreens.MainScreen);
    }

    /// <summary>Opens the HUD as soon as it exists.</summary>
    public void ActivateGameScreen() => Run(ActivateGameScreenRoutine());

    private IEnumerator<Wait> ActivateGameScreenRoutine()
    {
        while (GameUI.Instance is not { IsInitialized: true })
            yield return Wait.Frame;
        _prevStates.Clear();
        GameUI.OpenScreen(UIScreens.HUDScreen);
        _hud = GameUI.GetScreenByType<HUDScreen>();
        _screenJoysticks = _hud?.ScreenJoysticks ?? [];
        _cameraStick = Array.Find(_screenJoysticks, s => s.IsCameraStick);
    }

    /// <summary>Shows a spinner while the server looks for a match.</summary>
    public void SetEstimatedMatchmakingTime(int estimatedWaitTime) =>
        DialogMessageScreen.ShowPerformingOperationMessage();

    /// <summary>Shows both teams before the match.</summary>
    public void ActivateGameInfoScreen(Meta.MatchInfo matchInfo, bool canSelectPresets, bool offline)
    {
        DialogMessageScreen.HideWait();
        GameUI.OpenScreen(
            UIScreens.PrematchScreen,
            new PrematchScreenNew.ScreenData
            {
                MatchInfo = matchInfo,
                CanSelectPresets = canSelectPresets,
                Offline = offline,
            }
        );
    }

    /// <param name="data">Null when a legacy screen only changes its tab.</param>
    public virtual void ActivateGameResultScreen(Meta.MatchDoneEvent? data, int tabIndex, bool fromFakeScreen)
    {
        if (data != null)
            ActivateFakeGameResultScreen(data);
    }

    /// <summary>Shows the best players first, then the rewards of the match.</summary>
    public void ActivateFakeGameResultScreen(Meta.MatchDoneEvent data)
    {
        DialogMessageScreen.HideWait();
        GameUI.OpenScreen(
            UIScreens.PostmatchRewardsScreen,
            new PostmatchScreen.ScreenData { MatchData = data }
        );
    }

    /// <summary>Shows the matchmaking screen.</summary>
    public void ActivateMatchmakingScreen(string matchmakingSecret)
    {
        DialogMessageScreen.HideWait();
        GameUI.OpenScreen(
            UIScreens.MatchmakerScreen,
            new MatchmakerScreen.ScreenData { Secret = matchmakingSecret }
        );
        ScreenReports.MatchmakingShown();
    }
}
