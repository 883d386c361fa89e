using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelGDPRAndroid : OstrelGDPR
{
    private readonly JavaObject _consent = Class("OstrelGDPR$OstrelGDPRFactory")
        .CallForObject("getOstrelGDPR");

    public OstrelGDPRAndroid() => _consent.Call("setDelegate", new OstrelGDPRDelegateProxy(this));

    public override void onlyForEU(bool value) => _consent.Call("onlyEU", value);

    public override void withAdvertising(bool value) => _consent.Call("withAdvertising", value);

    public override int getAgreementTime() => _consent.Call<int>("getAgreementTime", getCurrentActivity());

    public override int getAgreedVersion() => _consent.Call<int>("getAgreedVersion", getCurrentActivity());

    public override void setLocalizationLanguage(string language) =>
        _consent.Call("setLocalizationLanguage", language);

    public override List<string> getSupportedLocalizations() =>
        ReadTexts(_consent.Call<JavaObject>("getSupportedLocalizations"));

    public override void showDefaultAgreement(int appId) =>
        _consent.Call("showDefaultAgreementAtActivity", getCurrentActivity(), Text(appId));

    public override void showAgreementFromFile(int appId, string filePath, int agreementVersion = 1) =>
        _consent.Call(
            "showAgreementAtActivity",
            getCurrentActivity(),
            Text(appId),
            filePath,
            agreementVersion
        );

    public override void checkIfUserGetsUnderGDPR(int appId, Action<bool> completion) =>
        _consent.Call(
            "checkIfUserGetsUnderGDPR",
            getCurrentActivity(),
            Text(appId),
            new OstrelGDPRAsyncStatusProxy(completion)
        );

    public override void shouldShowGDPR(int appId, bool onlyEU, Action<bool> completion) =>
        _consent.Call(
            "shouldShowGDPR",
            getCurrentActivity(),
            Text(appId),
            onlyEU,
            new OstrelGDPRAsyncStatusProxy(completion)
        );

    public override void setUserHasAcceptedAgreement(bool advertising, bool status, int appId) =>
        _consent.Call("setUserHasAcceptedAgreement", getCurrentActivity(), advertising, status, Text(appId));

    public override bool shouldShowCCPAButton() =>
        _consent.Call<bool>("shouldShowCCPAButton", getCurrentActivity());

    public override void setUserChangedCCPAPrefrences(OstrelCCPAUserPreference preference) =>
        _consent.Call("setUserChangedCCPAPreferences", getCurrentActivity(), (int)preference);

    public override OstrelCCPAUserPreference getCurrentCCPAUserPrefrences() =>
        (OstrelCCPAUserPreference)_consent.Call<int>("getCurrentCCPAUserPreference", getCurrentActivity());

    /// <summary>The library uses strings as application ids.</summary>
    private static string Text(int appId) => OstrelJSONHelper.TextOf(appId);

    private sealed class OstrelGDPRDelegateProxy(OstrelGDPRAndroid module)
        : OstrelProxy("OstrelGDPR$OstrelGDPRDelegate")
    {
        public void userHasAcceptedGDPR(bool withAdvertising) =>
            OstrelDoOnMainThread.Execute(() => module.Delegate?.onUserHasAcceptedGDPR(withAdvertising));

        public void errorShowingAgreement() =>
            OstrelDoOnMainThread.Execute(() => module.Delegate?.onGDPRError());
    }

    private sealed class OstrelGDPRAsyncStatusProxy(Action<bool> completion)
        : OstrelProxy("OstrelGDPR$OstrelGDPRAsyncStatus")
    {
        public void onAsyncStatus(bool status) => OstrelDoOnMainThread.Execute(() => completion(status));
    }
}
