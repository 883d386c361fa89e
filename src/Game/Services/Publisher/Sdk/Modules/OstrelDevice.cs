/*
 * Describes the device to the game through one platform object. Subclasses must supply the
 * country, model, identifier and platform, while the questions about tracking and system settings
 * have neutral answers that a platform can override.
 */
using Game;

namespace Ostrel;

public abstract class OstrelDevice
{
    public interface IOstrelUDIDDelegate
    {
        void onOpenUDIDReceived(string uuid);
    }

    public static OstrelDevice getInstance() => OstrelPlatform.Once(platform => platform.NewDevice());

    /// <summary>Two capital letters; empty if unknown.</summary>
    public abstract string GetCountry();
    public abstract string GetModel();
    public abstract void getOpenUDID(IOstrelUDIDDelegate? listener);
    public abstract string getPlatform();

    public virtual bool isDeviceJailbroken() => false;

    public virtual void openSystemSettingsOfApplication() { }

    /// <summary>Decided by the player, on systems that ask for it.</summary>
    public virtual OstrelIDFATrackingAuthorizationStatus CurrentTrackingAuthorizationStatus =>
        OstrelIDFATrackingAuthorizationStatus.NotDetermined;

    /// <summary>
    /// By default the completion runs before this method returns and no dialog is shown. A platform
    /// that overrides only CurrentTrackingAuthorizationStatus has its own status reported here.
    /// </summary>
    public virtual void requestTrackingAuthorizationWithCompletionHandler(
        Action<OstrelIDFATrackingAuthorizationStatus> completion
    ) => completion(CurrentTrackingAuthorizationStatus);

    public virtual bool shouldShowTrackingAuthorizationDialog() => false;

    public static string SystemLanguageToISO(SystemLanguage language) => SystemLanguages.GetCode(language);
}
