namespace Game.UI;

/// <summary>Shows an offer on top of the current screen.</summary>
public sealed class PurchaseOfferManager : GrowingPopup
{
    [Authored]
    private FadeGroup _backgroundGroup = null!;

    [Authored]
    private PurchaseOfferView _template = null!;

    private PurchaseOfferView? _offerView;

    public bool IsOfferShown { get; private set; }

    protected override bool BlocksAtOnce => true;

    public void Show(OffersConfig.Offer offer, OffersConfig.Offer.Context? context)
    {
        RemoveView();
        _offerView = SceneObjectUtils.Instantiate(_template, _scalableRoot.Object);
        _offerView.Init(offer, context, () => Hide(false));
        IsOfferShown = true;
        Grow();
    }

    public void Hide(bool immediate)
    {
        if (!IsOfferShown)
            return;
        IsOfferShown = false;
        Shrink(immediate);
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Escape))
            Hide(false);
    }

    protected override void Fade(bool isShown, bool immediately) =>
        _backgroundGroup.SetActive(isShown, immediately, false);

    protected override void OnHideRoutineFinish() => RemoveView();

    /// <summary>Also releases the hero's renderer.</summary>
    private void RemoveView()
    {
        if (!_offerView.Exists())
            return;
        _offerView.OnHided();
        _offerView.Object.Destroy();
        _offerView = null;
    }
}
