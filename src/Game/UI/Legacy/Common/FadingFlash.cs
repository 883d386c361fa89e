namespace Game.UI;

/// <summary>Flashes and fades out whenever its object is activated.</summary>
public sealed class FadingFlash : Component
{
    [Authored]
    private Graphic _light = null!;

    [Authored]
    private float _time = 0.6f;

    protected override void OnEnabled() =>
        Run(RealTime.Pass(_time, part => _light.Color = _light.Color.WithAlpha(1 - part)));
}
