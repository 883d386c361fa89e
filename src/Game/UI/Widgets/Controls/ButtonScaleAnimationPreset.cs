namespace Game.UI;

/// <summary>The scale animation of pressed buttons.</summary>
public sealed class ButtonScaleAnimationPreset : Asset
{
    [Authored]
    private Curve _scaleCurve = new();

    [Authored]
    private float _scale = 0.92f;

    /// <summary>Seconds for pressing and releasing.</summary>
    [Authored]
    private float _animationTime = 0.16f;

    public Curve ScaleCurve => _scaleCurve;
    public float Scale => _scale;
    public float AnimationTime => _animationTime;

    /// <summary>Releasing plays the curve backwards.</summary>
    protected override void OnLoaded() => _scaleCurve.Wrap = CurveWrap.PingPong;
}
