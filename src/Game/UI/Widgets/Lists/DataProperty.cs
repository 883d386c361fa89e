namespace Game.UI;

/// <summary>An animated value of a list item, such as its offset.</summary>
internal sealed class DataProperty
{
    private float _start,
        _target,
        _timer,
        _blendTime;
    private Curve? _blendCurve;

    /// <summary>The value has changed and the item's view must be updated.</summary>
    public bool changed = true;

    public float value;

    /// <summary>The value at the end of the animation.</summary>
    public float Target => _target;

    public void Init(float target, float blendTime = 0, Curve? blendCurve = null)
    {
        (_start, _target, _timer, _blendTime, _blendCurve) = (value, target, 0, blendTime, blendCurve);
        if (blendTime > 0)
            return;
        value = target;
        changed = true;
    }

    public void Update(float dt)
    {
        if (_timer >= _blendTime)
            return;
        changed = true;
        _timer = Math.Min(_timer + dt, _blendTime);
        float part = _timer / _blendTime;
        value = _start + (_target - _start) * Math.Clamp(_blendCurve?.Evaluate(part) ?? part, 0, 1);
    }
}
