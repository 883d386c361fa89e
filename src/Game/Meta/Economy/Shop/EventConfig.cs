/*
 * Keeps the times of the event and switches its sales on and off in the kits. InitEvent turns the
 * remaining seconds into points in time, and until it has run the event counts as ended.
 * ApplySales takes the list of running sales, resets the state of all sales and then hands each
 * known one to ApplySale, which writes timers and hidden flags into the kits of KitsConfig.
 */
namespace Game;

/// <summary>The timed event and its sales. The server sends their times at each login.</summary>
public sealed class EventConfig : ConfigSingleton<EventConfig>
{
    public sealed class Sale
    {
        /// <summary>Id used by the server.</summary>
        public string id = "";
        public TextsManager.Language[] languages = [];
        public int startDate;
        public int finishDate;
        public KitId[] kits = [];

        /// <summary>Kits that are hidden during the sale.</summary>
        public KitId[] kitsToDisable = [];

        [NonSerialized]
        public bool isActive;
    }

    public int expirationDateSetting;
    public int currencySaleExpirationDateSetting;
    public int shopExpirationDateSetting;

    [Authored]
    private PlayerProgressionConfig.DailyRewardData _eventReward = new();

    public Sale[] sales = [];

    /// <summary>True after the server has sent the event's times.</summary>
    [NonSerialized]
    public bool IsDataInited;

    [NonSerialized]
    public DateTimeOffset ExpirationDate;

    [NonSerialized]
    public DateTimeOffset CurrencySaleExpirationDate;

    [NonSerialized]
    public DateTimeOffset ShopExpirationDate;

    /// <summary>
    /// The end itself is exclusive: at exactly ExpirationDate the event is over.
    /// </summary>
    public bool IsEventEnded => !IsDataInited || Clock.Utc >= ExpirationDate;

    public PlayerProgressionConfig.DailyRewardData EventReward => _eventReward;
    public int EventRewardsCount => _eventReward.rewards.Count;

    /// <summary>An empty reward if the index is too large.</summary>
    public PlayerProgressionConfig.Reward GetEventReward(int index) =>
        _eventReward.rewards.ElementAtOrDefault(index);

    /// <summary>
    /// The number of claimed rewards serves as the index of the next: after 2 claims it is index 2,
    /// the third reward.
    /// </summary>
    public PlayerProgressionConfig.Reward GetNextEventReward() =>
        GetEventReward(Account.Instance.ClaimedEventRewards);

    public void InitEvent(Meta.Event times)
    {
        // Read once, so that all three dates are counted from the same moment.
        DateTimeOffset now = Clock.Utc;
        ExpirationDate = now.AddSeconds(times.remainingSeconds);
        CurrencySaleExpirationDate = now.AddSeconds(times.remainingCurrencySaleSeconds);
        ShopExpirationDate = now.AddSeconds(times.remainingShopSeconds);
        IsDataInited = true;
    }

    /// <summary>Starts the sales that the server lists and ends all others.</summary>
    public void ApplySales(Meta.Sale[] running)
    {
        // All sales are reset before any is applied. One kit can be hidden by several sales, and a
        // reset in the same pass could show a kit again that a running sale had just hidden.
        foreach (Sale sale in sales)
        {
            sale.isActive = false;
            foreach (KitId kit in sale.kitsToDisable)
                if (KitsConfig.Instance.GetKit(kit) is { } disabled)
                    disabled.isDisabledBySale = false;
        }
        // An id that matches no authored sale is skipped.
        foreach (Meta.Sale told in running)
            if (Array.Find(sales, sale => sale.id == told.id) is { } sale)
                ApplySale(sale, told.remainingSeconds);
    }

    public static void ApplySale(Sale sale, uint remainingSeconds)
    {
        sale.isActive = true;
        foreach (KitId kit in sale.kits)
            if (KitsConfig.Instance.GetKit(kit) is { } cheaper)
            {
                cheaper.Timer = 0;
                // Capped before the cast because the timer is an int: 3,000,000,000 seconds would
                // not fit and could turn negative.
                cheaper.Timer = (int)Math.Min(remainingSeconds, int.MaxValue);
            }
        foreach (KitId kit in sale.kitsToDisable)
            if (KitsConfig.Instance.GetKit(kit) is { } disabled)
                disabled.isDisabledBySale = true;
    }
}
