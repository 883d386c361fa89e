namespace Game.UI;

/// <summary>A dialog that takes one answer each time it is shown, and none while it comes or goes.</summary>
public abstract class QuestionDialog : GrowingPopup
{
    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    /// <summary>It was answered since it was shown last.</summary>
    protected bool _isActionPerformed;

    protected override bool KeepsItsSize => true;
    protected override bool BlocksAtOnce => true;

    protected override void OnWake() => Hide(true);

    protected void Show(bool useOnShowAudio)
    {
        _isActionPerformed = false;
        Grow(withSound: useOnShowAudio);
    }

    public void Hide(bool immediate = false) => Shrink(immediate);

    protected override void Fade(bool isShown, bool immediately) =>
        _canvasGroup.SetActive(isShown, immediately);

    /// <summary>Whether an answer counts now.</summary>
    protected bool TakeAnswer()
    {
        if (IsBusy || _isActionPerformed)
            return false;
        return _isActionPerformed = true;
    }
}
