namespace Game.UI;

/// <summary>Keeps an element inside the display's safe area, away from notches.</summary>
public sealed class SafeAreaUIScaler : Component
{
    public enum ResizeMethod
    {
        /// <summary>Scales the element down.</summary>
        Scale,

        /// <summary>Moves its anchors into the safe area.</summary>
        Resize,
    }

    /// <summary>Pixels left free on both sides if the platform reports no safe area.</summary>
    private const int SideMargin = 10;

    /// <summary>Ignores Android versions before API level 28, which don't support notches.</summary>
    [Authored]
    private bool _minimumAndroidAPILevel28;

    [Authored]
    private ResizeMethod _resizeMethod;

    [Authored]
    private bool _byXAxis = true;

    [Authored]
    private bool _byYAxis = true;

    public bool Ignore =>
        _minimumAndroidAPILevel28
        && AndroidSkirmaroHelper.APILevel is >= 0 and < AndroidSkirmaroHelper.CutOutLevel;

    /// <summary>
    /// The safe area in window pixels. It is symmetric, so that it stays valid when a phone is turned around.
    /// </summary>
    public static Rect GetSafeArea()
    {
        Vector2 edge =
            AndroidSkirmaroHelper.APILevel < AndroidSkirmaroHelper.CutOutLevel
                ? new(SideMargin, 0)
                : new(
                    Math.Max(AndroidSkirmaroHelper.GetSafeInsetLeft, AndroidSkirmaroHelper.GetSafeInsetRight),
                    Math.Max(AndroidSkirmaroHelper.GetSafeInsetTop, AndroidSkirmaroHelper.GetSafeInsetBottom)
                );
        Vector2 size = Vector2.Max(App.ScreenSize - 2 * edge, Vector2.Zero);
        return new(edge.X, edge.Y, size.X, size.Y);
    }

    /// <param name="scale">Fraction of the canvas that is inside the safe area.</param>
    public void Init(float scale)
    {
        if (Ignore)
            return;
        if (_resizeMethod == ResizeMethod.Resize)
        {
            ApplySafeArea(GetSafeArea());
            return;
        }
        Object.LocalScale = new(_byXAxis ? scale : 1, _byYAxis ? scale : 1, 1);
        if (Object.Get<UiRect>() is { } rect)
            rect.AnchoredPosition = new(rect.AnchoredPosition.X, 0);
    }

    public void ApplySafeArea(Rect area)
    {
        if (Object.Get<UiRect>() is not { } rect)
            return;
        Vector2 screen = Vector2.Max(App.ScreenSize, Vector2.One);
        Vector2 min = new Vector2(area.X, area.Y) / screen;
        Vector2 max = new Vector2(area.X + area.Width, area.Y + area.Height) / screen;
        rect.AnchorMin = new(_byXAxis ? min.X : rect.AnchorMin.X, _byYAxis ? min.Y : rect.AnchorMin.Y);
        rect.AnchorMax = new(_byXAxis ? max.X : rect.AnchorMax.X, _byYAxis ? max.Y : rect.AnchorMax.Y);
    }
}
