namespace Game.UI2;

/// <summary>Makes the button on the same object open a screen.</summary>
public sealed class UiScreenButton : Component
{
    [Authored]
    public UIScreens Screen;

    protected override void OnWake()
    {
        Button? button = Object.Get<Button>();
        button.OrNull()?.Clicked.Clear();
        button.OrNull()?.Clicked.Add(() => GameUI.OpenScreen(Screen));
    }
}
