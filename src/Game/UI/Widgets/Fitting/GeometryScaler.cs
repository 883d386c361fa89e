namespace Game.UI;

/// <summary>Narrows a model if the window is wider than the reference aspect ratio.</summary>
public sealed class GeometryScaler : Component
{
    private Vector3 _initalScale;

    protected override void OnWake() => _initalScale = Object.LocalScale;

    protected override void OnFrame()
    {
        if (CameraScaler.GetRatio() is { } ratio)
            Object.LocalScale = _initalScale with { Y = _initalScale.Y * ratio };
    }
}
