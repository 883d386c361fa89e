namespace Game.UI2.Editor;

public enum UiTestLaunchType
{
    /// <summary>The screens are looked at where they stand.</summary>
    ThisScene,

    /// <summary>The lobby starts, and "Test UI" of the developers' bar opens the screen.</summary>
    MenuSceneButton,
}

/// <summary>Starts a scene in which a screen is being worked on.</summary>
public sealed class ScreenEditorRuntime : Component
{
    /// <summary>Holds the screens that are being worked on.</summary>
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
