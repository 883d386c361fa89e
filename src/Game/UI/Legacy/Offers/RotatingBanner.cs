namespace Game.UI;

/// <summary>A banner on the start screen that fades from one entry to the next.</summary>
public abstract class RotatingBanner : BannerLightColor
{
    [Authored]
    protected CustomCanvasGroup _canvasGroup = null!;

    private bool _enabled;
    private float _timer;

    /// <summary>Seconds for which an entry is shown; -1 for no limit.</summary>
    protected abstract float ShowTime { get; }

    /// <summary>Keeps showing the current entry if there is no other.</summary>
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

    /// <summary>Called each frame while the screen is visible.</summary>
    public void OnUpdate()
    {
        if (_enabled)
            Advance();
    }

    /// <summary>Called when the account has changed, because the current entry may no longer apply.</summary>
    protected abstract void Refresh(bool immediately);

    /// <summary>Selects the next entry and displays it.</summary>
    /// <returns>False if there is none.</returns>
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
