/*
 * Moves a hand from the bottom position to the top and back, then rests at the bottom before the
 * next round. SetActive starts a round and fades the hint, and OnFrame advances _timer and derives
 * the height from it. With the default times a round lasts 0.4 + 0.4 + 1 = 1.8 seconds.
 */
namespace Game.UI;

/// <summary>Animates a hand that moves up and down, with pauses.</summary>
public sealed class LoadoutCustomizationHint : Component
{
    [Authored]
    private UiRect _imageRect = null!;

    [Authored]
    private CustomCanvasGroup _hintAlphaGroup = null!;

    [Authored]
    private float _forwardTime = 0.4f;

    [Authored]
    private float _backTime = 0.4f;

    // Maps time to height, from top to bottom.
    [Authored]
    private Curve _forwardMotionCurve = Curve.Linear(0, 1, 1, 0);

    [Authored]
    private Curve _backMotionCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private float _cooldown = 1;

    [Authored]
    private float _topPosition;

    [Authored]
    private float _bottomPosition;

    private float _timer;

    /// <summary>
    /// True at full opacity, so it is still false while the hint fades in.
    /// </summary>
    public bool Enabled => _hintAlphaGroup.Alpha == 1;

    public void SetActive(bool enable, bool immediate)
    {
        // When hiding, the timer and position are left alone, so the hand does not jump during the
        // fade.
        if (enable)
        {
            _timer = 0;
            _imageRect.Y = _bottomPosition;
        }
        _hintAlphaGroup.SetActive(enable, immediate);
    }

    protected override void OnFrame()
    {
        if (!_hintAlphaGroup.Enabled)
            return;
        float length = _forwardTime + _backTime;
        // Clamped, so that a long frame ends at the final position.
        if (_timer >= length + _cooldown)
            _timer = 0;
        _timer += Clock.Delta;
        // At 0.6 seconds with the default times the way back is half done: (0.6 - 0.4) / 0.4 =
        // 0.5. During the pause the minimum holds the value at 1, which keeps the hand at the
        // bottom.
        float part =
            _timer < _forwardTime
                ? _forwardMotionCurve.Evaluate(_timer / _forwardTime)
                : _backMotionCurve.Evaluate(Math.Min(1, (_timer - _forwardTime) / _backTime));
        // A part of 0 is the top and 1 the bottom. Clamping keeps a curve that overshoots from
        // pushing the hand past either end.
        _imageRect.Y = _topPosition + (_bottomPosition - _topPosition) * Math.Clamp(part, 0, 1);
    }
}
