namespace Game.UI;

/// <summary>A popup whose opacity follows its scale. It is interactive only when fully open.</summary>
public class PopupMessage : GrowingPopup
{
    [Authored]
    private CanvasGroup _canvasGroup = null!;

    [Authored]
    private AudioClipPlayer? _hideAudioPlayer;

    protected override void OnWake() => _canvasGroup.Blocks = _canvasGroup.IgnoresParents = false;

    public virtual void Show(bool immediately) => Grow(immediately);

    public virtual void Hide(bool immediately)
    {
        _raycaster.IsEnabled = _canvasGroup.Blocks = false;
        _hideAudioPlayer.OrNull()?.Play();
        Shrink(immediately);
    }

    protected override void OnScale(float size) => _canvasGroup.Alpha = size;

    protected override void OnShowRoutineFinish() => _canvasGroup.Blocks = true;
}
