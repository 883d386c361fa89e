namespace Game;

/// <summary>Shakes the camera when its effect appears.</summary>
public sealed class CameraShakeEffect : Component
{
    [Authored]
    private float _power = 1;

    protected override void OnEnabled() => UIManager.Instance.OrNull()?.ShakeCamera(Object.Position, _power);
}
