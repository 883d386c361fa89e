/*
 * Defines the life cycle of the publisher's core service, which a platform class implements. The
 * game initializes it with a delegate for server data, then passes on changes between foreground
 * and background through onStart and onStop.
 */
namespace Ostrel;

/// <summary>Core module of the publisher's services.</summary>
public abstract class OstrelService
{
    public static OstrelService getInstance() => OstrelPlatform.Once(platform => platform.NewService());

    public abstract bool IsInitialized { get; }

    /// <summary>Unix time in seconds.</summary>
    public abstract long ServerTime { get; }

    public abstract void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams? externalSDKParams
    );

    /// <summary>
    /// Shortcut that builds the parameters from the two strings and passes a new, untouched
    /// OstrelExternalSDKParams instead of null.
    /// </summary>
    public virtual void init(IOstrelServerDataDelegate loadDelegate, string appId, string secrete) =>
        initWithParams(loadDelegate, OstrelServiceParams.initWithAppId(appId, secrete), new());

    /// <summary>The application returned to the foreground.</summary>
    public virtual void onStart() { }

    /// <summary>The application went to the background.</summary>
    public virtual void onStop() { }

    public abstract void confirmBonus(string bonusId);
    public abstract void loadServerData();
    public abstract void registerForRemoteNotifications();
    /// <summary>
    /// The result goes to the handler, which may be null.
    /// </summary>
    public abstract void checkIntegration(Action<string>? resultsHandler);
    public abstract string getInstallReferer();
}
