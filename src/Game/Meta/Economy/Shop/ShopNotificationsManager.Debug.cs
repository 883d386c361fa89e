namespace Game;

// Debug output, and cheats that make offers appear sooner.
public sealed partial class ShopNotificationsManager
{
    public static TimeSpan DebugGetTimeSinceLastNotifyShown() =>
        TimeSpan.FromSeconds(UnixTimeNow() - GetData().GetInt(LastOfferTime));

    public static IReadOnlyDictionary<string, string> DebugGetData() => GetData().GetDataForDebug();

    public static string DebugFormatTime(TimeSpan time) =>
        $"{time.Days}d {time.Hours}h {time.Minutes}m {time.Seconds}s";

    /// <summary>Logs the offers that the server allows, and how many of them the player qualifies for.</summary>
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

    /// <summary>Resets the daily limits of both kinds of offers.</summary>
    public static void CheatNextDay()
    {
        Shop.SlotData data = GetData();
        data.SetInt(NextOneTimeOfferDay, UpdateCounter);
        data.SetInt(LastOfferTime, UnixTimeNow() - (int)TimeSpan.SecondsPerDay);
        ResetUpdateInterval(data);
    }

    /// <summary>Ends the cooldown after a regular offer.</summary>
    public static void CheatOfferInterval()
    {
        Shop.SlotData data = GetData();
        data.SetInt(LastOfferTime, UnixTimeNow() - ShopOfferConfig.Instance.showNextOfferInListAfterSeconds);
        data.SaveChanges();
    }

    /// <summary>Counts one more match as played.</summary>
    public static void CheatAddBattleCount()
    {
        Shop.SlotData data = GetData();
        data.SetInt(MatchesPlayed, data.GetInt(MatchesPlayed) - 1);
        data.SaveChanges();
    }
}
