/*
 * Declares the core, device, user, metrics, advertising and consent functions of the native
 * library. The managed modules call them through OstrelNative.Native, which falls back to an empty
 * implementation when no library is set. That fallback compiles only because the functions have
 * default bodies, so a new function needs one too. An implementation must match a signature
 * exactly; otherwise the default body keeps running without a compile error.
 */
namespace Ostrel.iOS;

/// <summary>
/// The publisher's native iOS library, with its original function names; the iOS application provides the
/// implementation. Records are passed as JSON. Results arrive later, on any thread, with the token of the request. By
/// default all functions do nothing.
/// </summary>
public partial interface IOstrelNative
{
    /// <summary>
    /// The delegate receives a byte count and returns an address. OstrelServiceiOS sets the
    /// engine's allocator before it calls an init function.
    /// </summary>
    void ostrel_set_mem_allocation_function(AllocationCallback allocate) { }
    void ostrelWriteLogNative(string msg) { }

    // Core.
    void initOstrelServiceNative(int appId, string secret, TextEvent serverData) { }
    /// <summary>
    /// ExternalParams is null when there are no external SDK parameters to pass.
    /// </summary>
    void initOstrelServiceWithParamsNative(
        string serviceParams,
        string? externalParams,
        TextEvent serverData
    ) { }
    long serverTimeNativeGetter() => 0;
    void confirmBonusNative(string bonusId) { }
    void loadServerDataNative() { }
    void ostrelRegisterForRemoteNotifications() { }
    /// <summary>
    /// The callback's text may be null; OstrelServiceiOS turns that into an empty string.
    /// </summary>
    void checkIntegrationNative(nint token, TextCallback callback) { }
    string ostrelGetLaunchedUrlNative() => "";

    // Device.
    string ostrelDeviceGetCountryNative() => "";
    string ostrelDeviceGetModelNative() => "";
    string ostrelDeviceGetOpenUDID() => "";
    bool isDeviceJailbrokenNative() => false;
    void openSystemSettingsOfApplicationNative() { }
    /// <summary>
    /// The number is cast to OstrelIDFATrackingAuthorizationStatus, so its values must agree with
    /// that enum.
    /// </summary>
    int currentTrackingAuthorizationStatusNativeGetter() => 0;
    /// <summary>
    /// Unlike the other defaults, this one answers: it calls back with status 0 before it returns.
    /// The token must therefore be registered before the call, as evaluating Token in the argument
    /// list does.
    /// </summary>
    void requestTrackingAuthorizationWithCompletionHandlerNative(nint token, NumberCallback callback) =>
        callback(token, 0);
    bool shouldShowTrackingAuthorizationDialogNative() => false;

    // User identity.
    void setUserIdNative(string userId) { }
    void logoutCurrentUserNative() { }
    string generateUserIdentifierNative() => "";
    string getCurrentUserNative() => "";
    string getCurrentUserIdentifierNative() => "";
    void sendUserJsonDataNative(string jsonData) { }
    void markCheaterWithFailIntNative(int failInt, int trueInt, string comment) { }

    // Metrics and event tracker.
    void OstrelAddMetricNative(int id, int value, int level, int objectId) { }
    void OstrelAddMetricStringNative(string code, int value, int level, int objectId) { }
    void ostrelTallylineEventNative(string name, string? param) { }
    void trackRegistrationEventNative() { }
    void trackLoginEventNative() { }
    void flushNative() { }
    /// <summary>
    /// Managed callers pass a long, which converts to double implicitly.
    /// </summary>
    void setBufferingPeriodNative(double period) { }
    void setForcingPeriodNative(double period) { }
    void attributionDelegateNativeSetter(TextEvent attribution) { }

    // Advertising. The token identifies the module.
    nint ostrelAdvertisingCreateInstanceNative(nint token, bool fullscreen) => 0;
    /// <summary>
    /// Advertising callbacks carry the module's token. OstrelNative.Module looks it up without
    /// removing it, so one token serves repeated callbacks, while Complete removes a request's
    /// token at its first result.
    /// </summary>
    void ostrelAdvertisingSetLoadSuccessfulDelegateNative(nint native, SignalCallback callback) { }
    void ostrelAdvertisingSetSoadErrorDelegateNative(nint native, SignalCallback callback) { }
    void ostrelAdvertisingSetShowFinishedDelegateNative(nint native, FlagCallback callback) { }
    void ostrelAdvertisingLoadContentNative(nint native) { }
    bool ostrelAdvertisingCanShowContentNative(nint native) => false;
    void ostrelAdvertisingShowContentNative(nint native, string payload) { }

    // Consent.
    void ostrelGDPRSetCallbacks(FlagEvent accepted, SignalEvent error) { }
    void ostrelGDPROnlyForEU(bool value) { }
    void ostrelGDPRWithAdvertising(bool value) { }
    int ostrelGDPRGetAgreementTime() => 0;
    /// <summary>
    /// The default is -1, not 0 as for the agreement time, so compare with care when no library is
    /// set.
    /// </summary>
    int ostrelGDPRGetAgreedVersion() => -1;
    void setLocalizationLanguageNative(string language) { }
    string getSupportedLocalizationsNative() => "";
    void ostrelGDPRShowDefaultAgreement(int appId) { }
    void ostrelGDPRShowAgreementWithoutVersion(int appId, string filePath) { }
    void checkIfUserGetsUnderGDPRNative(int appId, nint token, FlagCallback callback) { }
    /// <summary>
    /// The token stands between appId and onlyEU.
    /// </summary>
    void shouldShowGDPRNative(int appId, nint token, bool onlyEU, FlagCallback callback) { }
    /// <summary>
    /// The first argument is ignored; OstrelGDPRiOS passes 0.
    /// </summary>
    void setUserHasAcceptedAgreementNative(nint unused, bool advertising, bool status, int appId) { }
    bool shouldShowCCPAButtonNative() => false;
    void setUserChangedCCPAPreferencesNative(int preference) { }
    /// <summary>
    /// The number is cast to OstrelCCPAUserPreference and must agree with its values.
    /// </summary>
    int getCurrentCCPAUserPreferencesNative() => 0;
}
