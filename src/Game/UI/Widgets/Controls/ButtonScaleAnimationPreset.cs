namespace Game.UI;

/// <summary>How buttons give way when they are pressed.</summary>
public sealed class ButtonScaleAnimationPreset : Asset
{
    [Authored]
    private Curve _scaleCurve = new();

    [Authored]
    private float _scale = 0.92f;

    /// <summary>Seconds for pressing and letting go.</summary>
    [Authored]
    private float _animationTime = 0.16f;

    public Curve ScaleCurve => _scaleCurve;
    public float Scale => _scale;
    public float AnimationTime => _animationTime;

    /// <summary>Letting go is pressing backwards.</summary>
    protected override void OnLoaded() => _scaleCurve.Wrap = Wrap.PingPong;
}
