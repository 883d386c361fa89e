namespace Game;

/// <summary>
/// Decides which offers pop up in the lobby, and how often. Its state is stored with the shop's slots.
/// </summary>
public sealed partial class ShopNotificationsManager : SingletonCrossSceneAutoCreate<ShopNotificationsManager>
{
    private const string SlotKey = "offer_notifications";
    private const string OneTimeList = "one_time";
    private const string UsualList = "daily_and_display";
    private const string LastUpdateDay = "lastUpdateDay";
    private const string OffersShown = "_offersShown";
    private const string NumOffersShown = "_numDailyOffersShown";
    private const string OneTimeOfferShown = "_oneTimeOfferShown";
    private const string LastOfferTime = "_lastOfferTime";
    private const string NextOneTimeOfferDay = "_nextOneTimeOfferDay";
    private const string LastOneTimeOfferShown = "_lastOneTimeOfferShown";
    private const string MatchesToPlay = "_oneTimeOfferMatchesToPlay";
    private const string MatchesPlayed = "_numMatchesPlayed";

    /// <summary>Debug option: ignores the conditions of offers.</summary>
    public static bool IgnoreOfferConditions;

    static ShopNotificationsManager() => App.Resetting += () => IgnoreOfferConditions = false;

    private static int UpdateCounter => Account.Instance.ShopNotificationsUpdateCounter;

    public static Shop.SlotData GetData() => ShopManager.GetCustomSlotData(SlotKey);

    public static int UnixTimeNow() => ShopManager.UnixTimeNow();

    protected override void OnWake()
    {
        Account.OnChanged += OnAccountUpdated;
        // The login was earlier, and can have begun a new interval. For a new player this would restart the count of
        // matches.
        if (GetData().GetInt(LastUpdateDay, -1) != -1)
            OnAccountUpdated();
    }

    protected override void OnDestroyed() => Account.OnChanged -= OnAccountUpdated;

    private static void OnAccountUpdated()
    {
        if (!Account.Instance.IsMetaTutorialFinished)
            return;
        Shop.SlotData data = GetData();
        int last = data.GetInt(LastUpdateDay, -1);
        if (last == UpdateCounter)
            return;
        if (last == -1)
            DrawMatchesToPlay(data);
        ResetUpdateInterval(data);
    }

    private static void ResetUpdateInterval(Shop.SlotData data)
    {
        data.SetInt(LastUpdateDay, UpdateCounter);
        data.SetInt(NumOffersShown, 0);
        data.SetListOfInts(OffersShown, []);
        data.SetInt(OneTimeOfferShown, 0);
        data.SaveChanges();
    }

    private static void DrawMatchesToPlay(Shop.SlotData data)
    {
        ShopOfferConfig config = ShopOfferConfig.Instance;
        data.SetInt(
            MatchesToPlay,
            RandomUtils.Next(
                config.activateOneTimerOfferAfterNumBattlesMin,
                config.activateOneTimerOfferAfterNumBattlesMax
            )
        );
        data.SetInt(MatchesPlayed, Account.Instance.MatchesCount);
        data.SaveChanges();
    }

    public static bool CanShowOneTimeOffer()
    {
        Shop.SlotData data = GetData();
        if (data.GetInt(OneTimeOfferShown) == 1)
            return false;
        int played = data.GetInt(MatchesPlayed);
        if (data.GetInt(MatchesToPlay) == 0)
        {
            DrawMatchesToPlay(data);
            data.SetInt(MatchesPlayed, played);
            data.SaveChanges();
        }
        return Account.Instance.MatchesCount - played
            >= Math.Max(
                data.GetInt(MatchesToPlay),
                ShopOfferConfig.Instance.activateOneTimerOfferAfterNumBattlesMin
            );
    }

    public ShopOfferConfig.Item? GetOneTimeOfferToShow()
    {
        if (!Account.Instance.IsMetaTutorialFinished || !CanShowOneTimeOffer())
            return null;
        Shop.SlotData data = GetData();
        if (data.GetInt(NextOneTimeOfferDay) is var next and not 0 && UpdateCounter < next)
            return null;
        List<ShopOfferConfig.Item> offers = GetOneTimeOffers();
        if (offers.Count == 0)
            return null;
        ShopOfferConfig.Item chosen = RandomUtils.PickRandom(offers);
        data.SetInt(LastOneTimeOfferShown, chosen.id.value);
        data.SaveChanges();
        return chosen;
    }

    /// <summary>Returns the offer with the highest discount; each is shown once per interval.</summary>
    public ShopOfferConfig.Item? GetUsualOfferToShow()
    {
        ShopOfferConfig config = ShopOfferConfig.Instance;
        Shop.SlotData data = GetData();
        if (
            !Account.Instance.IsMetaTutorialFinished
            || data.GetInt(NumOffersShown) >= config.numSpecialOrDisplayOffersToShowPerInterval
            || UnixTimeNow() - data.GetInt(LastOfferTime) < config.showNextOfferInListAfterSeconds
        )
            return null;
        List<int> shown = data.GetListOfInts(OffersShown);
        return GetDailyAndDisplayOffers()
            .Where(offer => !shown.Contains(offer.id.value))
            .MaxBy(offer => offer.discountPercent);
    }

    /// <summary>Excludes the offer that was shown last.</summary>
    private static List<ShopOfferConfig.Item> GetOneTimeOffers() =>
        GetAvailableOffers(OneTimeList, false, GetData().GetInt(LastOneTimeOfferShown, -1));

    private static List<ShopOfferConfig.Item> GetDailyAndDisplayOffers() =>
        GetAvailableOffers(UsualList, true, -1);

    /// <summary>Only the server lists these offers: when offline, none pops up.</summary>
    private static List<ShopOfferConfig.Item> GetAvailableOffers(string list, bool checkActive, int except) =>
        [
            .. (Account.Instance.ShopOfferNotifications.Find(told => told.id == list)?.itemIds ?? [])
                .Where(id => id != except)
                .Select(ShopOfferConfig.Instance.GetItem)
                .OfType<ShopOfferConfig.Item>()
                .Where(offer => CanShowShopNotification(offer, checkActive)),
        ];

    /// <param name="checkActive">Only if the shop currently shows the offer, too.</param>
    public static bool CanShowShopNotification(ShopOfferConfig.Item? offer, bool checkActive) =>
        offer?.offerItems is [var first, ..]
        && KitsConfig.Instance.GetKit(first.id) != null
        && (!checkActive || ShopManager.Instance.IsActiveOffer(offer.id.value))
        && !ShopManager.Instance.GetCard(first).showAlreadyPurchasedOverlay
        && (IgnoreOfferConditions || first.CheckRequirements());

    public void OnOfferNotificationShown(ShopOfferConfig.Item offer, Action? done)
    {
        Shop.SlotData data = GetData();
        if (offer.isOneTimeOffer)
            data.SetInt(NextOneTimeOfferDay, UpdateCounter + 1);
        else
        {
            data.SetInt(LastOfferTime, UnixTimeNow());
            data.SetInt(NumOffersShown, data.GetInt(NumOffersShown) + 1);
            data.SetListOfInts(OffersShown, [.. data.GetListOfInts(OffersShown), offer.id.value]);
        }
        SaveThen(data, done);
    }

    /// <summary>The player has declined the offer.</summary>
    public void SkipOneTimeOffer(Action? done)
    {
        Shop.SlotData data = GetData();
        DrawMatchesToPlay(data);
        data.SetInt(NextOneTimeOfferDay, UpdateCounter + 1);
        SaveThen(data, done);
    }

    public void OnOneTimeOfferPurchased(Action? done) => SkipOneTimeOffer(done);

    /// <param name="done">If null, nothing waits for it, and no spinner is shown.</param>
    private static void SaveThen(Shop.SlotData data, Action? done)
    {
        data.SaveChanges();
        if (done != null)
            UIManager.Instance.OrNull()?.ShowPerformingOperationMessage();
        ShopManager.Instance.SaveShopDataChanges(Finish, Finish);

        void Finish()
        {
            if (done == null)
                return;
            UIManager.Instance.OrNull()?.HideDialogMessage();
            done();
        }
    }

    public static int GetDiscountPercent(ShopOfferConfig.Item offer) => offer.discountPercent;
}
