namespace Game.UI;

/// <summary>Scales the UI to the window: by height on wide screens, by width on narrow ones.</summary>
public sealed class CustomCanvasScaler : CanvasScaler
{
    /// <summary>Raised when the window changes between wide and narrow.</summary>
    public event Action<bool>? onMatchChanged;

    /// <summary>The window is wider than the reference aspect ratio.</summary>
    public bool IsWideScreen { get; private set; }

    protected override void Fit()
    {
        Vector2 screen = App.ScreenSize;
        bool isWide = screen.X * Reference.Y > screen.Y * Reference.X;
        MatchHeight = isWide ? 1 : 0;
        base.Fit();
        if (isWide == IsWideScreen)
            return;
        IsWideScreen = isWide;
        onMatchChanged?.Invoke(isWide);
    }
}
