/*
 * Answers the consent questions without a publisher library. Both show methods only check
 * ServicesConfig.HasConsent and report it through Delegate, and both region checks answer false.
 * Callbacks go through OstrelDoOnMainThread. The CCPA preference is the only state.
 */
using Game;

namespace Ostrel.Fake;

/// <summary>Shows no dialog; returns the consent that the player gave in the game's own dialog.</summary>
public sealed class OstrelGDPRFake : OstrelGDPR
{
    /// <summary>
    /// Holds the type's default value until setUserChangedCCPAPrefrences is called; it lives only
    /// as long as this object.
    /// </summary>
    private OstrelCCPAUserPreference currentPreference;

    public override void onlyForEU(bool value) { }

    public override void withAdvertising(bool value) { }

    public override int getAgreementTime() => 0;

    public override int getAgreedVersion() => -1;

    public override void setLocalizationLanguage(string language) { }

    public override List<string> getSupportedLocalizations() => [];

    public override void showDefaultAgreement(int appId)
    {
        // Without consent nothing is reported, so a caller must not wait for the delegate.
        // Delegate is read when the queued action runs, not here.
        if (ServicesConfig.HasConsent)
            OstrelDoOnMainThread.Execute(() => Delegate?.onUserHasAcceptedGDPR(false));
    }

    public override void showAgreementFromFile(int appId, string filePath, int agreementVersion = 1) =>
        showDefaultAgreement(appId);

    public override void checkIfUserGetsUnderGDPR(int appId, Action<bool> completion) =>
        OstrelDoOnMainThread.Execute(() => completion(false));

    public override void shouldShowGDPR(int appId, bool onlyEU, Action<bool> completion) =>
        checkIfUserGetsUnderGDPR(appId, completion);

    public override void setUserHasAcceptedAgreement(bool advertising, bool status, int appId) { }

    public override bool shouldShowCCPAButton() => false;

    public override void setUserChangedCCPAPrefrences(OstrelCCPAUserPreference preference) =>
        currentPreference = preference;

    public override OstrelCCPAUserPreference getCurrentCCPAUserPrefrences() => currentPreference;
}
