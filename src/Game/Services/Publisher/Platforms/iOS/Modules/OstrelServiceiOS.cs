/*
 * Starts the native service and forwards bonus, server data and integration calls to it. Both init
 * methods end in Start, which sets the allocator, stores the delegate and only then starts the
 * library. Server data comes back as an event without a token, so the delegate is kept in a static
 * field that serverDataReciever reads on the main thread.
 */
using static Ostrel.iOS.OstrelHelper;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelServiceiOS : OstrelService
{
    private static IOstrelServerDataDelegate? _ostrelServerDataDelegate;

    private bool initialized;

    /// <summary>
    /// True once the native start call has returned; server data may still be on its way.
    /// </summary>
    public override bool IsInitialized => initialized;
    public override long ServerTime => Native.serverTimeNativeGetter();

    public override void init(IOstrelServerDataDelegate loadDelegate, string appId, string secrete)
    {
        // An appId that is not an int throws here, before Start has changed any state.
        int number = int.Parse(appId);
        Start(loadDelegate, () => Native.initOstrelServiceNative(number, secrete, serverDataReciever));
    }

    public override void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams? externalSDKParams
    )
    {
        string? external = OstrelRecord.AsJson(externalSDKParams?.ToDictionary());
        Start(loadDelegate, () =>
            Native.initOstrelServiceWithParamsNative(ToJson(serviceParams), external, serverDataReciever)
        );
    }

    private void Start(IOstrelServerDataDelegate listener, Action startLibrary)
    {
        setEngineAllocatorForNativeCode();
        // Must precede startLibrary, because server data may arrive while that call is still
        // running.
        _ostrelServerDataDelegate = listener;
        startLibrary();
        // Not reached if startLibrary throws.
        initialized = true;
    }

    public override void confirmBonus(string bonusId) => Native.confirmBonusNative(bonusId);

    public override void loadServerData() => Native.loadServerDataNative();

    public override void registerForRemoteNotifications() => Native.ostrelRegisterForRemoteNotifications();

    public override void checkIntegration(Action<string>? resultsHandler)
    {
        // Without a handler no token is stored and no check is started.
        if (resultsHandler != null)
            Native.checkIntegrationNative(Token(resultsHandler), checkIntegrationReciever);
    }

    public override string getInstallReferer() => Native.ostrelGetLaunchedUrlNative();

    private static void serverDataReciever(string? json) =>
        OstrelDoOnMainThread.Execute(() => _ostrelServerDataDelegate?.loadServerDataDidFinished(json ?? ""));

    private static void checkIntegrationReciever(nint token, string? result) => Answer(token, result ?? "");
}
