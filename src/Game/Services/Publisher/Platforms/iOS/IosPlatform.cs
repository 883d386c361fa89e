/*
 * Builds the modules that talk to the native library. Core modules are created directly, while
 * login, social, games and helper modules first ask for the network's native object and fall back
 * to the base class when it is 0. Modules that are not overridden here, such as Firebase and
 * AppsFlyer, also come from the base class.
 */
using static Ostrel.iOS.OstrelNative;
using Network = Ostrel.OstrelAuthenticationNetwork;

namespace Ostrel.iOS;

/// <summary>Uses the publisher's native library. Networks for which it has no object are fakes.</summary>
internal sealed class IosPlatform : OstrelPlatform
{
    public override OstrelService NewService() => new OstrelServiceiOS();

    public override OstrelMetrics NewMetrics() => new OstrelMetricsiOS();

    public override OstrelDevice NewDevice() => new OstrelDeviceiOS();

    public override OstrelUsers NewUsers() => new OstrelUsersiOS();

    public override OstrelGDPR NewGDPR() => new OstrelGDPRiOS();

    /// <summary>
    /// Whether the module is fullscreen is fixed here, so the two kinds of advertising need
    /// separate modules.
    /// </summary>
    public override OstrelAdvertising NewAdvertising(bool onlyVideo) =>
        new OstrelAdvertisingiOS(fullscreen: onlyVideo);

    public override OstrelTallyline NewTallyline() => new OstrelTallylineiOS();

    public override OstrelLog NewLog() => new OstrelLogiOS();

    /// <summary>
    /// The return type is written in full because inside this namespace a short name is looked up
    /// in Ostrel.iOS first.
    /// </summary>
    public override Ostrel.OstrelNotificationCenter NewNotificationCenter() =>
        OstrelNotificationCenter.currentCenter();

    public override OstrelNotificationManager NewNotificationManager() => new OstrelNotificationManageriOS();

    /// <summary>
    /// The pattern tests the pointer and names it in one step, so the library is asked once and a
    /// bridge never holds 0.
    /// </summary>
    public override OstrelAuthenticationBaseClass NewLogin(Network network) =>
        getiOSNativeObjectForNetwork(network) is not 0 and var native
            ? new OstrelAuthenticationBaseClassiOS(native, network)
            : base.NewLogin(network);

    public override OstrelAuthenticationSocialProtocolBase NewSocial(Network network) =>
        getiOSNativeObjectForNetwork(network) is not 0 and var native
            ? new OstrelAuthenticationSocialBaseiOS(native)
            : base.NewSocial(network);

    /// <summary>
    /// Only Game Center gets native games. The network is tested first, so the library is not asked
    /// about the others.
    /// </summary>
    public override OstrelAuthenticationGamesProtocolBase NewGames(Network network) =>
        network == Network.AppleGameCenter && getiOSNativeObjectForNetwork(network) is not 0 and var native
            ? new OstrelAuthenticationGamesBaseiOS(native)
            : base.NewGames(network);

    /// <summary>
    /// The object is only checked for existence and not passed on, since the helper's request does
    /// not need it.
    /// </summary>
    public override OstrelAuthenticationFacebookHelper NewFacebookHelper() =>
        getiOSNativeObjectForNetwork(Network.Facebook) != 0
            ? new OstrelAuthenticationFacebookiOSHelper()
            : base.NewFacebookHelper();

    public override OstrelAuthenticationKindlenetHelper NewKindlenetHelper() =>
        getiOSNativeObjectForNetwork(Network.Kindlenet) is not 0 and var native
            ? new OstrelAuthenticationKindlenetiOSHelper(native)
            : base.NewKindlenetHelper();

    /// <summary>0 if there is none.</summary>
    public static nint getiOSNativeObjectForNetwork(Network network) =>
        network switch
        {
            Network.Facebook => Native.Facebook_SharedInstance_Native(),
            Network.Kindlenet => Native.Kindlenet_SharedInstance_Native(),
            Network.AppleGameCenter => Native.AppleGameCenter_SharedInstance_Native(),
            Network.SignInWithApple => Native.SignInWithApple_SharedInstance_Native(),
            Network.Amazon => Native.Amazon_SharedInstance_Native(),
            Network.Varnhold => Native.Varnhold_SharedInstance_Native(),
            _ => 0,
        };
}
