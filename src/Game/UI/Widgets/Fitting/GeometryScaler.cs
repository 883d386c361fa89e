namespace Game.UI;

/// <summary>Squeezes a model as the window gets wider than the interface was made for.</summary>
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
