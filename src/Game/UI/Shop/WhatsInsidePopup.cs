namespace Game.UI2;

/// <summary>Shows the possible contents of a kit before it is bought.</summary>
public class WhatsInsidePopup : Component
{
    [Authored]
    private ShopOfferCard _popupCard = null!;

    [Authored]
    private RewardCard _rewardCard = null!;

    [Authored]
    private LocalizationText _title = null!;

    [Authored]
    private ScrollView _popupItems = null!;

    [Authored]
    private AnimatedRectTransform _animated = null!;

    [Authored]
    private Button[] _close = [];

    private readonly List<RewardCard> _cards = [];
    private PoolContainer<RewardCard>? _pool;

    protected override void OnWake()
    {
        foreach (Button button in _close)
            button.Clicked.Add(Hide);
    }

    /// <param name="item">Null hides the pop-up without an animation.</param>
    public void Show(ShopItem? item, Action<ShopItem>? buy, bool immediately = false)
    {
        StopTasks();
        StoreCards();
        Object.IsActive = item != null;
        if (item == null)
            return;
        _popupCard.SetData(item, null, bought =>
        {
            Hide();
            buy?.Invoke(bought);
        });
        _pool ??= new(_rewardCard, 3);
        foreach (KitItemsListData.Item entry in GetContents(item))
        {
            RewardCard card = _pool.GetItem(_popupItems.Content.Object);
            card.Object.Index = int.MaxValue;
            _cards.Add(card);
            card.SetData(entry);
        }

        _title.Value = IsCertain(item) ? "shop_contents" : "shop_inside";
        _popupItems.Normalized = Vector2.Zero;
        _animated.InitAll();
        _animated.PlayAll(immediately ? 0 : -1);
    }

    /// <summary>Whether the kit has no random contents.</summary>
    private static bool IsCertain(ShopItem item) =>
        item.currentKit is { } kit
        && Array.TrueForAll([kit.itemsListId, .. kit.additionalListIds], id =>
            KitsConfig.Instance.GetKitItemsListData(id) is { items.Length: 1 }
        );

    /// <summary>The contents that the item lists for display, otherwise everything that it can contain.</summary>
    private static IEnumerable<KitItemsListData.Item> GetContents(ShopItem item)
    {
        ShopItemUiData[] preview = item.itemData.uiItemPreviewList;
        if (preview.Length > 0)
            return preview.Select(entry => entry.item);
        if (item.itemsList != null)
            return item.itemsList.items;
        return item.currentKit is not { } kit
            ? []
            : ((KitItemsListId[])[kit.itemsListId, .. kit.additionalListIds]).SelectMany(id =>
                KitsConfig.Instance.GetKitItemsListData(id)?.items ?? []
            );
    }

    public void Hide()
    {
        if (Object.IsActiveInTree)
            Run(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        yield return _animated.PlayAllBackwards();
        StoreCards();
        Object.IsActive = false;
    }

    private void StoreCards()
    {
        foreach (RewardCard card in _cards)
            _pool!.StoreItem(card);
        _cards.Clear();
    }
}
