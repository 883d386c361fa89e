namespace Game.UI;

/// <summary>
/// An animated progress bar for a value between two levels. Gains are shown as a bright segment, losses as a red one.
/// When the value passes a level, the bar raises an event and continues from the other end.
/// </summary>
public sealed class ProgressBar : Component
{
    private const float Least = 0.0001f;
    private const float GlowTime = 0.2f;
    private const float GlowPower = 2;

    /// <summary>The bar reached its upper end, its lower end, or its target value.</summary>
    public event Action<ProgressBar>? OnBarMax;
    public event Action<ProgressBar>? OnBarMin;
    public event Action<ProgressBar>? OnBarFinish;

    /// <summary>Radial instead of horizontal.</summary>
    [Authored]
    private bool _isRadial;

    /// <summary>Includes the gain; rendered behind the outer image.</summary>
    [Authored]
    private Image _barImageInner = null!;

    [Authored]
    private Image _barImageOuter = null!;

    /// <summary>The lost segment.</summary>
    [Authored]
    private Image _barImageRed = null!;

    /// <summary>Glow at the end of a gain.</summary>
    [Authored]
    private CustomMeshUIElement? _barGlowFX;

    /// <summary>Marks the value at which a gain started.</summary>
    [Authored]
    private FadeGroup? _separatorTemplate;

    [Authored]
    private UiRect _rootRectTransform = null!;

    [Authored]
    private float _applyInnerDeltaTime = 1;

    [Authored]
    private Curve? _innerDeltaTimeCurve;

    private readonly List<FadeGroup> _separators = [];
    private Image? _currentBar;

    public float BarProgress => _currentBar.OrNull()?.FillAmount ?? 0;

    /// <summary>The remaining change.</summary>
    public float DeltaValue { get; private set; }
    public float DeltaTime { get; private set; }

    protected override void OnWake()
    {
        if (_barGlowFX.Exists())
            _barGlowFX.IsEnabled = false;
    }

    /// <summary>Sets the value without an animation.</summary>
    public void Init(float startValue, bool refreshRedCircle = true, bool stopRoutines = true)
    {
        if (stopRoutines)
            StopTasks();
        RemoveAllSeparators();
        _barImageInner.FillAmount = _barImageOuter.FillAmount = startValue;
        if (refreshRedCircle)
        {
            _barImageRed.FillAmount = 0;
            PlaceRed(startValue);
        }
        SetGlowLength(0);
        if (_barGlowFX.Exists())
            _barGlowFX.IsEnabled = false;
    }

    /// <param name="delta">Change in levels; may be more than one.</param>
    /// <param name="time">Seconds; 0 for the default.</param>
    /// <param name="stopOnMaxMin">Stops at the end of the current level.</param>
    public void SetDelta(
        float delta,
        bool immediately = false,
        float time = 0,
        bool stopOnMaxMin = false,
        float startDelay = 0
    )
    {
        if (delta == 0)
            return;
        _barImageRed.IsEnabled = delta < 0;
        StopTasks();
        TryToSetActivateFadeGroup(false, true);
        if (!immediately)
        {
            Run(SetDeltaRoutine(delta, time == 0 ? _applyInnerDeltaTime : time, stopOnMaxMin, startDelay));
            return;
        }
        if (delta >= 0)
        {
            float value = _barImageInner.FillAmount + delta;
            if (value + Least < 1)
            {
                _barImageInner.FillAmount = value;
                return;
            }
            Init(0);
            // After a change of whole levels the bar is empty.
            if (value % 1 is var rest && rest > Least && rest < 1 - Least)
                SetDelta(rest, true);
            return;
        }
        float old = _barImageOuter.FillAmount;
        if (old + delta < -Least)
        {
            // A loss that ends exactly at a lower end leaves the bar empty.
            float left = (old + delta) % 1;
            Init(left > -Least ? 0 : 1);
            if (left <= -Least)
                SetDelta(left, true);
            return;
        }
        _barImageRed.FillAmount = -delta;
        PlaceRed(old);
        _barImageOuter.FillAmount = Math.Max(0, old + delta);
        _barImageInner.FillAmount = 0;
    }

    public void Stop() => StopTasks();

    private IEnumerator<Wait> SetDeltaRoutine(float delta, float time, bool stopOnMaxMin, float startDelay)
    {
        yield return Wait.Seconds(startDelay);
        bool isGain = delta > 0;
        float start = isGain ? _barImageInner.FillAmount : _barImageOuter.FillAmount;
        if (isGain)
        {
            TryToSetActivateFadeGroup(true, false);
            _currentBar = _barImageInner;
            if (start != 0)
                AddSeparator(new(start * _rootRectTransform.Rect.Width, 0));
        }
        else
        {
            _currentBar = _barImageRed;
            _barImageInner.FillAmount = _barImageRed.FillAmount = 0;
            PlaceRed(start);
        }
        for (float elapsed = 0; elapsed < time; )
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            float part = Math.Min(elapsed / time, 1);
            float applied = delta * (_innerDeltaTimeCurve?.Evaluate(part) ?? part);
            float value = start + applied;
            (DeltaValue, DeltaTime) = (delta - applied, time - elapsed);
            if (isGain)
            {
                _barImageInner.FillAmount = value;
                SetGlowLength(value);
            }
            else
                (_barImageRed.FillAmount, _barImageOuter.FillAmount) = (-applied, value);
            if (isGain ? value + Least < 1 : value > 0)
                continue;
            (isGain ? OnBarMax : OnBarMin)?.Invoke(this);
            float rest = start + delta - (isGain ? 1 : 0);
            if (isGain ? rest < Least : rest > -Least)
                rest = 0;
            Init(isGain || rest == 0 ? 0 : 1, isGain, false);
            if (!stopOnMaxMin)
                CarryOver(rest, time - elapsed);
            yield break;
        }
        Finish();
    }

    /// <summary>Continues in a new coroutine, because an event handler may have stopped the current one.</summary>
    private void CarryOver(float rest, float time)
    {
        if (rest == 0)
            Finish();
        else
            // A slow frame may have used up the time, but the rest must still be animated.
            Run(SetDeltaRoutine(rest, Math.Max(time, Least), false, 0));
    }

    private void Finish()
    {
        if (OnBarFinish == null)
            return;
        TryToSetActivateFadeGroup(false, false);
        OnBarFinish(this);
    }

    private void PlaceRed(float fill)
    {
        UiRect red = _barImageRed.Rect;
        red.Object.LocalAngles = new(0, 0, _isRadial ? -360 * fill : 180);
        if (!_isRadial)
            red.AnchoredPosition = new(-_rootRectTransform.Rect.Width * (1 - fill), 0);
    }

    private void SetGlowLength(float length)
    {
        if (_barGlowFX.Exists())
            _barGlowFX.Object.LocalScale = new(length, _barGlowFX.Object.LocalScale.Y, 1);
    }

    /// <summary>Fades the glow in or out.</summary>
    public void TryToSetActivateFadeGroup(bool enabled, bool immediately)
    {
        if (!_barGlowFX.Exists())
            return;
        float target = enabled ? GlowPower : 0;
        _barGlowFX.IsEnabled = true;
        if (!immediately)
        {
            Run(Glow(_barGlowFX.MatFloatValue1, target));
            return;
        }
        _barGlowFX.MatFloatValue1 = target;
        _barGlowFX.IsEnabled = enabled;
    }

    private IEnumerator<Wait> Glow(float from, float to)
    {
        for (float elapsed = 0; elapsed < GlowTime; )
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            _barGlowFX!.MatFloatValue1 = from + (to - from) * Math.Min(elapsed / GlowTime, 1);
        }
    }

    public void AddSeparator(Vector2 anchoredPosition)
    {
        if (!_separatorTemplate.Exists())
            return;
        FadeGroup separator = _separatorTemplate.Clone(_rootRectTransform.Object);
        _separators.Add(separator);
        separator.Object.Get<UiRect>()!.AnchoredPosition = anchoredPosition;
        separator.SetActive(true, false, false);
    }

    public void RemoveAllSeparators()
    {
        foreach (FadeGroup separator in _separators)
            separator.Object.DestroyNow();
        _separators.Clear();
    }
}
