namespace Game.UI2.Editor;

public enum UiTestLaunchType
{
    /// <summary>Shows the screens in the scene that is being edited.</summary>
    ThisScene,

    /// <summary>Starts the lobby, where "Test UI" of the debug bar opens the screen.</summary>
    MenuSceneButton,
}

/// <summary>Starts a scene in which a screen is being edited.</summary>
public sealed class ScreenEditorRuntime : Component
{
    /// <summary>Parent of the screens that are being edited.</summary>
    [Authored]
    public SceneObject ScreenRoot = null!;

    [Authored]
    public UIScreens screenToShow = UIScreens.UiTestScreen;

    [Authored]
    public UiTestLaunchType runType;

    protected override void OnStart()
    {
        if (runType != UiTestLaunchType.MenuSceneButton)
            return;
        foreach (SceneObject screen in ScreenRoot.Children.ToArray())
            screen.DestroyNow();
        MainMenuDebugButtons.Data.WindowToShow = screenToShow;
        Scenes.Load(UIConfig.Instance.menuSceneName);
    }
}
