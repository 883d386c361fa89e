/*
 * Reports what happens outside battles: login, loading, connection errors, name and avatar
 * changes, opened push notifications, review requests and complaints about players. The methods
 * mainly turn their arguments into named parameters for Report; a first login also uses
 * HandleUniqueEvent, and a paid rename also uses CurrencySpent. The one field declared here limits
 * the loading event to one per instance, while account values are read when a method is called.
 */
using System.Net.Sockets;
using Game;

namespace Utils;

// Events about the account, the server connection and clicks in the menus.
public sealed partial class AnalyticsManager
{
    private bool _startScreenShowed;

    public void OnLogin()
    {
        // These are two separate events: FirstLogin is guarded by its key, while Login1 is
        // reported on each call.
        HandleUniqueEvent("pref_first_login", () => Send("FirstLogin"));
        Report(
            "Login1",
            EventParams.balances
                | EventParams.graphicQuality
                | EventParams.language
                | EventParams.connectType
                | EventParams.isMusicOn
                | EventParams.isSoundOn
        );
    }

    /// <summary>The first call also reports the loading time.</summary>
    public void LoadCompleted()
    {
        if (_startScreenShowed)
            return;
        // Set before reporting, so a later call returns early and cannot send a second, longer
        // duration.
        _startScreenShowed = true;
        // The launch time must be in UTC, since it is subtracted from a UTC time and DateTime
        // subtraction ignores the kind.
        Report(
            "LoadCompleted",
            ("durationMs", (int)(Clock.Utc.UtcDateTime - _appLaunchTime).TotalMilliseconds)
        );
    }

    public void OnMetaDisconnected(int code, string reason) =>
        Report("MetaWebsocketDisconnect", EventParams.connectType, ("status", code), ("reason", reason));

    public void OnMetaError(string error) =>
        Report("MetaWebsocketError", EventParams.connectType, ("error", error));

    public void LatencyMeasurementError(
        string region,
        string endPoint,
        SocketError? errorCode,
        string errorMessage,
        long latency,
        int errorsCount
    ) =>
        Report(
            "LatencyMeasurementError",
            ("measuredRegion", region),
            ("endPoint", endPoint),
            ("errorCode", errorCode),
            ("errorMessage", errorMessage),
            ("latency", latency),
            ("errorsCount", errorsCount)
        );

    public void ChangeNameOpen() => Report("ChangeNameOpen");

    /// <summary>The first name change is free.</summary>
    public void ChangeNameClose(bool closeStatus)
    {
        // The counter must already include this change. With closeStatus true, a count of 1 sends
        // no spending event, while 2 reports the configured price in Hard. Closing without a
        // change reports no spending, whatever the count.
        int changes = Account.Instance.NameChanges;
        Report("ChangeNameClose", ("status", closeStatus ? 1 : 0), ("nameChanges", changes));
        if (closeStatus && changes > 1)
            CurrencySpent("Hard", AccountLimitationsConfig.Instance.nameChangePrice, "NameChange", "", "");
    }

    public void SetAvatar(AvatarId avatarId) => Report("AvatarSet", ("avatarId", avatarId.value));

    public void LocalPushOpened(string pushType, int pushId) =>
        Report("LocalPushOpened", ("type", pushType), ("pushId", pushId));

    public void ClaimPeriodicRewardPushOpened() =>
        Report(
            "PushOpened",
            ("type", "claimPeriodicReward"),
            ("claimedPeriodicRewards", Account.Instance.ClaimedPeriodicRewards),
            ("division", Division)
        );

    /// <summary>
    /// The day becomes part of the type, so day 3 is sent as "day3" under the shared event name
    /// PushOpened.
    /// </summary>
    public void DayXPushOpened(int dayNumber) => Report("PushOpened", ("type", $"day{dayNumber}"));

    public void FeedbackClick(string type) => Report("FeedClick", ("type", type));

    public void ReviewRequest() => Report("ReviewRequest");

    public void ReviewRequestClosed() => Report("ReviewRequestClosed");

    public void ReviewRequestAccepted() => Report("ReviewRequestAccepted");

    public void ReviewRequestLater() => Report("ReviewRequestLater");

    /// <param name="reportReasons">In this order: inactivity, abusive behaviour, offensive name.</param>
    public void ReportPlayer(string playerId, string name, bool[] reportReasons, bool isBot) =>
        Report(
            "ReportPlayer",
            ("reportedPlayerId", playerId),
            ("reportedName", name),
            ("inactivity", reportReasons.ElementAtOrDefault(0)),
            ("toxicBehavior", reportReasons.ElementAtOrDefault(1)),
            ("badNickname", reportReasons.ElementAtOrDefault(2)),
            ("isBot", isBot)
        );

    /// <summary>Reports a click in the menus.</summary>
    public void UIElementClick(string eventName) => Report(eventName);

    // Called before an account exists.
    public void PrivacyAgreed() => Try(() => CustomEvent("PrivacyAgreed", []));

    /// <summary>
    /// Calls CustomEvent directly with no parameters, instead of going through Report; Try wraps
    /// the call.
    /// </summary>
    public void DetectOBBBroken() => Try(() => CustomEvent("ObbBroken", []));
}
