namespace Game.UI;

/// <summary>A pop-up on a canvas of its own that grows in and shrinks out, in real time.</summary>
public abstract class GrowingPopup : Component
{
    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    protected Raycaster _raycaster = null!;

    /// <summary>What grows; a background around it needn't.</summary>
    [Authored]
    protected UiRect _scalableRoot = null!;

    [Authored]
    private float _enableDuration = 0.2f;

    [Authored]
    private float _disableDuration = 0.2f;

    [Authored]
    private Curve _enableScaleCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Read backwards.</summary>
    [Authored]
    private Curve _disableScaleCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    protected AudioClipPlayer? _onShowAudioPlayer;

    /// <summary>How far it is on its way in, 0 to 1.</summary>
    private float _progress;

    public Canvas Canvas => _canvas;

    /// <summary>From the start of showing to the end of hiding.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>It comes or goes.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>Turned back midway it goes on from the size it has, instead of beginning anew.</summary>
    protected virtual bool KeepsItsSize => false;

    /// <summary>It takes clicks from its first frame on, not only when it is all there.</summary>
    protected virtual bool BlocksAtOnce => false;

    /// <summary>It begins to come or to go: whatever fades along with it starts here.</summary>
    protected virtual void Fade(bool isShown, bool immediately) { }

    /// <summary>Each new size, 1 being the full one.</summary>
    protected virtual void OnScale(float size) { }

    /// <summary>It is all there. Not called when hiding came in between.</summary>
    protected virtual void OnShowRoutineFinish() { }

    protected virtual void OnHideRoutineFinish() { }

    /// <summary>Ends all tasks of the pop-up, as <see cref="Shrink"/> does.</summary>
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

    /// <param name="seconds">For the whole way.</param>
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

    // Never quite nothing: a scale of 0 can't be turned back.
    private void Scale(float size)
    {
        _scalableRoot.Object.LocalScale = size == 1 ? Vector3.One : VectorUtils.Near(new Vector3(size));
        OnScale(size);
    }
}
