/*
 * Turns SDK callbacks into lines of text in the list that the object itself is. One instance can
 * therefore be set as the delegate of several modules, and a test compares texts and order in a
 * single assertion. Nothing is added until a callback really arrives, so an empty list proves that
 * none has.
 */
using Ostrel;

namespace Game.Tests.Services;

/// <summary>Records the callbacks of the publisher's SDK.</summary>
internal sealed class Heard
    : List<string>,
        IOstrelServerDataDelegate,
        IOstrelAuthenticationDelegate,
        IOstrelNotificationCenterDelegate,
        IOstrelNotificationCenterLocalDelegate,
        IOstrelNotificationCenterRemoteDelegate,
        OstrelAdvertising.OstrelAdvertisingLoadDelegate,
        OstrelAdvertising.OstrelAdvertisingShowDelegate,
        OstrelGDPR.IOstrelGDPRDelegate,
        OstrelDevice.IOstrelUDIDDelegate
{
    public void loadServerDataDidFinished(string jsonString) => Add($"data {jsonString}");

    /// <summary>
    /// A missing provider still leaves a line, "logout " with nothing after it.
    /// </summary>
    public void onAuthenticationProviderDidLogoutUser(OstrelAuthentication? provider) =>
        Add($"logout {provider?.socialId}");

    /// <summary>
    /// The general, local and remote callbacks have different prefixes, so a test can tell which
    /// interface was used for the same identifier.
    /// </summary>
    public void OnNotificationReceive(OstrelNotification it) => Add($"receive {it.Identifier}");

    public void OnNotificationClick(OstrelNotification it) => Add($"click {it.Identifier}");

    public void OnLocalNotificationReceive(OstrelNotification it) => Add($"local receive {it.Identifier}");

    public void OnLocalNotificationClick(OstrelNotification it) => Add($"local click {it.Identifier}");

    public void OnRemoteNotificationReceive(OstrelNotification it) => Add($"remote receive {it.Identifier}");

    public void OnRemoteNotificationClick(OstrelNotification it) => Add($"remote click {it.Identifier}");

    public void onAdvertisingLoaded() => Add("ad loaded");

    public void onAdvertisingLoadingError() => Add("no ad");

    /// <summary>
    /// The flag is written as True or False, for example "ad finished, skipped: True".
    /// </summary>
    public void onAdvertisingFinished(bool skipped) => Add($"ad finished, skipped: {skipped}");

    public void onUserHasAcceptedGDPR(bool withAdvertising) => Add($"consent, with ads: {withAdvertising}");

    public void onGDPRError() => Add("no consent");

    public void onOpenUDIDReceived(string uuid) => Add($"device {uuid}");
}
