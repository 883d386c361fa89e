namespace Game;

/// <summary>Lets the look of a missile that waits on the ground come down from above in the time of its fuse.</summary>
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
        float fallen = Math.Clamp(_time / _seconds, 0, 1);
        Object.LocalPosition = Object.LocalPosition with { Y = _height * (1 - fallen * fallen) };
    }
}
