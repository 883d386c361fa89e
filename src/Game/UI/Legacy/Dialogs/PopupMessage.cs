namespace Game.UI;

/// <summary>A panel that grows and fades in, and out again. It lives on real time, so a stopped game doesn't hold it.</summary>
public class PopupMessage : GrowingPopup
{
    [Authored]
    private Canvas? _canvas;

    [Authored]
    private CanvasGroup? _canvasGroup;

    [Authored]
    private Raycaster? _raycaster;

    /// <summary>What grows; a background around it needn't.</summary>
    [Authored]
    private UiRect _scalableRoot = null!;

    [Authored]
    private AudioClipPlayer? _showAudioPlayer;

    [Authored]
    private AudioClipPlayer? _hideAudioPlayer;

    /// <summary>From the start of showing to the end of hiding.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>It comes or goes.</summary>
    public bool IsBusy { get; private set; }

    protected override void OnWake()
    {
        _canvas ??= Object.Get<Canvas>() ?? Object.Add<Canvas>();
        _canvasGroup ??= Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        _raycaster ??= Object.Get<Raycaster>() ?? Object.Add<Raycaster>();
        _canvasGroup.Blocks = _canvasGroup.IgnoresParents = false;
    }

    public virtual void Show(bool immediately)
    {
        StopTasks();
        Run(ShowRoutine(immediately));
    }

    public virtual void Hide(bool immediately)
    {
        StopTasks();
        Run(HideRoutine(immediately));
    }

    /// <summary>It is all there. Not called when hiding came in between.</summary>
    protected virtual void OnShowRoutineFinish() { }

    protected virtual void OnHideRoutineFinish() { }

    private IEnumerator<Wait> ShowRoutine(bool immediately)
    {
        IsBusy = IsVisible = _canvas!.IsEnabled = true;
        _showAudioPlayer.OrNull()?.Play();
        if (!immediately)
            yield return Grow(Look);
        Look(1);
        _scalableRoot.Object.LocalScale = Vector3.One;
        _raycaster!.IsEnabled = _canvasGroup!.Blocks = true;
        IsBusy = false;
        OnShowRoutineFinish();
    }

    private IEnumerator<Wait> HideRoutine(bool immediately)
    {
        IsBusy = true;
        _raycaster!.IsEnabled = _canvasGroup!.Blocks = false;
        _hideAudioPlayer.OrNull()?.Play();
        if (!immediately)
            yield return Shrink(Look);
        Look(0);
        _canvas!.IsEnabled = IsVisible = IsBusy = false;
        OnHideRoutineFinish();
    }

    // Never quite nothing: a scale of 0 can't be turned back.
    private void Look(float t)
    {
        _scalableRoot.Object.LocalScale = VectorUtils.Near(new Vector3(t));
        _canvasGroup!.Alpha = t;
    }
}
