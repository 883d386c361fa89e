namespace Game.UI;

/// <summary>Fits the interface to the window: by its height on wide screens, by its width on narrow ones.</summary>
public sealed class CustomCanvasScaler : CanvasScaler
{
    /// <summary>The window changed from wide to narrow or back.</summary>
    public event Action<bool>? onMatchChanged;

    /// <summary>Wider than the reference.</summary>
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
