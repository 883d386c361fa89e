using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelFirebaseAndroid : OstrelFirebase
{
    public override void trackEvent(string eventName, Dictionary<string, object?> eventParams)
    {
        if (Class("OstrelFirebaseAnalytics").Call<JavaObject>("getInstance") is { } firebase)
            firebase.Call("sendEvent", eventName, dictionaryToBundle(eventParams));
        else
            OstrelLog
                .getInstance()
                .addLog(
                    "OstrelFirebase.trackEvent android firebase instance is null! Check firebase initialization"
                );
    }
}
