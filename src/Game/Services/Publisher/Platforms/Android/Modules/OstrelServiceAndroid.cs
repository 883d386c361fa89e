using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelServiceAndroid : OstrelService
{
    private bool initialized;

    private static JavaObject Service => Class("OstrelService").CallForObject("instance");
    private static JavaObject ServerData => Class("OstrelServerData").CallForObject("instance");

    public override bool IsInitialized => initialized;
    public override long ServerTime => Service.Call<long>("getServerTime");

    public override void init(IOstrelServerDataDelegate loadDelegate, string appId, string secrete) =>
        Start(loadDelegate, appId, secrete);

    public override void initWithParams(
        IOstrelServerDataDelegate loadDelegate,
        OstrelServiceParams serviceParams,
        OstrelExternalSDKParams? externalSDKParams
    ) =>
        Start(
            loadDelegate,
            serviceParams.AppId ?? "",
            serviceParams.AppSecret ?? "",
            serviceParams.ToBundle().getNativeObject(),
            (externalSDKParams ?? new()).ToBundle().getNativeObject()
        );

    private void Start(IOstrelServerDataDelegate listener, params object[] settings)
    {
        Class("OstrelService")
            .Call(
                "service",
                [getCurrentActivity(), new OstrelServerDataDelegateProxy(listener), .. settings]
            );
        OstrelTallylineAndroid.Tracker.Call("setTallylineListener", new OstrelTallylineListenerProxy());
        initialized = true;
    }

    public override void confirmBonus(string bonusId) => ServerData.Call("bonusInformer", bonusId);

    public override void loadServerData() => ServerData.Call("loadData");

    /// <summary>Does nothing: the library registers automatically when it starts.</summary>
    public override void registerForRemoteNotifications() { }

    /// <param name="resultsHandler">Called on a Java thread.</param>
    public override void checkIntegration(Action<string>? resultsHandler) =>
        Service.Call("checkIntegration", new OstrelIntegrationCheckListenerProxy(resultsHandler));

    public override string getInstallReferer() =>
        Class("OstrelBroadcastReceiver").safeCallStringMethod("restoreReferer") ?? "";

    private sealed class OstrelServerDataDelegateProxy(IOstrelServerDataDelegate? mListener)
        : OstrelProxy("OstrelServerData$OstrelServerDataDelegate")
    {
        public void loadServerDataDidFinished(JavaObject? serverData)
        {
            string json = JsonOf(serverData) ?? "";
            OstrelDoOnMainThread.Execute(() => mListener?.loadServerDataDidFinished(json));
        }
    }

    private sealed class OstrelTallylineListenerProxy()
        : OstrelProxy("OstrelTallyline$OstrelTallylineListener")
    {
        public void onInitComplete(JavaObject tallyline)
        {
            OstrelLog.getInstance().addLog("OstrelTallylineListenerProxy onInitComplete");
            tallyline.Call("trackLaunchManually", getCurrentActivity());
        }
    }

    private sealed class OstrelIntegrationCheckListenerProxy(Action<string>? resultsHandler)
        : OstrelProxy("OstrelIntegrationCheck$OstrelIntegrationCheckListener")
    {
        public void onCheckIntegrationResult(string result)
        {
            OstrelLog.getInstance().addLog("OstrelIntegrationCheckListenerProxy onCheckIntegrationResult");
            resultsHandler?.Invoke(result);
        }
    }
}
