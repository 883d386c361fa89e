/*
 * Shows or hides a canvas group by running its opacity between 0 and 1. SetActive is the entry
 * point: it stops a fade in progress, then either starts the Fade coroutine or applies the opacity
 * at once. Init finds or adds the canvas group and does its work once, for OnWake or for an
 * earlier SetActive.
 */
namespace Game.UI;

/// <summary>Fades everything below its object in and out with the canvas group on the same object.</summary>
public class CustomCanvasGroup : Component
{
    [Authored]
    private bool _enabledAtAwake;

    [Authored]
    private float _fadeTime = 0.1f;

    [Authored]
    private bool _ignoreTimescale = true;

    [Authored]
    private float _enableDelay;

    [Authored]
    private float _disableDelay;

    [Authored]
    private bool _ignoreParentGroups;

    /// <summary>Ignores pointer events while hidden.</summary>
    [Authored]
    private bool _modifyRaycast;

    /// <summary>Deactivates the object after fading out.</summary>
    [Authored]
    private bool _modifySetActive;

    private CanvasGroup _group = null!;
    private bool _enabled;
    private bool _isBusy;
    private bool _isInited;

    public float FadeTime => _fadeTime;
    public bool ModifyRaycast => _modifyRaycast;

    /// <summary>The state that was requested last.</summary>
    public bool Enabled => _enabled;

    /// <summary>A fade is in progress.</summary>
    public bool IsBusy => _isBusy;
    /// <summary>
    /// Reads 0 until Init has provided the group.
    /// </summary>
    public float Alpha => _group.OrNull()?.Alpha ?? 0;

    protected override void OnWake()
    {
        // SetActive may have been called before OnWake.
        bool isFirst = !_isInited;
        Init();
        // The check is off because _enabled starts as false: a group that begins hidden would
        // otherwise return early and keep its opacity.
        if (isFirst)
            SetActive(_enabledAtAwake, true, false);
    }

    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        _group = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        _group.IgnoresParents = _ignoreParentGroups;
        _isBusy = false;
    }

    /// <param name="immediately">Skips the fade.</param>
    /// <param name="check">Does nothing if this state was requested already.</param>
    public void SetActive(bool enabled, bool immediately = false, bool check = true)
    {
        Init();
        if (check && enabled == _enabled)
            return;
        // A fade needs an active object, even when hiding. Init has run by now, so if activation
        // leads to OnWake, _enabledAtAwake does not override this request.
        if (_modifySetActive)
            Object.IsActive = true;
        _enabled = enabled;
        StopTasks();
        if (!immediately && Object.IsActiveInTree)
        {
            Run(Fade(enabled));
            return;
        }
        _group.Alpha = enabled ? 1 : 0;
        TryModifyRaycast(enabled);
        _isBusy = false;
    }

    public void TryModifyRaycast(bool flag)
    {
        if (_modifyRaycast)
            _group.Blocks = flag;
    }

    private IEnumerator<Wait> Fade(bool enabled)
    {
        _isBusy = true;
        // Pointer events are accepted from the start of fading in, delay included, and until the
        // end of fading out.
        if (enabled)
            TryModifyRaycast(true);
        float delay = enabled ? _enableDelay : _disableDelay;
        if (delay > 0)
            yield return _ignoreTimescale ? Wait.RealSeconds(delay) : Wait.Seconds(delay);
        // A _fadeTime of 0 skips the loop and its division. The opacity depends on elapsed time
        // alone: after 0.05 of 0.1 s it is 0.5 in both directions, whatever it was before.
        for (float elapsed = 0; elapsed < _fadeTime; )
        {
            yield return Wait.EndOfFrame;
            elapsed = Math.Min(elapsed + (_ignoreTimescale ? Clock.RealDelta : Clock.Delta), _fadeTime);
            _group.Alpha = enabled ? elapsed / _fadeTime : 1 - elapsed / _fadeTime;
        }
        _group.Alpha = enabled ? 1 : 0;
        _isBusy = false;
        if (enabled)
            yield break;
        TryModifyRaycast(false);
        if (_modifySetActive)
            Object.IsActive = false;
    }
}
