namespace Game;

/// <summary>
/// Visual effect for bombs whose missile already lies on the ground: the model falls from above while the fuse burns.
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
        float fallen = Math.Clamp(_time / _seconds, 0, 1);
        Object.LocalPosition = Object.LocalPosition with { Y = _height * (1 - fallen * fallen) };
    }
}
