using Game.Meta;
using Game.UI;

namespace Game.UI2;

/// <summary>All that is sold, in one long row, with a button for each kind.</summary>
public sealed partial class ShopScreenMainTab : UiTab
{
    public sealed class ShopTabData : UiTabData
    {
        /// <summary>The contents appear without a motion.</summary>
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

    private record struct FocusPoint(EShopCategory Category, float Start, float End);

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

    /// <summary>One for each kind of card.</summary>
    [Authored]
    private ShopCard[] _shopCards = [];

    [Authored]
    private UiShopItemCategory[] _categories = [];

    [Authored]
    private Text _dailyTimer = null!;

    /// <summary>Where the first card of a chosen kind stands.</summary>
    [Authored]
    private float _navigationOffset;

    [Authored]
    private WhatsInsidePopup _popup = null!;

    /// <summary>Darkens all but the free chest.</summary>
    [Authored]
    private FadeGroup _focusFade = null!;

    private readonly List<FocusPoint> _positions = [];
    private readonly List<(int Pool, ShopCard Card)> _poolList = [];
    private PoolContainer<ShopCard>[] _pool = [];
    private EShopCategory? _wanted;
    private ShopCard? _freeChest;
    private GameTask? _smoothScroll;
    private bool _request;
    private bool _isBusy;

    public static ShopScreenMainTab? Instance { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        Instance = this;
        _pool = [.. _shopCards.Select(card => new PoolContainer<ShopCard>(card, 2))];
        _focusFade.SetActive(false, true, false);
        _itemsList.Moved.Add(_ => UpdateToggles());
        foreach (UiShopItemCategory entry in _categories)
            entry.toggle.Changed.Add(isOn =>
            {
                if (isOn && !_isBusy)
                    ScrollTo(entry.category, false, false);
            });
    }

    /// <summary>From any screen, when something is short.</summary>
    public static void OpenAndShow(EShopCategory category)
    {
        if (Instance.Exists())
            Instance._wanted = category;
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
        _dailyTimer.Value = TextsManager.GetTextFormat("shop_daily_timer", left.Hours, left.Minutes);
        if (ShopManager.Instance.ShouldUpdateShopByTimeout())
            UpdateTabData();
    }

    public override void UpdateTabData()
    {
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
                Build();
            },
            () =>
            {
                _request = false;
                UIManager.Instance.HideDialogMessage();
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
        foreach (EShopCategory category in Order)
            AddCategory(category);
        ScreenReports.ShopBuilt();
        if (data.FocusChest && _freeChest != null && ShopDailyCard.CanShowFadeFocus())
        {
            data.FocusChest = false;
            FocusFreeChest(_freeChest);
        }
        else
        {
            // What is wanted may not be sold just now.
            int wanted = _positions.FindIndex(point => point.Category == _wanted);
            ScrollTo(
                wanted >= 0 ? _positions[wanted].Category : _categories.First(c => c.toggle.IsOn).category,
                true,
                true
            );
        }
        _wanted = null;
    }

    private void AddCategory(EShopCategory category)
    {
        ShopManager.GetItemsOfCategory(category, out List<ShopItem> items);
        UiShopItemCategory? entry = Array.Find(_categories, c => c.category == category);
        if (entry != null)
        {
            entry.label.Value = LocalizedEnumsConfig.Instance.GetLocalizedShopCategory(category);
            entry.toggle.Object.IsActive = items.Count > 0;
        }
        ShopCard? first = null,
            last = null;
        foreach (ShopItem item in items)
        {
            if (item.uiLayoutPreset == null)
            {
                Logger.LogError($"shopItem.uiLayoutPreset == null; kit id: {item.currentKit?.id.value}");
                continue;
            }
            int kind = Array.FindIndex(_shopCards, card => card.CardType == item.uiLayoutPreset.type);
            if (kind < 0)
            {
                Logger.LogError("ShopCard == null");
                continue;
            }
            last = _pool[kind].GetItem(_itemsList.Content.Object);
            last.Object.Index = int.MaxValue;
            _poolList.Add((kind, last));
            last.SetData(item, (shown, buy) => _popup.Show(shown, buy), TryToBuyKit);
            first ??= last;
            if (last.CardType == ShopItemCard.Type.FreeChest && item.canTakeReward)
                _freeChest ??= last;
        }
        if (first != null)
            _positions.Add(new(category, Place(first).X, Place(last!).X + Place(last!).Width));
    }

    private static Rect Place(ShopCard card) =>
        SceneObjectUtils.GetRectInParentSpace(card.Object.Get<UiRect>()!);

    private void StoreCards()
    {
        foreach (var (pool, card) in _poolList)
            _pool[pool].StoreItem(card);
        _poolList.Clear();
        _positions.Clear();
        _freeChest = null;
    }

    public override void Disable()
    {
        base.Disable();
        _popup.Show(null, null);
        StoreCards();
    }
}
