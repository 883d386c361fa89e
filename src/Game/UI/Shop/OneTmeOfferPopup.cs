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
    private KitData? _kit;

    protected override void OnWake()
    {
        _root.SetActive(false, true, false);
        _warning.SetActive(false, true, false);
    }

    /// <returns>False if there is no offer to show.</returns>
    public bool ShowOffer(ShopOfferConfig.Item? offer, Action onClose, bool oneTimeOffer)
    {
        if (offer is not { offerItems.Count: > 0 } || !TutorialConfig.IsMetaTutorialFinished)
            return false;
        (_offer, _onClose, _oneTimeOffer) = (offer, onClose, oneTimeOffer);
        SetData(offer.offerItems[0], offer.discountPercent);
        ShopNotificationsManager.Instance.OnOfferNotificationShown(offer, () => _root.SetActive(true));
        DevToDevManager.Instance.AddOfferPopupMetric(offer.id, true);
        return true;
    }

    public void SetData(ShopItemDataOffer item, int discountPercent)
    {
        HideWarning(true);
        _kit = KitsConfig.Instance.GetKit(item.id);
        _name.Value = TextsManager.GetText(_kit?.name ?? "");
        KitItemsListData.Item[] contents =
            item.uiItemPreviewList.Length > 0 ? [.. item.uiItemPreviewList.Select(entry => entry.item)]
            : _kit == null ? []
            :
            [
                .. ((KitItemsListId[])[_kit.itemsListId, .. _kit.additionalListIds]).SelectMany(id =>
                    KitsConfig.Instance.GetKitItemsListData(id)?.items ?? []
                ),
            ];
        for (int i = 0; i < _offerCards.Length; i++)
        {
            _offerCards[i].Object.IsActive = i < contents.Length;
            if (i < contents.Length)
                _offerCards[i].SetData(contents[i]);
        }
        int price = _kit?.GetActualVirtualPrice() ?? 0;
        _price.Value = UIConfig.Delimit(price);
        bool isHard = _kit?.type == KitData.Type.Hard;
        _priceIcon.Sprite = isHard
            ? ShopUiConfig.Instance.HardCurrencyIcon
            : ShopUiConfig.Instance.SoftCurrencyIcon;
        _priceIcon.Color = isHard ? UiKit.Gem : UiKit.Coin;
        int before = _kit?.basePrice ?? 0;
        _oldPrice.Object.IsActive = before > price;
        _oldPrice.Value = UIConfig.Delimit(before);
        _discountRoot.IsActive = discountPercent > 0;
        _discount.Value = TextsManager.GetTextFormat("shop_discount", discountPercent);
    }

    /// <summary>Called by the buy button.</summary>
    public void Buy()
    {
        if (_kit == null)
            return;
        ShopItem item = ShopManager.ItemToCard(_offer!.offerItems[0]);
        // Save the shop state first, because the purchase changes it again.
        OnHidePopup(() => RecordThen(() => ShopScreenMainTab.Instance.OrNull()?.TryToBuyKit(item)));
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

    public void SkipOneTimeOffer()
    {
        HideWarning(false);
        OnHidePopup(() => ShopNotificationsManager.Instance.SkipOneTimeOffer(OnClose));
    }

    private void OnHidePopup(Action hidden) => Run(HidePopup(hidden));

    private IEnumerator<Wait> HidePopup(Action hidden)
    {
        DevToDevManager.Instance.AddOfferPopupMetric(_offer!.id, false);
        _root.SetActive(false);
        yield return Wait.RealSeconds(_root.FadeTime);
        hidden();
    }

    private void OnClose() => RecordThen(null);

    /// <summary>Stores that the offer was shown, then continues with the next pop-up.</summary>
    private void RecordThen(Action? done)
    {
        if (_offer == null)
            return;
        ShopNotificationsManager.Instance.OnOfferNotificationShown(_offer, () =>
        {
            _onClose?.Invoke();
            done?.Invoke();
        });
    }
}
