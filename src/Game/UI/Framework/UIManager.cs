namespace Game;

/// <summary>Opens and closes the screens.</summary>
public sealed partial class UIManager : Singleton<UIManager>
{
    public static bool EnableDebugUI;
    public static bool EnableDebugFPS;

    [Pending("the shared dialog")]
    public void ShowDialogMessage(string text) { }

    [Pending("the shared dialog")]
    public void HideDialogMessage(bool immediate = false) { }
}
