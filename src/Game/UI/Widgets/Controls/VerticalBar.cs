/*
 * Moves a bar between X = 0 and a hidden position, either at once through Place or over several
 * frames through Slide. HideBar and ShowBar choose between the two and record which hidden
 * position applies. While a slide runs, _isBusy makes them drop animated requests, but immediate
 * ones still get through and stop it.
 */
namespace Game.UI;

/// <summary>A bar at the left edge of the screen that slides in and out.</summary>
public sealed class VerticalBar : Component
{
    [Authored]
    private float _moveInTime = 0.25f;

    [Authored]
    private float _moveOutTime = 0.25f;

    [Authored]
    private Curve? _moveInCure;

    [Authored]
    private Curve? _moveOutCure;

    [Authored]
    private UiRect _rootTransform = null!;

    [Authored]
    private SceneObject? _captions;

    // Hidden positions with and without captions.
    [Authored]
    private float _considerCaptionsPos = -500;

    [Authored]
    private float _standardPos = -130;

    private bool _considerCaptionsSize;
    private bool _isBusy;

    public bool IsHide { get; private set; }

    private float HiddenAt => _considerCaptionsSize ? _considerCaptionsPos : _standardPos;

    protected override void OnWake() => HideBar(true, true, false);

    public void HideBar(bool immediately, bool considerCaptionsSize, bool hideCaptions)
    {
        if (_isBusy && !immediately)
            return;
        // Hiding can only switch to the captions position, not away from it. ShowBar is what
        // resets the flag.
        _considerCaptionsSize |= considerCaptionsSize;
        if (immediately)
            Place(true, hideCaptions);
        else
            Run(Slide(true, hideCaptions));
    }

    public void ShowBar(bool immediately, bool considerCaptionsSize)
    {
        if (_isBusy && !immediately)
            return;
        _considerCaptionsSize = considerCaptionsSize;
        if (immediately)
            Place(false, considerCaptionsSize);
        else
            Run(Slide(false, false));
    }

    private void Place(bool isHidden, bool showsCaptions)
    {
        // A slide left running would go on moving the bar. As a stopped slide doesn't reach its
        // last line, _isBusy is cleared below.
        StopTasks();
        ShowCaptions(showsCaptions);
        _rootTransform.X = isHidden ? HiddenAt : 0;
        IsHide = isHidden;
        _isBusy = false;
    }

    private void ShowCaptions(bool show)
    {
        if (_captions.Exists())
            _captions.IsActive = show;
    }

    private IEnumerator<Wait> Slide(bool isOut, bool hideCaptions)
    {
        _isBusy = true;
        float time = isOut ? _moveOutTime : _moveInTime;
        Curve? curve = isOut ? _moveOutCure : _moveInCure;
        float from = isOut ? 0 : HiddenAt,
            to = isOut ? HiddenAt : 0;
        ShowCaptions(!hideCaptions);
        for (float timer = 0; timer < time; )
        {
            yield return Wait.Frame;
            timer = Math.Min(timer + Clock.Delta, time);
            // Halfway through a slide from 0 to -130 without a curve, part is 0.5 and X is -65.
            float part = timer / time;
            _rootTransform.X = from + (to - from) * Math.Clamp(curve?.Evaluate(part) ?? part, 0, 1);
        }
        // Puts the bar exactly in place if the curve doesn't end at 1, or if a time of 0 skipped
        // the loop.
        _rootTransform.X = to;
        IsHide = isOut;
        _isBusy = false;
    }
}
