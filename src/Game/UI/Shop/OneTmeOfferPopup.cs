using Game.UI;

namespace Game.UI2;

/// <summary>
/// A pop-up with an offer. Asks for confirmation before the player dismisses one that won't be shown again.
/// </summary>
public sealed class OneTmeOfferPopup : Component
{
    [Authored]
    private RewardCard[] _offerCards = [];

    [Authored]
    private Text _name = null!;

    [Authored]
    private FadeGroup _warning = null!;

    [Authored]
    private FadeGroup _root = null!;

    [Authored]
    private SceneObject _discountRoot = null!;

    [Authored]
    private Text _discount = null!;

    [Authored]
    private Text _oldPrice = null!;

    [Authored]
    private Text _price = null!;

    [Authored]
    private Image _priceIcon = null!;

    private ShopOfferConfig.Item? _offer;
    private bool _oneTimeOffer;
    private Action? _onClose;

    /// <summary>From the request to show the offer until the player has closed it.</summary>
    public bool IsOpen { get; private set; }

    protected override void OnWake() => Hide();

    /// <summary>Hides the offer at once, because another screen opens or the player has bought it.</summary>
    public void Hide()
    {
        StopTasks();
        if (IsOpen && _root.Enabled)
            ReportClosing();
        IsOpen = false;
        _root.SetActive(false, true, false);
        _warning.SetActive(false, true, false);
    }

    /// <returns>False if there is no offer to show.</returns>
    public bool ShowOffer(ShopOfferConfig.Item? offer, Action onClose, bool oneTimeOffer)
    {
        if (offer is not { offerItems.Count: > 0 } || !TutorialConfig.IsMetaTutorialFinished)
            return false;
        (_offer, _onClose, _oneTimeOffer) = (offer, onClose, oneTimeOffer);
        IsOpen = true;
        SetData(offer.offerItems[0], offer.discountPercent);
        // The new contents are hidden, too, until the server has noted that the offer was shown.
        _root.SetActive(false, true, false);
        ShopNotificationsManager.Instance.OnOfferNotificationShown(offer, () => _root.SetActive(IsOpen));
        DevToDevManager.Instance.AddOfferPopupMetric(offer.id, true);
        return true;
    }

    public void SetData(ShopItemDataOffer item, int discountPercent)
    {
        HideWarning(true);
        KitData? kit = KitsConfig.Instance.GetKit(item.id);
        _name.Value = TextsManager.GetText(kit?.name ?? "");
        KitItemsListData.Item[] contents =
            item.uiItemPreviewList.Length > 0 ? [.. item.uiItemPreviewList.Select(entry => entry.item)]
            : kit == null ? []
            :
            [
                .. ((KitItemsListId[])[kit.itemsListId, .. kit.additionalListIds]).SelectMany(id =>
                    KitsConfig.Instance.GetKitItemsListData(id)?.items ?? []
                ),
            ];
        for (int i = 0; i < _offerCards.Length; i++)
        {
            _offerCards[i].Object.IsActive = i < contents.Length;
            if (i < contents.Length)
                _offerCards[i].SetData(contents[i]);
        }
        int price = kit?.GetActualVirtualPrice() ?? 0;
        _price.Value = UIConfig.Delimit(price);
        bool isHard = kit?.type == KitData.Type.Hard;
        _priceIcon.Sprite = isHard
            ? ShopUiConfig.Instance.HardCurrencyIcon
            : ShopUiConfig.Instance.SoftCurrencyIcon;
        _priceIcon.Color = isHard ? UiKit.Gem : UiKit.Coin;
        int before = kit?.basePrice ?? 0;
        _oldPrice.Object.IsActive = before > price;
        _oldPrice.Value = UIConfig.Delimit(before);
        _discountRoot.IsActive = discountPercent > 0;
        _discount.Value = TextsManager.GetTextFormat("shop_discount", discountPercent);
    }

    /// <summary>
    /// Called by the buy button. The offer stays below the question whether to buy it, and is there again after a no.
    /// </summary>
    [CalledByContent]
    public void Buy() => ShopScreenMainTab.TryToBuyKit(ShopManager.Instance.GetCard(_offer!.offerItems[0]));

    public void CloseIfSold()
    {
        if (IsOpen && ShopManager.Instance.GetCard(_offer!.offerItems[0]).showAlreadyPurchasedOverlay)
            OnHidePopup(OnClose);
    }

    public void OnBackButtonClicked()
    {
        if (_warning.Enabled)
            KeepOffer();
        else if (_root.Enabled)
            ShowWarning();
    }

    /// <summary>Called by the close button.</summary>
    public void ShowWarning()
    {
        if (_oneTimeOffer)
            _warning.SetActive(true);
        else
            OnHidePopup(OnClose);
    }

    public void KeepOffer() => HideWarning(false);

    public void HideWarning(bool immediately) => _warning.SetActive(false, immediately);

    [CalledByContent]
    public void SkipOneTimeOffer()
    {
        HideWarning(false);
        OnHidePopup(() => ShopNotificationsManager.Instance.SkipOneTimeOffer(OnClose));
    }

    private void OnHidePopup(Action hidden)
    {
        // Otherwise it is already fading out.
        if (_root.Enabled)
            Run(HidePopup(hidden));
    }

    private IEnumerator<Wait> HidePopup(Action hidden)
    {
        ReportClosing();
        _root.SetActive(false);
        yield return Wait.RealSeconds(_root.FadeTime);
        hidden();
    }

    private void ReportClosing() => DevToDevManager.Instance.AddOfferPopupMetric(_offer!.id, false);

    /// <summary>Stores that the offer was shown, then continues with the next pop-up.</summary>
    private void OnClose() => ShopNotificationsManager.Instance.OnOfferNotificationShown(_offer!, () =>
        {
            if (!IsOpen)
                return;
            IsOpen = false;
            _onClose?.Invoke();
        });
}
