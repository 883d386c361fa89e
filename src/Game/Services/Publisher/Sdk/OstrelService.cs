/*
 * Starts the publisher's services and gives access to their state through one shared object,
 * created on first use. One of the two initializing methods is called with a delegate for server
 * data.
 */
namespace Ostrel;

/// <summary>The core of the publisher's services.</summary>
public abstract class OstrelService
{
    private static readonly Lazy<OstrelService> _self = new(() => new Desktop.OstrelServiceDesktop());

    public static OstrelService getInstance() => _self.Value;

    public abstract bool IsInitialized { get; }

    /// <summary>In seconds since 1970.</summary>
    public abstract long ServerTime { get; }

    public abstract void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams externalSDKParams
    );

    /// <summary>
    /// Shortcut for a start without external services: the empty OstrelExternalSDKParams has only
    /// null entries. Use initWithParams to pass any of them.
    /// </summary>
    public void init(IOstrelServerDataDelegate loadDelegate, string appId, string secrete) =>
        initWithParams(loadDelegate, OstrelServiceParams.initWithAppId(appId, secrete), new());

    public abstract void onStart();
    public abstract void onStop();
    public abstract void confirmBonus(string bonusId);
    public abstract void loadServerData();
    public abstract void registerForRemoteNotifications();
    public abstract void checkIntegration(Action? resultsHandler);
    public abstract string getInstallReferer();
}
