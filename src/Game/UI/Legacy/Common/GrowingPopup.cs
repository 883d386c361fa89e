namespace Game.UI;

/// <summary>A popup with a canvas of its own whose scale is animated, independent of the game's time scale.</summary>
public abstract class GrowingPopup : Component
{
    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    protected Raycaster _raycaster = null!;

    /// <summary>The part that is scaled; backgrounds can be outside of it.</summary>
    [Authored]
    protected UiRect _scalableRoot = null!;

    [Authored]
    private float _enableDuration = 0.2f;

    [Authored]
    private float _disableDuration = 0.2f;

    [Authored]
    private Curve _enableScaleCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Evaluated from end to start.</summary>
    [Authored]
    private Curve _disableScaleCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    protected AudioClipPlayer? _onShowAudioPlayer;

    /// <summary>Progress of the animation, 0 (hidden) to 1 (open).</summary>
    private float _progress;

    public Canvas Canvas => _canvas;

    /// <summary>True from the start of showing to the end of hiding.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>True during the animations.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>If reversed midway, the animation continues from the current scale instead of restarting.</summary>
    protected virtual bool KeepsItsSize => false;

    /// <summary>Blocks clicks from the first frame instead of only when fully open.</summary>
    protected virtual bool BlocksAtOnce => false;

    /// <summary>Called when an animation starts, to fade other elements along with it.</summary>
    protected virtual void Fade(bool isShown, bool immediately) { }

    /// <summary>Called for each change of the scale; 1 is full size.</summary>
    protected virtual void OnScale(float size) { }

    /// <summary>Called when fully open, unless it was hidden in between.</summary>
    protected virtual void OnShowRoutineFinish() { }

    protected virtual void OnHideRoutineFinish() { }

    /// <summary>Stops all coroutines of the popup, as <see cref="Shrink"/> does.</summary>
    protected void Grow(bool immediately = false, bool withSound = true)
    {
        StopTasks();
        Run(ShowRoutine(immediately, withSound));
    }

    protected void Shrink(bool immediately = false)
    {
        StopTasks();
        Run(HideRoutine(immediately));
    }

    protected IEnumerator<Wait> ShowRoutine(bool immediately, bool withSound)
    {
        IsBusy = IsVisible = _canvas.IsEnabled = true;
        _raycaster.IsEnabled |= BlocksAtOnce;
        if (withSound)
            _onShowAudioPlayer.OrNull()?.Play();
        Fade(true, immediately);
        yield return Wait.For(Resize(1, immediately ? 0 : _enableDuration, _enableScaleCurve));
        _raycaster.IsEnabled = true;
        IsBusy = false;
        OnShowRoutineFinish();
    }

    private IEnumerator<Wait> HideRoutine(bool immediately)
    {
        IsBusy = true;
        Fade(false, immediately);
        yield return Wait.For(Resize(0, immediately ? 0 : _disableDuration, _disableScaleCurve));
        IsBusy = IsVisible = _canvas.IsEnabled = _raycaster.IsEnabled = false;
        OnHideRoutineFinish();
    }

    /// <param name="seconds">Duration of the full range from 0 to 1.</param>
    private IEnumerator<Wait> Resize(float to, float seconds, Curve curve)
    {
        float from = KeepsItsSize ? _progress : 1 - to;
        yield return Wait.For(RealTime.Pass(seconds * Math.Abs(to - from), part =>
            {
                _progress = float.Lerp(from, to, part);
                Scale(curve.Evaluate(_progress));
            }));
        _progress = to;
        Scale(to);
    }

    // The minimum is above 0, because a scale of 0 can't be inverted.
    private void Scale(float size)
    {
        _scalableRoot.Object.LocalScale = size == 1 ? Vector3.One : VectorUtils.Near(new Vector3(size));
        OnScale(size);
    }
}
