using Game.Meta;
using Game.UI;

namespace Game.UI2;

/// <summary>All shop items in a horizontal list, with a button for each category.</summary>
public sealed partial class ShopScreenMainTab : UiTab
{
    public sealed class ShopTabData : UiTabData
    {
        /// <summary>Shows the contents without an animation.</summary>
        public bool Immediately;
        public ShopItem? ItemToShow;
        public bool FocusChest;
    }

    public sealed class UiShopItemCategory
    {
        public EShopCategory category;
        public Toggle toggle = null!;
        public Text label = null!;
    }

    private record struct FocusPoint(EShopCategory Category, float Start);

    private static readonly EShopCategory[] Order =
    [
        EShopCategory.Sale,
        EShopCategory.DisplayOffer,
        EShopCategory.Special,
        EShopCategory.DailyOffers,
        EShopCategory.Chests,
        EShopCategory.Ionites,
        EShopCategory.Gold,
    ];

    [Authored]
    private ScrollView _itemsList = null!;

    /// <summary>A prefab for each card layout.</summary>
    [Authored]
    private ShopCard[] _shopCards = [];

    /// <summary>Prefab that holds two small cards, one above the other.</summary>
    [Authored]
    private UiRect _doubleCardContainer = null!;

    [Authored]
    private Row _rootLayout = null!;

    [Authored]
    private UiShopItemCategory[] _categories = [];

    [Authored]
    private Text _dailyTimer = null!;

    /// <summary>Position of the selected category's first card.</summary>
    [Authored]
    private float _navigationOffset;

    [Authored]
    private WhatsInsidePopup _popup = null!;

    /// <summary>Darkens everything except the free chest.</summary>
    [Authored]
    private FadeGroup _focusFade = null!;

    private readonly List<FocusPoint> _positions = [];
    private readonly List<(int Pool, ShopCard Card)> _poolList = [];
    private PoolContainer<ShopCard>[] _pool = [];
    private readonly List<UiRect> _containers = [];
    private PoolContainer<UiRect> _containerPool = null!;
    private EShopCategory? _wanted;
    private ShopCard? _freeChest;
    private int _freeChestCardIndex;
    private Coroutine? _smoothScroll;
    private bool _request;
    private bool _isShown;
    private bool _isBusy;

    public static ShopScreenMainTab? Instance { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        Instance = this;
        _pool = [.. _shopCards.Select(card => new PoolContainer<ShopCard>(card, 2))];
        _containerPool = new(_doubleCardContainer);
        _focusFade.SetActive(false, true, false);
        ServerConnection.Instance.OrNull()?.OnConnect += OnLogin;
        _itemsList.Moved.Add(_ => UpdateToggles());
        foreach (UiShopItemCategory entry in _categories)
            entry.toggle.Changed.Add(isOn =>
            {
                if (isOn && !_isBusy)
                    ScrollTo(entry.category, false, false);
            });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ServerConnection.Instance.OrNull()?.OnConnect -= OnLogin;
    }

    /// <summary>Prices can have changed, and a purchase whose response was lost is only known now.</summary>
    private void OnLogin()
    {
        if (_isShown)
            UpdateTabData();
    }

    /// <summary>Opens the shop at a category, for example when the player can't afford something.</summary>
    public static void OpenAndShow(EShopCategory category)
    {
        if (Instance is { _isShown: true, _positions.Count: > 0 } && Instance.Exists())
        {
            Instance.ScrollTo(category, false, true);
            return;
        }
        if (Instance.Exists())
            Instance._wanted = category;
        if (GameUI.CurrentScreenType == UIScreens.ShopScreen)
            GameUI.GetScreen(UIScreens.ShopScreen)!.OpenTab(ShopScreen.ShopScreenTab.MainTab);
        else
            GameUI.OpenScreen(UIScreens.ShopScreen);
    }

    public override UiTabData GetDefaultData() => new ShopTabData();

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 0.5f;
        return true;
    }

    public override void OnTabUpdateByTime()
    {
        if (_isBusy)
            return;
        TimeSpan left = Account.Instance.NextDailyOfferUpdateTime - Clock.Utc.UtcDateTime;
        _dailyTimer.Object.IsActive = left > TimeSpan.Zero;
        _dailyTimer.Value = TimeTexts.Hours("shop_daily_timer", left);
        if (ShopManager.Instance.ShouldUpdateShopByTimeout())
            UpdateTabData();
    }

    public override void UpdateTabData()
    {
        _isShown = true;
        if (_request)
            return;
        _request = true;
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UpdateAccountByTimer(
            AccountTimerType.Shop,
            () =>
            {
                _request = false;
                UIManager.Instance.HideDialogMessage(true);
                // The player may have left the shop before the response arrived.
                if (_isShown)
                    Build();
            },
            () =>
            {
                _request = false;
                UIManager.Instance.HideDialogMessage();
                if (_isShown)
                    GameUI.OpenScreen(UIScreens.MainScreen);
            }
        );
    }

    private void Build()
    {
        FocusFadeHide();
        StoreCards();
        ShopTabData data = CastData<ShopTabData>() ?? new();
        if (data.ItemToShow != null)
            _popup.Show(data.ItemToShow, TryToBuyKit, data.Immediately);
        ShopManager.Instance.UpdateData();
        ShopManager.Instance.SaveShopDataChanges(null, null);
        List<SceneObject>[] cards = [.. Order.Select(AddCategory)];
        // Only known now, because a pair that gets its second card moves.
        for (int i = 0; i < cards.Length; i++)
            if (cards[i].Count > 0)
                _positions.Add(new(Order[i], cards[i].Min(card => Place(card).X)));
        ScreenReports.ShopBuilt();

        if (
            data is { FocusChest: true, ItemToShow: null }
            && _freeChest != null
            && ShopDailyCard.CanShowFadeFocus()
        )
            FocusFreeChest(_freeChest);
        else if (_positions.Count > 0)
        {
            // The chest is pointed at only once a day, but the lobby's button always leads to it.
            ShopItem? target = data.ItemToShow ?? (data.FocusChest ? _freeChest?.Item : null);
            // The requested category may have no items at the moment.
            EShopCategory? wanted = _wanted ?? target?.itemCategory ?? GetActiveCategory();
            int at = Math.Max(_positions.FindIndex(point => point.Category == wanted), 0);
            ScrollTo(_positions[at].Category, true, true);
        }
        // Clear the request so that it isn't repeated when the player returns from a chest.
        (_wanted, data.ItemToShow, data.FocusChest) = (null, null, false);
    }

    private EShopCategory? GetActiveCategory() =>
        Array.Find(_categories, entry => entry.toggle.IsOn)?.category;

    /// <returns>What <see cref="AddCard"/> returned for each of its items.</returns>
    private List<SceneObject> AddCategory(EShopCategory category)
    {
        ShopManager.GetItemsOfCategory(category, out List<ShopItem> items);
        // Without videos the card is of use only for a bonus that was earned elsewhere.
        if (IronSourceManager.Service == null && !Account.Instance.CanClaimVideoAdBonus)
            items.RemoveAll(item => item.itemType == EShopItemType.VideoAd);
        if (Array.Find(_categories, c => c.category == category) is { } entry)
        {
            entry.label.Value = LocalizedEnumsConfig.Instance.GetLocalizedShopCategory(category);
            entry.toggle.Object.IsActive = items.Count > 0;
        }
        return [.. items.Select(AddCard).OfType<SceneObject>()];
    }

    /// <returns>The object in the list: the card, or the pair that contains it.</returns>
    private SceneObject? AddCard(ShopItem item)
    {
        if (item.uiLayoutPreset == null)
        {
            Logger.LogError(
                item.currentKit == null
                    ? "shopItem.uiLayoutPreset == null (no linked kit)"
                    : $"shopItem.uiLayoutPreset == null; kit id: {item.currentKit.id.value}"
            );
            return null;
        }
        int kind = Array.FindIndex(_shopCards, card => card.CardType == item.uiLayoutPreset.type);
        if (kind < 0)
        {
            Logger.LogError("ShopCard == null");
            return null;
        }
        ShopItemCardId layout = _shopCards[kind].Layout;
        SceneObject? pair =
            layout == ShopUiConfig.Instance.HorizontalLayout
            || layout == ShopUiConfig.Instance.SmallDoubleLayout
                ? InstanceDoubleCard()
                : null;
        ShopCard card = _pool[kind].GetItem(pair ?? _itemsList.Content.Object);
        card.Object.Index = int.MaxValue;
        _poolList.Add((kind, card));
        card.SetData(item, (shown, buy) => _popup.Show(shown, buy), TryToBuyKit);
        if (card.CardType == ShopItemCard.Type.FreeChest && item.canTakeReward)
            _freeChest ??= card;
        return pair ?? card.Object;
    }

    /// <summary>
    /// The last pair if it has room, otherwise a new one. It moves to the end, because its first card can belong to an
    /// earlier category.
    /// </summary>
    private SceneObject InstanceDoubleCard()
    {
        UiRect? pair = _containers.LastOrDefault();
        if (pair == null || _poolList.Count(taken => taken.Card.Object.Parent == pair.Object) == 2)
            _containers.Add(pair = _containerPool.GetItem(_itemsList.Content.Object));
        pair.Object.Index = int.MaxValue;
        return pair.Object;
    }

    private static Rect Place(SceneObject card) => SceneObjectUtils.GetRectInParentSpace(card.Get<UiRect>()!);

    private void StoreCards()
    {
        foreach ((int pool, ShopCard card) in _poolList)
            _pool[pool].StoreItem(card);
        foreach (UiRect pair in _containers)
            _containerPool.StoreItem(pair);
        _poolList.Clear();
        _containers.Clear();
        _positions.Clear();
        _freeChest = null;
    }

    /// <summary>Closes the overlay on top of the list.</summary>
    /// <returns>False if there was none.</returns>
    public bool CloseOverlay()
    {
        bool isCovered = _popup.Object.IsActive || _focusFade.Enabled;
        _popup.Hide();
        FocusFadeHide();
        return isCovered;
    }

    public override void Disable()
    {
        base.Disable();
        _isShown = false;
        _popup.Show(null, null);
        FocusFadeHide();
        StoreCards();
    }
}
