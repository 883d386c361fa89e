namespace Game.UI;

/// <summary>A rotating loading indicator.</summary>
public sealed class Spinner : Component
{
    /// <summary>Degrees per second.</summary>
    [Authored]
    private float _speed = -260;

    protected override void OnFrame() => Object.LocalAngles = new(0, 0, (float)(Clock.Real * _speed % 360));
}
