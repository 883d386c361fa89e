namespace Game.UI;

/// <summary>The legacy shop. Two of its tabs are available only during events.</summary>
public sealed class KitScreen : AbstractScreen
{
    /// <summary>Width of the event shop's button in the tab bar.</summary>
    private const float EventShopRoom = 370;

    [Authored]
    private UiRect _headerAlignerRoot = null!;

    [Authored]
    private RectTransformAlignerElement _eventKitsToggleAlignerElement = null!;

    [Authored]
    private FadeGroup _eventKitsToggleGroup = null!;

    [Authored]
    private Text[] _eventKitsTimerLabels = [];

    [Authored]
    private RectTransformAlignerElement _eventCurrencyToggleAlignerElement = null!;

    [Authored]
    private FadeGroup _eventCurrencyToggleGroup = null!;

    [Authored]
    private Text[] _eventCurrencyTimerLabels = [];

    private DateTimeOffset _lastUpdateTime;
    private bool _isShopOpen,
        _isCurrencySold;

    /// <summary>Suppresses the offer the next time the screen opens.</summary>
    public bool SkipOffer { get; set; }

    public override void Init()
    {
        base.Init();
        _lastUpdateTime = Clock.Utc;
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        if (!SkipOffer)
            OffersConfig.Instance.TryShowOffer(new() { type = OffersConfig.Offer.Context.Type.ShopScreen });
        SkipOffer = false;
        CheckEventTab();
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        CheckEventTab();
    }

    private void CheckEventTab()
    {
        EventConfig events = EventConfig.Instance;
        _isShopOpen = events.IsDataInited && events.ShopExpirationDate > Clock.Utc;
        _isCurrencySold = events.IsDataInited && events.CurrencySaleExpirationDate > Clock.Utc;
        _headerAlignerRoot.OffsetMax = new(_isShopOpen ? -EventShopRoom : 0, _headerAlignerRoot.OffsetMax.Y);
        _eventKitsToggleAlignerElement.Ignore = !_isShopOpen;
        _eventKitsToggleGroup.SetActive(_isShopOpen, true);
        _eventCurrencyToggleAlignerElement.Ignore = !_isCurrencySold;
        _eventCurrencyToggleGroup.SetActive(_isCurrencySold, true);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        EventConfig events = EventConfig.Instance;
        DateTimeOffset now = Clock.Utc;
        if (!events.IsDataInited || (now - _lastUpdateTime).TotalSeconds <= 1)
            return;
        _lastUpdateTime = now;
        bool isOver = Count(_eventCurrencyTimerLabels, events.CurrencySaleExpirationDate) && _isCurrencySold;
        isOver |= Count(_eventKitsTimerLabels, events.ShopExpirationDate) && _isShopOpen;
        if (isOver)
            CheckEventTab();

        bool Count(Text[] labels, DateTimeOffset end)
        {
            long left = Math.Max(0, (long)(end - now).TotalSeconds);
            foreach (Text label in labels)
                label.Value = TimeFormatter.Format(left);
            return left == 0;
        }
    }
}
