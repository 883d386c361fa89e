/*
 * Lets the game run without the publisher's service. Start, stop, bonus and loading calls write
 * only their own method name to the log, and no state changes.
 */
namespace Ostrel.Fake;

/// <summary>Only logs its calls.</summary>
public sealed class OstrelServiceEditor : OstrelService
{
    /// <summary>
    /// Stays false even after init or initWithParams, and neither of them calls loadDelegate, so
    /// code must not wait for either signal here.
    /// </summary>
    public override bool IsInitialized => false;
    public override long ServerTime => 0;

    public override void init(IOstrelServerDataDelegate loadDelegate, string appId, string secrete) =>
        Logger.Log(nameof(init));

    public override void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams? externalSDKParams
    ) => Logger.Log(nameof(initWithParams));

    public override void onStart() => Logger.Log(nameof(onStart));

    public override void onStop() => Logger.Log(nameof(onStop));

    public override void confirmBonus(string bonusId) => Logger.Log(nameof(confirmBonus));

    public override void loadServerData() => Logger.Log(nameof(loadServerData));

    public override void registerForRemoteNotifications() =>
        Logger.Log(nameof(registerForRemoteNotifications));

    public override void checkIntegration(Action<string>? resultsHandler)
    {
        // The same text goes to the log and to the handler, which runs before this method returns
        // and may be null.
        const string Result = "Integration check is unavailable in editor mode.";
        Logger.Log(Result);
        resultsHandler?.Invoke(Result);
    }

    public override string getInstallReferer() => "fakeurl://";
}
