/*
 * Forwards consent settings, dialogs and queries to the native library and brings its answers back
 * to the game. Acceptance and error events carry no token, so static handlers find the current
 * instance's delegate through Listener. Questions with a completion store it under a token, and
 * FlagReciever later answers it with a bool.
 */
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelGDPRiOS : OstrelGDPR
{
    /// <summary>
    /// Registration happens at construction, before a delegate need be set; events without a
    /// listener are ignored.
    /// </summary>
    public OstrelGDPRiOS() => Native.ostrelGDPRSetCallbacks(ostrelGDPROnUserAccepted, ostrelGDPROnError);

    /// <summary>
    /// Evaluated inside the queued action, so an event goes to the delegate set at delivery time.
    /// It is null if the current instance is not of this type.
    /// </summary>
    private static IOstrelGDPRDelegate? Listener => (getInstance() as OstrelGDPRiOS)?.Delegate;

    public override void onlyForEU(bool value) => Native.ostrelGDPROnlyForEU(value);

    public override void withAdvertising(bool value) => Native.ostrelGDPRWithAdvertising(value);

    public override int getAgreementTime() => Native.ostrelGDPRGetAgreementTime();

    public override int getAgreedVersion() => Native.ostrelGDPRGetAgreedVersion();

    public override void setLocalizationLanguage(string language) =>
        Native.setLocalizationLanguageNative(language);

    /// <summary>
    /// A null result from ReadTexts becomes an empty list, so callers can iterate without a check.
    /// </summary>
    public override List<string> getSupportedLocalizations() =>
        OstrelHelper.ReadTexts(Native.getSupportedLocalizationsNative()) ?? [];

    public override void showDefaultAgreement(int appId) => Native.ostrelGDPRShowDefaultAgreement(appId);

    public override void showAgreementFromFile(int appId, string filePath, int agreementVersion = 1) =>
        Native.ostrelGDPRShowAgreementWithoutVersion(appId, filePath);

    public override void checkIfUserGetsUnderGDPR(int appId, Action<bool> completion) =>
        Native.checkIfUserGetsUnderGDPRNative(appId, Token(completion), FlagReciever);

    /// <summary>
    /// The native function takes the token before onlyEU, unlike the order here.
    /// </summary>
    public override void shouldShowGDPR(int appId, bool onlyEU, Action<bool> completion) =>
        Native.shouldShowGDPRNative(appId, Token(completion), onlyEU, FlagReciever);

    public override void setUserHasAcceptedAgreement(bool advertising, bool status, int appId) =>
        Native.setUserHasAcceptedAgreementNative(0, advertising, status, appId);

    public override bool shouldShowCCPAButton() => Native.shouldShowCCPAButtonNative();

    public override void setUserChangedCCPAPrefrences(OstrelCCPAUserPreference preference) =>
        Native.setUserChangedCCPAPreferencesNative((int)preference);

    public override OstrelCCPAUserPreference getCurrentCCPAUserPrefrences() =>
        (OstrelCCPAUserPreference)Native.getCurrentCCPAUserPreferencesNative();

    private static void ostrelGDPROnUserAccepted(bool withAdvertising) =>
        OstrelDoOnMainThread.Execute(() => Listener?.onUserHasAcceptedGDPR(withAdvertising));

    private static void ostrelGDPROnError() => OstrelDoOnMainThread.Execute(() => Listener?.onGDPRError());
}
