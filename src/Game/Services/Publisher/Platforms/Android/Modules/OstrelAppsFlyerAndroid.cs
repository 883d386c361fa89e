using Ostrel.JSON;

namespace Ostrel.Android;

public sealed class OstrelAppsFlyerAndroid : OstrelAppsFlyer
{
    private readonly JavaObject ostrelAndroidAppsFlyer = OstrelHelper
        .Class("OstrelAnalytics")
        .CallForObject("getInstance")
        .CallForObject("getAppsFlyer");

    public override OstrelAppsFlyerDelegate? Delegate
    {
        set
        {
            base.Delegate = value;
            ostrelAndroidAppsFlyer.Call(
                "setConversionListener",
                new OstrelAppsFlyerConversionListenerProxy(this)
            );
        }
    }

    public override void trackEvent(string eventName, Dictionary<string, object?> values) =>
        ostrelAndroidAppsFlyer.Call("sendEvent", eventName, Json.Serialize(values));

    public override string getAppsFlyerId() =>
        ostrelAndroidAppsFlyer.safeCallStringMethod("getAppsFlyerId") ?? "";

    private sealed class OstrelAppsFlyerConversionListenerProxy(OstrelAppsFlyer module)
        : OstrelProxy("OstrelAppsFlyer$OstrelAppsFlyerConversionListener")
    {
        public void onConversionDataSuccess(string? conversionInfo) =>
            OstrelDoOnMainThread.Execute(() =>
                module.Delegate?.onConversionDataSuccess(OstrelJSONHelper.ReadMap(conversionInfo))
            );

        public void onAppOpenAttribution(string? attributionData) =>
            OstrelDoOnMainThread.Execute(() =>
                module.Delegate?.onAppOpenAttribution(OstrelJSONHelper.ReadMap(attributionData))
            );
    }
}
