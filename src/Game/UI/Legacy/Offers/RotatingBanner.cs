namespace Game.UI;

/// <summary>A banner of the start screen that shows one thing, fades, and comes back with another.</summary>
public abstract class RotatingBanner : BannerLightColor
{
    [Authored]
    protected CustomCanvasGroup _canvasGroup = null!;

    private bool _enabled;
    private float _timer;

    /// <summary>Seconds that one thing is shown; -1 for ever.</summary>
    protected abstract float ShowTime { get; }

    /// <summary>There is nothing else that could take its place.</summary>
    protected abstract bool ShowsTheOnlyOne { get; }

    public void Enable()
    {
        _enabled = true;
        OnAccountChange(true);
    }

    public virtual void Disable()
    {
        _enabled = false;
        _canvasGroup.SetActive(false, true, false);
    }

    public void OnAccountChange(bool immediately)
    {
        if (_enabled)
            Refresh(immediately);
    }

    /// <summary>Each frame while its screen is shown.</summary>
    public void OnUpdate()
    {
        if (_enabled)
            Advance();
    }

    /// <summary>The account has changed: what is shown may no longer suit it.</summary>
    protected abstract void Refresh(bool immediately);

    /// <summary>Picks the next thing and writes it on the banner.</summary>
    /// <returns>Whether there is one.</returns>
    protected abstract bool DrawNext();

    protected virtual void Advance()
    {
        _timer += Clock.Delta;
        if (ShowTime == -1 || _timer <= ShowTime)
            return;
        if (ShowsTheOnlyOne)
        {
            _timer = 0;
            return;
        }
        _canvasGroup.SetActive(false);
        if (!_canvasGroup.IsBusy)
            ShowNext(false);
    }

    protected void ShowNext(bool immediately)
    {
        _timer = 0;
        bool isThere = DrawNext();
        _canvasGroup.SetActive(isThere, isThere && immediately);
    }
}
