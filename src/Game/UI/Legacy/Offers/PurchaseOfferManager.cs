namespace Game.UI;

/// <summary>Brings an offer up over whatever screen is shown.</summary>
public sealed class PurchaseOfferManager : GrowingPopup
{
    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    [Authored]
    private FadeGroup _backgroundGroup = null!;

    [Authored]
    private PurchaseOfferView _template = null!;

    [Authored]
    private AudioClipPlayer? _onShowAudioPlayer;

    private PurchaseOfferView? _offerView;

    public bool IsOfferShown { get; private set; }

    public void Show(OffersConfig.Offer offer, OffersConfig.Offer.Context? context)
    {
        StopTasks();
        if (_offerView.Exists())
        {
            _offerView.OnHided();
            _offerView.Object.Destroy();
        }
        _offerView = SceneObjectUtils.Instantiate(_template, Object);
        _offerView.Init(offer, context, () => Hide(false));
        PopupScale.Hide(_offerView.Object);
        _onShowAudioPlayer.OrNull()?.Play();
        _canvas.IsEnabled = _raycaster.IsEnabled = IsOfferShown = true;
        _backgroundGroup.SetActive(true, false, false);
        Run(PopupScale.Blend(_offerView.Object, _enableScaleCurve, _enableDuration, true));
    }

    public void Hide(bool immediate)
    {
        if (!IsOfferShown)
            return;
        StopTasks();
        Run(HideRoutine(immediate));
    }

    private IEnumerator<Wait> HideRoutine(bool immediate)
    {
        IsOfferShown = false;
        _backgroundGroup.SetActive(false, immediate, false);
        PurchaseOfferView view = _offerView!;
        if (!immediate)
            yield return Wait.For(PopupScale.Blend(view.Object, _disableScaleCurve, _disableDuration, false));
        // Gives the hero's stage back as well.
        view.OnHided();
        view.Object.Destroy();
        _offerView = null;
        _canvas.IsEnabled = _raycaster.IsEnabled = false;
    }

    protected override void OnFrame()
    {
        if (IsOfferShown && Keys.WentDown(Key.Escape))
            Hide(false);
    }
}
