using Ostrel;

namespace Game;

// Local notifications while the game is closed.
public sealed partial class OstrelManager
    : IOstrelNotificationCenterDelegate,
        IOstrelNotificationCenterAuthorizationDelegate
{
    /// <summary>Scheduling a notification replaces an earlier one with the same id.</summary>
    public enum NotificationId
    {
        DailyReward = 101,
        DailyMarathon = 102,
        SeasonEnding = 103,
    }

    // No notifications are shown at night.
    private const int Morning = 9;
    private const int Night = 23;

    /// <summary>In seconds after the reward becomes available.</summary>
    private const int DailyRewardDelay = 300;
    private const int Day = 86400;
    private const int HoursBeforeSeasonEnd = 48;

    private void HearNotifications()
    {
        Logger.Log("Ostrel Push: Initialization process started");
        OstrelNotificationCenter.getInstance().Delegate = this;
        OstrelNotificationCenter.getInstance().AuthorizationDelegate = this;
        Logger.Log("Ostrel Push: Initialization process completed");
    }

    public void PlanNotificationForDailyReward()
    {
        if (!_isInited)
            return;
        Logger.Log("Ostrel Push: Plan daily reward notification");
        long delay = ShopConfig.Instance.dailyBonus.dailyBonusPeriodSeconds + DailyRewardDelay;
        Logger.Log($"Ostrel Push: Current delay is: {delay}");
        long shifted = ShiftToMorning(Clock.Local, delay);
        if (shifted != delay)
            Logger.Log(
                $"Ostrel Push: Plan daily reward notification should be postponed till 9 AM\nOstrel Push: New delay is: {shifted}"
            );
        Plan(NotificationId.DailyReward, "notification_dailyreward_ready", shifted);
    }

    /// <summary>Seconds until the given time, or until nine o'clock if it is at night.</summary>
    internal static long ShiftToMorning(DateTimeOffset now, long delay)
    {
        DateTimeOffset date = now.AddSeconds(delay);
        if (date.Hour is >= Morning and < Night)
            return delay;
        DateTime morning = date.Date.AddDays(date.Hour >= Night ? 1 : 0).AddHours(Morning);
        return (long)(morning - now.DateTime).TotalSeconds;
    }

    public void PlanNotificationForDailyMarathon()
    {
        if (!_isInited)
            return;
        Logger.Log("Ostrel Push: Plan daily marathon notification");
        Plan(NotificationId.DailyMarathon, "notification_marathon_ready", Day);
    }

    public void PlanNotificationForSeasonEnding()
    {
        if (!_isInited)
            return;
        Logger.Log("Ostrel Push: Plan season end notification");
        Account account = Account.Instance;
        if (account.CurrentSubLeague.value >= LeagueConfig.Instance.lastSubleague.value)
        {
            Logger.Log("Ostrel Push: Plan season end notification (canceled due to current subleague)");
            return;
        }
        DateTime end = account.LeagueSeasonEndTime;
        Logger.Log($"Ostrel Push: Season ends at {end}");
        double hoursLeft = (end - Clock.Utc.UtcDateTime).TotalHours;
        if (hoursLeft < HoursBeforeSeasonEnd)
        {
            Logger.Log("Ostrel Push: Plan season end notification (canceled due to left time)");
            return;
        }
        long delay = (long)((hoursLeft - HoursBeforeSeasonEnd) * 3600);
        Logger.Log($"Ostrel Push: Plan season end notification in {delay} seconds");
        Plan(NotificationId.SeasonEnding, "notification_season_end", delay);
        Logger.Log("Ostrel Push: Notification planned for season end successfully");
    }

    /// <param name="textKey">Prefix of the text keys for title and body.</param>
    private static void Plan(NotificationId id, string textKey, long delay)
    {
        OstrelNotification notification = OstrelNotification.Create(
            TextsManager.GetText(textKey + "_title") ?? "",
            TextsManager.GetText(textKey + "_body") ?? "",
            (int)id,
            delay
        );
        notification.DeveloperPayload = [];
        OstrelNotificationCenter.getInstance().addNotification(notification);
    }

    public void OnNotificationReceive(OstrelNotification notification) =>
        Tell("Receive notification", notification);

    public void OnNotificationClick(OstrelNotification notification) =>
        Tell("Click on notification", notification);

    private static void Tell(string what, OstrelNotification notification) =>
        Logger.LogFormat(
            "Ostrel Push: {0}: '{1}: {2} - {3}'",
            what,
            notification.Identifier,
            notification.Title,
            notification.Body
        );

    public void OnRequestUserNotificationsAuthorizationWithResult(bool granted) =>
        Logger.Log($"Ostrel Push: User has '{(granted ? "granted" : "rejected")}' access to notifications");

    public static void TestLocalNotifications_DebugOnly()
    {
        Logger.Log("Ostrel Push: Test local notification started");
        OstrelNotification notification = OstrelNotification.Create(
            "Test Title",
            "Test notification message",
            1,
            20
        );
        notification.DeveloperPayload = new()
        {
            ["someInfoKey"] = "someImportantInfo",
            ["someInfoKey2"] = "someImportantInfo2",
        };
        OstrelNotificationCenter.getInstance().addNotification(notification);
        Logger.Log("Ostrel Push: Test local notification completed");
    }

    public static void ListAllPlannedNotifications_DebugOnly() =>
        OstrelNotificationCenter
            .getInstance()
            .getPendingNotificationsWithCompletionHandler(pending =>
            {
                if (pending.Count == 0)
                    Logger.Log("Ostrel Push: No planned notifications found");
                for (int i = 0; i < pending.Count; i++)
                    Logger.LogFormat("Ostrel Push: Pending notification {0}: {1}", i + 1, pending[i]);
            });
}
