namespace Game.UI;

/// <summary>Plays a bounce animation on a button.</summary>
public sealed class ButtonScaleAnimation : Component
{
    [Authored]
    private float _scaleTime = 0.15f;

    /// <summary>Scale over time, both from 0 to 1.</summary>
    [Authored]
    private Curve _scaleCurve = new() { Keys = { new(0, 1), new(0.5f, 0.9f), new(1, 1) } };

    private bool _play;
    private float _time;

    /// <summary>The scale between two bounces; the player can resize buttons.</summary>
    private Vector3 _rest;

    /// <summary>Does nothing if the animation is already playing.</summary>
    public void Play()
    {
        if (_play)
            return;
        _rest = Object.LocalScale;
        _time = 0;
        _play = true;
    }

    protected override void OnFrame()
    {
        if (!_play)
            return;
        _time += Clock.Delta;
        _play = _time < _scaleTime;
        float scale = _play ? _scaleCurve.Evaluate(_time / _scaleTime) : 1;
        Object.LocalScale = _rest * new Vector3(scale, scale, 1);
    }
}
