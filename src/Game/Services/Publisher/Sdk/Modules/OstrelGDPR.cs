/*
 * Defines the consent questions and answers that a platform class implements. Settings such as
 * language and region are made on the shared object, dialogs are opened by the show methods, and
 * checks answer through a completion. The two methods that take a version forward to their
 * counterparts without it, so a platform implements only those.
 */
namespace Ostrel;

/// <summary>The publisher's consent dialog. The game has its own.</summary>
public abstract class OstrelGDPR
{
    public interface IOstrelGDPRDelegate
    {
        void onUserHasAcceptedGDPR(bool withAdvertising);
        void onGDPRError();
    }

    /// <summary>
    /// Share is 0 and thus the value of an unset variable.
    /// </summary>
    public enum OstrelCCPAUserPreference
    {
        OstrelCCPAUserPreferenceShare,
        OstrelCCPAUserPreferenceNotSharing,
    }

    public static OstrelGDPR getInstance() => OstrelPlatform.Once(platform => platform.NewGDPR());

    /// <summary>
    /// Write-only for callers; subclasses read it to report the outcome.
    /// </summary>
    public IOstrelGDPRDelegate? Delegate { protected get; set; }

    public abstract void onlyForEU(bool value);
    public abstract void withAdvertising(bool value);
    public abstract int getAgreementTime();
    public abstract int getAgreedVersion();
    public abstract void setLocalizationLanguage(string language);
    public abstract List<string> getSupportedLocalizations();
    public abstract void showDefaultAgreement(int appId);
    public abstract void showAgreementFromFile(int appId, string filePath, int agreementVersion = 1);
    /// <summary>
    /// The answer comes through the completion rather than a return value, so callers must not rely
    /// on having it when the call returns.
    /// </summary>
    public abstract void checkIfUserGetsUnderGDPR(int appId, Action<bool> completion);
    public abstract void shouldShowGDPR(int appId, bool onlyEU, Action<bool> completion);
    /// <summary>
    /// Both flags are of type bool, so the compiler does not notice if they are swapped:
    /// advertising comes first, then status.
    /// </summary>
    public abstract void setUserHasAcceptedAgreement(bool advertising, bool status, int appId);
    public abstract bool shouldShowCCPAButton();
    public abstract void setUserChangedCCPAPrefrences(OstrelCCPAUserPreference preference);
    public abstract OstrelCCPAUserPreference getCurrentCCPAUserPrefrences();

    /// <summary>The version is ignored on all platforms.</summary>
    public void shouldShowGDPRForVersion(
        int appId,
        int agreementVersion,
        bool onlyEU,
        Action<bool> completion
    ) => shouldShowGDPR(appId, onlyEU, completion);

    /// <summary>The version is ignored on all platforms.</summary>
    public void setUserHasAcceptedAgreementWithVersion(
        int agreementVersion,
        bool advertising,
        bool status,
        int appId
    ) => setUserHasAcceptedAgreement(advertising, status, appId);
}
