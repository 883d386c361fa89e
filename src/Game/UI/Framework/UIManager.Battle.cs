namespace Game;

public sealed partial class UIManager
{
    /// <summary>The camera rig of the battle.</summary>
    [Pending("finds the rig of the scene")]
    public GameCamera? GameCamera => null;

    [Pending("switches the camera of the menu")]
    public void UICameraSetActive(bool active) { }
}
