/*
 * Turns its own object about the X axis by the yaw that Rotator gained since the last frame, times
 * speed.
 */
#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>Rolls small wheels while the object on them rotates.</summary>
public sealed class teslacannon_wheels : Component
{
    [Authored]
    public SceneObject Rotator = null!;

    [Authored]
    public float speed = 1;

    private float _yaw;

    protected override void OnStart() => _yaw = Rotator.Angles.Y;

    protected override void OnFrame()
    {
        // Wrapped so that a step from 359 to 1 counts as 2 degrees, not -358.
        float turn = AngleUtils.Normalize180(Rotator.Angles.Y - _yaw);
        _yaw = Rotator.Angles.Y;
        if (turn != 0)
            Object.LocalRotation *= Ease.FromAngles(turn * speed, 0, 0);
    }
}
