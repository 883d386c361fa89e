namespace Game.UI;

/// <summary>Keeps an element out of the edges that a display's cut-outs take.</summary>
public sealed class SafeAreaUIScaler : Component
{
    public enum ResizeMethod
    {
        /// <summary>Makes the element smaller.</summary>
        Scale,

        /// <summary>Moves its anchors into the safe area.</summary>
        Resize,
    }

    [Authored]
    private ResizeMethod _resizeMethod;

    [Authored]
    private bool _byXAxis = true;

    [Authored]
    private bool _byYAxis = true;

    /// <summary>In pixels of the window, all of which are safe on a desktop.</summary>
    public static Rect GetSafeArea() => new(0, 0, App.ScreenSize.X, App.ScreenSize.Y);

    /// <param name="scale">How much of the canvas is safe.</param>
    public void Init(float scale)
    {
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
