/*
 * Scales its object along a curve in pulses, separated by a cooldown with a random extra. _timer
 * measures the current pulse and starts at 0, so the first one plays without waiting; _timeout is
 * the clock time after which the next begins.
 */
namespace Game.UI;

/// <summary>Plays a pulse animation at intervals.</summary>
public sealed class AnimatedScaler : Component
{
    [Authored]
    private AlertAnimationPreset _animationPreset = null!;

    private Canvas? _parentCanvas;
    private Vector3 _initalScale;
    private float _timer;
    private double _timeout;

    protected override void OnWake()
    {
        _parentCanvas = Object.GetAbove<Canvas>(true);
        _initalScale = Object.LocalScale;
    }

    protected override void OnEnabled() => ResetTimeout();

    public void ResetTimeout() =>
        _timeout =
            Clock.Now + _animationPreset.Cooldown + Rng.Effects.Range(0, _animationPreset.RandomCooldown);

    protected override void OnFrame()
    {
        if (_parentCanvas is { IsEnabled: false })
            return;
        // The cooldown counts from the start of a pulse and goes on while the canvas is disabled.
        if (_timeout < Clock.Now)
        {
            ResetTimeout();
            _timer = 0;
        }
        float time = _animationPreset.AnimationTime;
        if (_timer >= time)
            return;
        _timer = Math.Min(_timer + Clock.Delta, time);
        float part = Math.Clamp(_animationPreset.ScaleCurve.Evaluate(_timer / time), 0, 1);
        // With a preset scale of 1.2 and a curve value of 0.5, the factor is 1.1.
        float scale = 1 + (_animationPreset.Scale - 1) * part;
        Object.LocalScale = new(_initalScale.X * scale, _initalScale.Y * scale, 1);
    }
}
