namespace Game;

/// <summary>Shows the version at the bottom of the screen.</summary>
public sealed class HudVersionDisplay : Component
{
    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI)
            return;
        Vector2 screen = App.ScreenSize;
        Overlay.LabelStyle = new() { Size = (int)screen.Y * 2 / 100, Align = Align.MiddleCenter };
        Overlay.Label(new(screen.X * 0.5f, screen.Y - 10, 0, 0), "Version: " + App.Version);
    }
}
