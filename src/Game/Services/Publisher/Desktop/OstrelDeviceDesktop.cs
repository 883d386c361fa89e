/*
 * Answers the device queries of OstrelDevice on desktop: country, model and id come from the
 * game's own helpers, the rest are fixed values or do nothing.
 */
using Game;

namespace Ostrel.Desktop;

public sealed class OstrelDeviceDesktop : OstrelDevice
{
    public override string GetCountry() => SystemLanguages.Country;

    public override string GetModel() => App.Device.Model;

    public override void getOpenUDID(IOstrelUDIDDelegate listener) =>
        listener.onOpenUDIDReceived(UserUtils.DeviceId);

    public override string getPlatform() => "Desktop";

    public override bool isDeviceJailbroken() => false;

    public override void openSystemSettingsOfApplication() { }

    /// <summary>Nobody follows anybody here.</summary>
    public override OstrelIDFATrackingAuthorizationStatus CurrentTrackingAuthorizationStatus
    {
        get => OstrelIDFATrackingAuthorizationStatus.NotDetermined;
        // Assigned values are dropped, so the status stays NotDetermined.
        set { }
    }

    /// <summary>
    /// Calls back before returning, without showing a dialog, so a caller that waits for the answer
    /// can go on.
    /// </summary>
    public override void requestTrackingAuthorizationWithCompletionHandler(
        Action<OstrelIDFATrackingAuthorizationStatus> completion
    ) => completion(CurrentTrackingAuthorizationStatus);

    public override bool shouldShowTrackingAuthorizationDialog() => false;
}
