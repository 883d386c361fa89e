using Ostrel;

namespace Game;

/// <summary>
/// Access to the publisher's services: player metrics and identity. Disabled without a key in the settings.
/// </summary>
public sealed partial class OstrelManager
    : SingletonCrossSceneAutoCreate<OstrelManager>,
        IOstrelServerDataDelegate,
        OstrelDevice.IOstrelUDIDDelegate
{
    /// <summary>Metric ids defined by the publisher.</summary>
    public enum Metric
    {
        DebugMetric = 259841,
        TutorialLocationStart = 306655,
        TutorialLocationEnd = 306656,
        OnlineMatchStart = 261064,
        OnlineMatchStartFirst = 261065,
        OnlineMatchFinishFirst = 261066,
        OnlineMatchStartSecond = 306648,
        OnlineMatchFinishSecond = 261067,
        OnlineMatchStartThird = 306649,
        OnlineMatchFinishThird = 261068,
        OnlineMatchStartFourth = 306651,
        OnlineMatchFinishFourth = 306652,
        OnlineMatchStartFifth = 306653,
        OnlineMatchFinishFifth = 306654,
        PlayerLevelUp = 261069,
        OnlineMatchFinishWin = 261070,
        ChestReceivedForCompletedDailyMissions = 261071,
        AnyShopPurchaseWithGold = 261072,
        AnyShopPurchaseWithCrystals = 261073,
        AnyHeroSwapInTeam = 261074,
        GameOnlineWin1 = 946,
        GameOnlineLose1 = 947,
        GameOnlineFinished1 = 948,
        GameOnlineStarted1 = 949,
        GameOfflineFinished = 950,
        GameOfflineStarted = 951,
        LevelUp = 952,
        FirstTimeTutorialStart = 953,
        FirstTimeTutorialFinish = 954,
    }

    private Action<string>? OnOpenUDIDReceivedEvent;

    /// <summary>The device's country as a code of two letters; empty if unknown.</summary>
    public static string Country => OstrelDevice.getInstance().GetCountry();

    /// <summary>The player's id in the games service; empty without a login.</summary>
    public static string SocialUserId { get; private set; } = "";

    static OstrelManager() => App.Resetting += () => SocialUserId = "";

    /// <summary>True after the services were started.</summary>
    public static bool IsOn => Exists && Instance._isInited;

    private bool _isInited;

    public void InitOstrel()
    {
        ServicesConfig config = ServicesConfig.Instance;
        if (_isInited || !(config.publisher.IsSet || config.publisherFakes) || !ServicesConfig.HasConsent)
            return;
        Logger.Log("Ostrel: Initialization process started");
        bool isDebug = VersionsConfig.Instance.isDevelopmentVersion;
        OstrelServiceParams service = OstrelServiceParams.initWithAppId(
            config.publisherAppId,
            config.publisher.key
        );
        service.Debug = isDebug;
        service.IOSExtraOptions.AllowPushNotifications = true;
        service.IOSExtraOptions.ShouldResetBadge = true;
        service.IOSExtraOptions.OstrelNotificationCenterSupported = true;
        service.AndroidExtraOptions.LocalPushNotificationsEnabled = true;
        service.AndroidExtraOptions.PushNotificationsSenderId = config.publisherPushSender;
        OstrelTallylineParams tracker = OstrelTallylineParams.initWithAppId(config.publisherTrackerKey);
        tracker.ForwardMetrics = true;
        OstrelAppsFlyerParams attribution = OstrelAppsFlyerParams.initWithKeyAndID(
            config.publisherAttributionKey,
            ""
        );
        attribution.Debug = isDebug;
        OstrelService
            .getInstance()
            .initWithParams(
                this,
                service,
                new()
                {
                    TallylineParams = tracker,
                    AppsFlyerParams = attribution,
                    GooglePlayGamesParams = OstrelGooglePlayGamesParams.initWithClientId(
                        config.publisherGamesClient
                    ),
                    AppleGameCenterParams = new() { AutomaticallyStartOnLaunch = true },
                }
            );
        _isInited = true;
        Logger.Log("Ostrel: Initialization process completed");
        Logger.LogFormat("Ostrel: Current country: {0}", Country);
        Account.OnPlayerIdChanged += UpdateUser;
        HearAdvertising();
        HearNotifications();
    }

    protected override void OnDestroyed() => Account.OnPlayerIdChanged -= UpdateUser;

    private static void UpdateUser()
    {
        string id = Account.Instance.PlayerId;
        Logger.LogFormat("Ostrel: User ID update process started: {0}", id);
        OstrelUsers.getInstance().setUserId(id);
        OstrelTallyline.getInstance().trackRegistrationEvent();
        OstrelTallyline.getInstance().trackLoginEvent();
        Logger.LogFormat("Ostrel: User ID update process completed: {0}", id);
    }

    /// <param name="done">Only called after a successful login.</param>
    public void SocialLogin(Action done)
    {
        if (!_isInited)
            return;
        Logger.Log("OstrelAUTH: Start social login...");
        OstrelAuthenticationGoogleGames
            .getInstance()
            .loginWithCompletionHandler((credential, error) => OnLogin(credential, error, done));
    }

    internal static void OnLogin(OstrelAuthenticationCredential? credential, OstrelError? error, Action done)
    {
        Logger.Log($"OstrelAUTH: Login with completion handler:\nCredentials: {credential}\nError:\n{error}");
        if (error != null || credential == null)
        {
            Logger.LogError("OstrelAUTH: Login failed");
            return;
        }
        SocialUserId = credential.UserIdentifier ?? "";
        Logger.LogWarning("OstrelAUTH: Login successful with User ID: " + SocialUserId);
        done();
    }

    /// <summary>Does nothing before the services were started.</summary>
    public void AddMetric(Metric metric, int value)
    {
        if (_isInited)
            OstrelMetrics.getInstance().AddMetric((int)metric, value, 0, 0);
    }

    protected override void OnPaused(bool isPaused)
    {
        if (!_isInited)
            return;
        Logger.LogFormat("Ostrel: Event triggered on application pause: {0}", isPaused);
        if (isPaused)
            OstrelService.getInstance().onStop();
        else
            OstrelService.getInstance().onStart();
    }

    /// <summary>Logs only the size, because the document may contain personal data.</summary>
    public void loadServerDataDidFinished(string jsonString) =>
        Logger.LogFormat("Ostrel: Received JSON from server: {0} characters", jsonString.Length);

    public void requestForOpenUDID(Action<string> callback)
    {
        Logger.Log("Ostrel: Request for OpenUDID");
        OnOpenUDIDReceivedEvent = callback;
        OstrelDevice.getInstance().getOpenUDID(this);
    }

    public void onOpenUDIDReceived(string uuid)
    {
        Logger.Log("Ostrel: OpenUDID: " + uuid);
        OnOpenUDIDReceivedEvent?.Invoke(uuid);
    }

    public static void CheckIntegration_DebugOnly()
    {
        Logger.Log("Ostrel: Check integration started");
        OstrelService.getInstance().checkIntegration(null);
        Logger.Log("Ostrel: Check integration completed");
    }

    public void CheckMetric_DebugOnly(Metric metric, int value)
    {
        Logger.LogFormat("Ostrel: Check metric started: {0}", metric);
        AddMetric(metric, value);
        Logger.LogFormat("Ostrel: Check metric completed: {0}", metric);
    }
}
