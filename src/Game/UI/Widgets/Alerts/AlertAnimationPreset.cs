namespace Game.UI;

/// <summary>The pulse animation of notification badges.</summary>
public sealed class AlertAnimationPreset : Asset
{
    [Authored]
    private Curve _scaleCurve = new();

    /// <summary>Largest scale during a pulse.</summary>
    [Authored]
    private float _scale = 1.2f;

    [Authored]
    private float _animationTime = 0.6f;

    /// <summary>Seconds between two pulses, and the maximum random delay added to them.</summary>
    [Authored]
    private float _cooldown = 3;

    [Authored]
    private float _randomCooldown = 2;

    public Curve ScaleCurve => _scaleCurve;
    public float Scale => _scale;
    public float AnimationTime => _animationTime;
    public float Cooldown => _cooldown;
    public float RandomCooldown => _randomCooldown;
}
