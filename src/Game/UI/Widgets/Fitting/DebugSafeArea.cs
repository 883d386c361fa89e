/*
 * Keeps four strips laid out around the safe area and shows them according to the local settings.
 * Changes of the settings only switch the canvas on or off, while changes of the resolution
 * recompute the strips, even while they are hidden. OnDestroyed undoes both subscriptions made in
 * OnWake.
 */
namespace Game.UI;

/// <summary>Debug overlay: four strips cover the area outside the display's safe area.</summary>
public sealed class DebugSafeArea : Component
{
    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private UiRect _top = null!;

    [Authored]
    private UiRect _bottom = null!;

    [Authored]
    private UiRect _left = null!;

    [Authored]
    private UiRect _right = null!;

    protected override void OnWake()
    {
        GraphicsQualityManager.Instance.OnResolutionChanged += Resize;
        LocalSettings.OnChanged += Refresh;
        Refresh();
        Resize();
    }

    protected override void OnDestroyed()
    {
        // The manager may already be gone when this object is destroyed.
        if (GraphicsQualityManager.Exists)
            GraphicsQualityManager.Instance.OnResolutionChanged -= Resize;
        LocalSettings.OnChanged -= Refresh;
    }

    public void SetActive(bool flag) => _canvas.IsEnabled = flag;

    private void Refresh() => SetActive(LocalSettings.Instance.ShowDebugSafeArea);

    public void Resize()
    {
        Vector2 canvas = _canvas.Object.Get<UiRect>()!.Rect.Size;
        // The safe area is in pixels, the strips are in canvas units.
        Vector2 unit = canvas / Vector2.Max(App.ScreenSize, Vector2.One);
        Rect safe = SafeAreaUIScaler.GetSafeArea();
        // On a canvas 1920 wide in a window of 3840 pixels, an inset of 10 pixels becomes 5 units.
        Vector2 low = new Vector2(safe.X, safe.Y) * unit,
            size = safe.Size * unit;
        float top = canvas.Y - size.Y - low.Y;
        _top.Height = top;
        _bottom.Height = low.Y;
        // The side strips end where the top and bottom ones begin, so the corners aren't covered
        // twice.
        _left.Bottom = _right.Bottom = low.Y;
        _left.Top = _right.Top = top;
        _left.Width = low.X;
        _right.Width = canvas.X - size.X - low.X;
    }
}
