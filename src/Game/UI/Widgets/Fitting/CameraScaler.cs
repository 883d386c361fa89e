namespace Game.UI;

/// <summary>Keeps the visible width of an orthographic camera constant.</summary>
public sealed class CameraScaler : Component
{
    private Camera? _camera;
    private float _initalOrthographicSize;

    /// <summary>
    /// Aspect ratio of the UI's reference size divided by that of the window; null if there is no UI.
    /// </summary>
    internal static float? GetRatio()
    {
        if (UIManager.Instance.OrNull()?.CanvasScaler is not { } scaler)
            return null;
        Vector2 made = scaler.Reference,
            screen = App.ScreenSize;
        return screen.X > 0 && made.Y > 0 ? made.X * screen.Y / (made.Y * screen.X) : null;
    }

    protected override void OnWake()
    {
        _camera = Object.Get<Camera>();
        _initalOrthographicSize = _camera.OrNull()?.OrthoSize ?? 0;
    }

    protected override void OnFrame()
    {
        if (_camera.Exists() && GetRatio() is { } ratio)
            _camera.OrthoSize = _initalOrthographicSize * ratio;
    }
}
