using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>The screen of a battle.</summary>
public sealed partial class HUDScreen : AbstractScreen2
{
    [Pending("its sticks")]
    public ScreenJoystick[] ScreenJoysticks => [];

    [Pending("its buttons")]
    public ActionButtonsComponent? ActionButtons => null;

    public override UIScreens GetScreenType() => UIScreens.HUDScreen;

    public override void LateUpdateScreen()
    {
        base.LateUpdateScreen();
        if (ClientManager.Instance.State is ClientState.Playing or ClientState.PlayingFinishedGame)
            UpdateGameCamera(BattleManager.Instance.LocalCharacter, false);
    }

    private static void UpdateGameCamera(Character? target, bool immediately) =>
        UIManager
            .Instance.GameCamera.OrNull()
            ?.UpdateCamera(
                target,
                immediately,
                BattleManager.Instance.EnableSkyBox,
                BattleManager.Instance.LowestHeigth
            );

    [Pending("shows a notice for some seconds")]
    public void ShowGameModeNotification(
        string localizedString,
        float durationSec,
        bool warning,
        EGameModeNotification ndType
    ) { }
}
