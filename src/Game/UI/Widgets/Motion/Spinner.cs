namespace Game.UI;

/// <summary>Turns round while something is waited for.</summary>
public sealed class Spinner : Component
{
    /// <summary>Degrees a second.</summary>
    [Authored]
    private float _speed = -260;

    protected override void OnFrame() => Object.LocalAngles = new(0, 0, (float)(Clock.Real * _speed % 360));
}
