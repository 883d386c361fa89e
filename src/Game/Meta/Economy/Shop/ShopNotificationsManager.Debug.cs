namespace Game;

// For developers: what it knows, and ways to make an offer come sooner.
public sealed partial class ShopNotificationsManager
{
    public static TimeSpan DebugGetTimeSinceLastNotifyShown() =>
        TimeSpan.FromSeconds(UnixTimeNow() - GetData().GetInt(LastOfferTime));

    public static IReadOnlyDictionary<string, string> DebugGetData() => GetData().GetDataForDebug();

    public static string DebugFormatTime(TimeSpan time) =>
        $"{time.Days}d {time.Hours}h {time.Minutes}m {time.Seconds}s";

    /// <summary>What the server allows, and how much of it suits the player.</summary>
    public static void DebugReportData()
    {
        foreach (Account.ShopOfferNotificationsInfo list in Account.Instance.ShopOfferNotifications)
        {
            if (list.id is not (OneTimeList or UsualList))
            {
                Logger.LogWarning($"-- shop notifications of type {list.id} are unhandled!!");
                continue;
            }
            Logger.LogWarning($"-- shop notifications for {list.id}");
            foreach (int id in list.itemIds)
                Logger.LogWarning($"+ {id}");
        }
        Logger.LogWarning(
            $"There are {GetOneTimeOffers().Count} One Time offers and {GetDailyAndDisplayOffers().Count} daily ones"
        );
    }

    /// <summary>Both kinds may come again at once.</summary>
    public static void CheatNextDay()
    {
        Shop.SlotData data = GetData();
        data.SetInt(NextOneTimeOfferDay, UpdateCounter);
        data.SetInt(LastOfferTime, UnixTimeNow() - (int)TimeSpan.SecondsPerDay);
        ResetUpdateInterval(data);
    }

    /// <summary>The pause after a usual offer is over.</summary>
    public static void CheatOfferInterval()
    {
        Shop.SlotData data = GetData();
        data.SetInt(LastOfferTime, UnixTimeNow() - ShopOfferConfig.Instance.showNextOfferInListAfterSeconds);
        data.SaveChanges();
    }

    /// <summary>One more match counts as played.</summary>
    public static void CheatAddBattleCount()
    {
        Shop.SlotData data = GetData();
        data.SetInt(MatchesPlayed, data.GetInt(MatchesPlayed) - 1);
        data.SaveChanges();
    }
}
