namespace Game;

/// <summary>Rotates an object continuously, for decoration.</summary>
public sealed class Turning : Component
{
    /// <summary>Degrees per second about each axis.</summary>
    [Authored]
    private Vector3 _speed;

    protected override void OnFrame() => Object.LocalRotation *= Ease.FromAngles(_speed * Clock.Delta);
}
