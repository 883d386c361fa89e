namespace Game.UI;

/// <summary>A pulsing glow and a sliding arrow beside the button that a tutorial refers to.</summary>
public sealed class TutorialButtonIndicator : Component
{
    [Authored]
    private bool _startAtAwake;

    [Authored]
    private Image? _glow;

    /// <summary>Its fade time is also the duration of one arrow movement.</summary>
    [Authored]
    private FadeGroup _fadeGroup = null!;

    [Authored]
    private UiRect? _arrowRectTransform;

    [Authored]
    private Vector2 _arrowOffset;

    [Authored]
    private Curve _arrowSpeedCurve = new();

    private Vector2 _arrowStartPosition;
    private Vector2 _arrowFinishPosition;
    private Color _startColor = Color.White;
    private bool _enabled;

    public bool Enabled => _enabled;

    protected override void OnWake()
    {
        if (_arrowRectTransform.Exists())
        {
            _arrowStartPosition = _arrowRectTransform.AnchoredPosition;
            _arrowFinishPosition = _arrowStartPosition + _arrowOffset;
        }
        if (_glow.Exists())
            _startColor = _glow.Color;
        if (!_startAtAwake)
            return;
        Reset();
        SetActive(true, false);
    }

    public void SetActive(bool value, bool immediately)
    {
        if (value == _enabled)
            return;
        _enabled = value;
        if (value)
            Run(ShowIenumenator(true));
        else
            StopTasks();
        _fadeGroup.SetActive(value, immediately);
        SwitchGlow(value);
    }

    /// <summary>Hides it immediately.</summary>
    public void Reset()
    {
        StopTasks();
        _enabled = false;
        _fadeGroup.SetActive(false, true, false);
        SwitchGlow(false);
    }

    /// <summary>Stops the animation at its current position.</summary>
    public void Stop() => StopTasks();

    private void SwitchGlow(bool on)
    {
        if (!_glow.Exists())
            return;
        if (!on)
            _glow.Color = _startColor.WithAlpha(0);
        _glow.IsEnabled = on;
    }

    /// <summary>Repeats the animation forever, in real time.</summary>
    public IEnumerator<Wait> ShowIenumenator(bool flag)
    {
        for (; ; flag = !flag)
        for (float timer = 0; timer <= _fadeGroup.FadeTime; )
        {
            yield return Wait.Frame;
            timer += Clock.RealDelta;
            float part = _arrowSpeedCurve.Evaluate(timer / MathF.Max(_fadeGroup.FadeTime, 0.001f));
            if (!flag)
                part = 1 - part;
            if (_glow.Exists())
                _glow.Color = _startColor.WithAlpha(part);
            if (_arrowRectTransform.Exists())
                _arrowRectTransform.AnchoredPosition = Vector2.Lerp(
                    _arrowStartPosition,
                    _arrowFinishPosition,
                    Math.Clamp(part, 0, 1)
                );
        }
    }
}
