namespace Game.UI;

/// <summary>A dialog that grows in and shrinks out. Turned back midway it goes on from the size it has.</summary>
public abstract class ScaledDialog : GrowingPopup
{
    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private UiRect _scaleRoot = null!;

    [Authored]
    private AudioClipPlayer? _onShowAudioPlayer;

    /// <summary>It was answered since it was shown last.</summary>
    protected bool _isActionPerformed;

    private float _showTimer;
    private float _hideTimer;

    public Canvas Canvas => _canvas;

    /// <summary>It comes or goes; answers don't count then.</summary>
    public bool IsBusy { get; private set; }

    protected override void OnWake() => Hide(true);

    protected void Show(bool useOnShowAudio)
    {
        _showTimer = _enableDuration * (1 - Share(_hideTimer, _disableDuration));
        _hideTimer = 0;
        StopTasks();
        Run(ShowRoutine(useOnShowAudio));
    }

    public void Hide(bool immediate = false)
    {
        _hideTimer = _disableDuration * (1 - Share(_showTimer, _enableDuration));
        _showTimer = 0;
        StopTasks();
        Run(HideRoutine(immediate));
    }

    /// <summary>How far it is there, 0 to 1.</summary>
    protected virtual void OnScale(float t) { }

    /// <summary>Whether an answer counts now. It does once.</summary>
    protected bool TakeAnswer()
    {
        if (IsBusy || _isActionPerformed)
            return false;
        return _isActionPerformed = true;
    }

    private static float Share(float time, float duration) => duration > 0 ? time / duration : 1;

    private IEnumerator<Wait> ShowRoutine(bool useOnShowAudio)
    {
        IsBusy = true;
        if (useOnShowAudio)
            _onShowAudioPlayer.OrNull()?.Play();
        _canvasGroup.SetActive(true);
        _canvas.IsEnabled = _raycaster.IsEnabled = true;
        _isActionPerformed = false;
        while (_showTimer < _enableDuration)
        {
            _showTimer = Math.Min(_showTimer + Clock.RealDelta, _enableDuration);
            Scale(_enableScaleCurve.Evaluate(_showTimer / _enableDuration));
            yield return Wait.Frame;
        }
        Scale(1);
        _showTimer = _enableDuration;
        IsBusy = false;
    }

    private IEnumerator<Wait> HideRoutine(bool immediate)
    {
        IsBusy = true;
        if (_hideTimer == 0)
            _canvasGroup.SetActive(false, immediate);
        while (!immediate && _hideTimer < _disableDuration)
        {
            _hideTimer = Math.Min(_hideTimer + Clock.RealDelta, _disableDuration);
            Scale(_disableScaleCurve.Evaluate(1 - _hideTimer / _disableDuration));
            yield return Wait.Frame;
        }
        Scale(0);
        _hideTimer = _disableDuration;
        _canvas.IsEnabled = _raycaster.IsEnabled = IsBusy = false;
    }

    private void Scale(float t)
    {
        _scaleRoot.Object.LocalScale = new(t);
        OnScale(t);
    }
}
