namespace Game;

public sealed partial class UIManager
{
    /// <summary>The camera rig of the battle.</summary>
    [Pending("finds the rig of the scene")]
    public GameCamera? GameCamera => null;

    [Pending("switches the camera of the menu")]
    public void UICameraSetActive(bool active) { }

    [Pending("gathers the frame's movement from sticks and keys")]
    public PlayerInput GetPlayerInput() => default;

    [Pending("gathers the frame's buttons")]
    public PlayerActionInput GetPlayerActionInput() => default;

    [Pending("opens the battle's screen")]
    public void ActivateGameScreen() { }

    [Pending("opens the screen that matches are started from")]
    public void ActivateStartScreen() { }
}
