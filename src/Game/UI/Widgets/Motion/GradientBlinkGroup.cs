/*
 * Tints two sets of graphics from one gradient, with coroutines for blinking and for fading out.
 * SetBlinkActive starts Blink, which sends its colours through Show; FadeOut replaces what is
 * running by a fade to transparent; ResetAll stops both and sets a fixed colour. The flags
 * _isBlink, _fadedOut and _isReseted let repeated calls return early. Code that changes the
 * colours must therefore clear _isReseted, or the next ResetAll does nothing.
 */
namespace Game.UI;

/// <summary>Blinks graphics along a gradient: its start is the normal colour, its end the highlight.</summary>
public sealed class GradientBlinkGroup : Component
{
    [Authored]
    private Graphic[] _normalGraphics = [];

    /// <summary>Visible only while blinking.</summary>
    [Authored]
    private Graphic[] _blinkGraphics = [];

    [Authored]
    private Gradient _gradient = new();

    /// <summary>Seconds from the normal colour to the highlight.</summary>
    [Authored]
    private float _changeColorTime = 0.1f;

    [Authored]
    private float _fadeTime = 0.5f;

    /// <summary>An odd number ends with the normal colour.</summary>
    [Authored]
    private int _timesToBlink = 1;

    private bool _isBlink;
    private bool _fadedOut;
    private bool _isReseted;

    public Gradient Gradient
    {
        get => _gradient;
        set => _gradient = value;
    }
    public float ChangeColorTime => _changeColorTime;

    protected override void OnEnabled()
    {
        // Forces the reset, which would be skipped if one had been done before.
        _isReseted = false;
        ResetAll(true);
    }

    protected override void OnDisabled()
    {
        _isReseted = false;
        ResetAll(false);
    }

    /// <summary>Stops blinking. Cheap enough to be called each frame.</summary>
    /// <param name="enabled">Resets to the normal colour, otherwise to the highlight.</param>
    public void ResetAll(bool enabled)
    {
        if (_isReseted)
            return;
        StopTasks();
        _isBlink = _fadedOut = false;
        Color color = _gradient.Evaluate(enabled ? 0 : 1);
        foreach (Graphic graphic in _normalGraphics)
            graphic.Color = color;
        // With the normal colour, the blink graphics are hidden by an alpha of 0; with the
        // highlight, they take its colour unchanged.
        foreach (Graphic graphic in _blinkGraphics)
            graphic.Color = enabled ? color.WithAlpha(0) : color;
        _isReseted = true;
    }

    public void SetActive(bool enable)
    {
        _isReseted = false;
        foreach (Graphic graphic in _normalGraphics)
            graphic.IsEnabled = enable;
        foreach (Graphic graphic in _blinkGraphics)
            graphic.IsEnabled = enable;
        if (enable)
            ResetAll(true);
    }

    public void SetBlinkActive()
    {
        if (_isBlink || !Object.IsActiveInTree)
            return;
        _fadedOut = _isReseted = false;
        _isBlink = true;
        Run(Blink());
    }

    /// <summary>Alternates between highlight and normal colour, starting at the highlight.</summary>
    private IEnumerator<Wait> Blink()
    {
        bool isUp = false;
        // Counting down to -1 makes _timesToBlink + 2 passes. A value of 1 gives three: to the
        // normal colour, to the highlight and back to normal, about 0.3 s in all at 0.1 s each.
        for (int left = _timesToBlink; left >= -1; left--, isUp = !isUp)
        for (float elapsed = 0; elapsed < _changeColorTime; )
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            float part = Math.Clamp(elapsed / _changeColorTime, 0, 1);
            Show(isUp ? part : 1 - part);
        }
        _isBlink = false;
    }

    private void Show(float part)
    {
        Color color = _gradient.Evaluate(part);
        foreach (Graphic graphic in _normalGraphics)
            graphic.Color = color;
        // The sets are paired by index, so blink graphics are coloured only if there are at least
        // as many as normal ones; surplus ones are left alone. Their alpha is part itself, from 0
        // at the normal colour to 1 at the highlight.
        if (_blinkGraphics.Length >= _normalGraphics.Length)
            for (int i = 0; i < _normalGraphics.Length; i++)
                _blinkGraphics[i].Color = color.WithAlpha(part);
    }

    public void FadeOut()
    {
        if (_fadedOut)
            return;
        StopTasks();
        // Clearing _isReseted lets a later ResetAll bring the colours back.
        _isReseted = _isBlink = false;
        _fadedOut = true;
        if (Object.IsActiveInTree)
            Run(Fade());
    }

    private IEnumerator<Wait> Fade()
    {
        for (float elapsed = 0; elapsed < _fadeTime; )
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            // Counts down from full opacity, whatever the graphics had before: 0.02 s into a fade
            // of 0.5 s, it is 0.96.
            float alpha = Math.Max(0, 1 - elapsed / _fadeTime);
            Fade(_normalGraphics, alpha);
            Fade(_blinkGraphics, alpha);
        }

        static void Fade(Graphic[] graphics, float alpha)
        {
            // Graphics with an alpha of 0 are skipped; otherwise blink graphics hidden by ResetAll
            // would flash up at the first step.
            foreach (Graphic graphic in graphics)
                if (graphic.Color.A != 0)
                    graphic.Color = graphic.Color.WithAlpha(alpha);
        }
    }
}
