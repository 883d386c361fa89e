namespace Game;

/// <summary>Starts the service for rewarded videos and forwards its events.</summary>
public sealed class IronSourceManager : SingletonCrossSceneAutoCreate<IronSourceManager>
{
    private const string LastPlayerKey = "IronSource_LastUsedPlayerId";

    private bool _isInited;

    /// <summary>Null if there is no such service.</summary>
    public static IVideoAds? Service { get; set; }

    /// <summary>Identifies the device to advertisers; empty without a service.</summary>
    public static string AdvertiserId => Service?.AdvertiserId ?? "";
    public static bool IsRewardedVideoAvailable => Exists && Instance._isInited && Service!.IsAvailable;

    private static string Key =>
        PrelaunchScene.isProduction ? ServicesConfig.Instance.adsKey : ServicesConfig.Instance.adsTestKey;

    private static string LocalTime => Clock.Local.ToString("T");

    protected override void OnWake()
    {
        if (Service == null || Key.Length == 0 || !ServicesConfig.HasConsent)
            return;
        Logger.Log("IronSource: Initialization process started");
        Logger.Log($"IronSource: Setting up for {(PrelaunchScene.isProduction ? "AWS4" : "AWS1")}");
        Hear(Service);
        if (Prefs.Has(LastPlayerKey))
        {
            string id = Prefs.GetString(LastPlayerKey);
            Logger.LogFormat("IronSource: Previous user ID found in user prefs: {0}", id);
            Begin(id);
        }
        else
            Logger.Log("IronSource: Initialization process delayed, waiting for User ID from server");
        Account.OnPlayerIdChanged += OnPlayerIdChanged;
    }

    private static void Hear(IVideoAds service)
    {
        service.Opened += () => Tell("RewardedVideoAdOpenedEvent");
        service.Started += () => Tell("RewardedVideoAdStartedEvent");
        service.Ended += () => Logger.Log("IronSource: Called RewardedVideoAdEndedEvent");
        service.Rewarded += placement =>
            Logger.LogFormat("IronSource: Called RewardedVideoAdRewardedEvent: {0}", placement);
        service.Clicked += placement =>
            Logger.LogFormat("IronSource: Called RewardedVideoAdClickedEvent: {0}", placement);
        service.AvailabilityChanged += available =>
            Logger.LogFormat("IronSource: Called RewardedVideoAvailabilityChangedEvent: {0}", available);
        service.Closed += () =>
        {
            VideoAdManager.Instance.StartWaitingForVideoAdNotification("RewardedVideoAdClosedEvent");
            Logger.Log("IronSource: Called RewardedVideoAdClosedEvent");
        };
        service.ShowFailed += error =>
        {
            ClientManager.SendVideoAdLogImportant($"[AD] RewardedVideoAdShowFailedEvent at {LocalTime}");
            Logger.LogFormat("IronSource: Called RewardedVideoAdShowFailedEvent: {0}", error);
            VideoAdManager.Instance.StopWaitingForVideoAdNotificationDueToFail();
        };
    }

    private static void Tell(string what)
    {
        ClientManager.SendVideoAdLog($"[AD] {what} at {LocalTime}");
        Logger.Log($"IronSource: Called {what}");
    }

    private void Begin(string playerId)
    {
        Service!.SetUser(playerId);
        Service.Start(Key);
        _isInited = true;
        Logger.Log("IronSource: Initialization process completed");
    }

    private void OnPlayerIdChanged()
    {
        string id = Account.Instance.PlayerId;
        Logger.LogFormat("IronSource: New User ID received: {0}", id);
        Begin(id);
        Prefs.Set(LastPlayerKey, id);
        Prefs.Save();
        Logger.Log("IronSource: Saved User ID in user prefs");
    }

    protected override void OnPaused(bool isPaused)
    {
        if (!_isInited)
            return;
        Logger.LogFormat("IronSource: Event triggered on application pause: {0}", isPaused);
        Service!.Pause(isPaused);
    }

    protected override void OnDestroyed() => Account.OnPlayerIdChanged -= OnPlayerIdChanged;

    public static void requestForAdvertiserId(Action<string> callback)
    {
        Logger.Log($"IronSource: Your Advertiser ID: {AdvertiserId}");
        callback(AdvertiserId);
    }

    public static void CheckIntegration_DebugOnly()
    {
        Logger.Log("IronSource: Check integration started");
        Service?.Validate();
        Logger.Log("IronSource: Check integration completed");
    }

    public static void CheckAds_DebugOnly()
    {
        Logger.Log("IronSource: Check ads started");
        Service?.Show("");
        Logger.Log("IronSource: Check ads completed");
    }
}
