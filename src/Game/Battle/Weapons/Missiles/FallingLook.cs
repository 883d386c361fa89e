namespace Game;

/// <summary>
/// Lets the model of a bomb fall from the sky. The missile itself lies on the ground until it explodes.
/// </summary>
public sealed class FallingLook : Component
{
    [Authored]
    private float _height = 15;

    [Authored]
    private float _seconds = 0.6f;

    private float _time;

    protected override void OnEnabled()
    {
        _time = 0;
        Place();
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        Place();
    }

    private void Place()
    {
        // At constant speed: it has been falling for a while, and must not hide the fight while it is near the camera.
        float fallen = Math.Clamp(_time / _seconds, 0, 1);
        Object.LocalPosition = Object.LocalPosition with { Y = _height * (1 - fallen) };
    }
}
