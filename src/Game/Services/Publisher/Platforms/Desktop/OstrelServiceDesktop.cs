/*
 * Opens the connection to the publisher's server and shares it as the static Server, through which
 * the other desktop classes send. Until initWithParams has run, Server is null and their events
 * are skipped, so it has to come first.
 */
using Game;

namespace Ostrel.Desktop;

/// <summary>Connection to the publisher's server, which only receives events.</summary>
public sealed class OstrelServiceDesktop : OstrelService
{
    /// <summary>Null without a key in the settings or without consent.</summary>
    internal static IAnalyticsService? Server { get; private set; }

    public override bool IsInitialized => Server != null;
    /// <summary>
    /// Read from the game's clock, with no request to the server.
    /// </summary>
    public override long ServerTime => Clock.Utc.ToUnixTimeSeconds();

    /// <summary>
    /// Takes its settings from ServicesConfig, not from the arguments, and does not call
    /// loadDelegate.
    /// </summary>
    public override void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams? externalSDKParams
    ) => Server = AnalyticsPost.Open(ServicesConfig.Instance.publisher);

    public override void confirmBonus(string bonusId) =>
        Server?.Send("confirmBonus", new() { ["id"] = bonusId });

    public override void loadServerData() { }

    public override void registerForRemoteNotifications() { }

    public override void checkIntegration(Action<string>? resultsHandler)
    {
        string result = IsInitialized ? "The server is set." : "No server is set.";
        OstrelLog.getInstance().addLog(result);
        resultsHandler?.Invoke(result);
    }

    public override string getInstallReferer() => "";
}
