/*
 * Answers device queries, such as country, model and jailbreak state, by calling the native
 * library directly. Two results go to the caller's handler instead: the UDID is read and delivered
 * on the main thread, and the tracking permission answer returns through a token.
 */
using static Ostrel.iOS.OstrelNative;
using Status = Ostrel.OstrelIDFATrackingAuthorizationStatus;

namespace Ostrel.iOS;

public sealed class OstrelDeviceiOS : OstrelDevice
{
    public override string GetCountry() => Native.ostrelDeviceGetCountryNative();

    public override string GetModel() => Native.ostrelDeviceGetModelNative();

    /// <summary>
    /// The native read sits inside the queued action and runs only if the listener is not null.
    /// </summary>
    public override void getOpenUDID(IOstrelUDIDDelegate? listener) =>
        OstrelDoOnMainThread.Execute(() => listener?.onOpenUDIDReceived(Native.ostrelDeviceGetOpenUDID()));

    public override string getPlatform() => "iOS";

    public override bool isDeviceJailbroken() => Native.isDeviceJailbrokenNative();

    public override void openSystemSettingsOfApplication() => Native.openSystemSettingsOfApplicationNative();

    public override Status CurrentTrackingAuthorizationStatus =>
        (Status)Native.currentTrackingAuthorizationStatusNativeGetter();

    /// <summary>
    /// Casting to Status makes Answer look for an Action of Status, the type stored by Token. An
    /// int answer would match no handler and be dropped.
    /// </summary>
    public override void requestTrackingAuthorizationWithCompletionHandler(Action<Status> completion) =>
        Native.requestTrackingAuthorizationWithCompletionHandlerNative(
            Token(completion),
            static (token, status) => Answer(token, (Status)status)
        );

    public override bool shouldShowTrackingAuthorizationDialog() =>
        Native.shouldShowTrackingAuthorizationDialogNative();
}
