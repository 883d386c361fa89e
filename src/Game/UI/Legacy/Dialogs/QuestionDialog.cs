namespace Game.UI;

/// <summary>A dialog that accepts one answer each time it is shown, and none during its animations.</summary>
public abstract class QuestionDialog : GrowingPopup
{
    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    /// <summary>Already answered since it was last shown.</summary>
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

    /// <summary>True if an answer is accepted now.</summary>
    protected bool TakeAnswer()
    {
        if (IsBusy || _isActionPerformed)
            return false;
        return _isActionPerformed = true;
    }
}
