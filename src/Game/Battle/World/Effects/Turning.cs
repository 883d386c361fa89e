namespace Game;

/// <summary>Turns for ever, only to be seen.</summary>
public sealed class Turning : Component
{
    /// <summary>Degrees a second about each axis.</summary>
    [Authored]
    private Vector3 _speed;

    protected override void OnFrame() => Object.LocalRotation *= Ease.FromAngles(_speed * Clock.Delta);
}
