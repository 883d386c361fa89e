using Network = Ostrel.OstrelAuthenticationNetwork;

namespace Ostrel.Android;

/// <summary>Uses the publisher's Java library. Networks that the application does not contain are fakes.</summary>
internal sealed class AndroidPlatform : OstrelPlatform
{
    public override OstrelService NewService() => new OstrelServiceAndroid();

    public override OstrelMetrics NewMetrics() => new OstrelMetricsAndroid();

    public override OstrelDevice NewDevice() => new OstrelDeviceAndroid();

    public override OstrelUsers NewUsers() => new OstrelUsersAndroid();

    public override OstrelGDPR NewGDPR() => new OstrelGDPRAndroid();

    public override OstrelAdvertising NewAdvertising(bool onlyVideo) =>
        new OstrelAdvertisingAndroid(onlyVideo);

    public override OstrelTallyline NewTallyline() => new OstrelTallylineAndroid();

    public override OstrelLog NewLog() => new OstrelLogAndroid();

    public override OstrelFirebase NewFirebase() => new OstrelFirebaseAndroid();

    public override OstrelAppsFlyer NewAppsFlyer() => new OstrelAppsFlyerAndroid();

    public override OstrelGameCenter NewGameCenter() => new OstrelGameCenterAndroid();

    public override OstrelNotificationCenter NewNotificationCenter() => new OstrelNotificationCenterAndroid();

    public override OstrelNotificationManager NewNotificationManager() =>
        new OstrelNotificationManagerAndroid();

    public override OstrelAuthenticationBaseClass NewLogin(Network network) =>
        Find(network) is { } native
            ? new OstrelAuthenticationBaseClassAndroid(native, network)
            : base.NewLogin(network);

    public override OstrelAuthenticationSocialProtocolBase NewSocial(Network network) =>
        Find(network) is { } native
            ? new OstrelAuthenticationSocialBaseAndroid(native)
            : base.NewSocial(network);

    public override OstrelAuthenticationGamesProtocolBase NewGames(Network network) =>
        network == Network.GoogleGames && Find(network) is { } native
            ? new OstrelAuthenticationGamesBaseAndroid(native)
            : base.NewGames(network);

    public override OstrelAuthenticationFacebookHelper NewFacebookHelper() =>
        Find(Network.Facebook) is { } native
            ? new OstrelAuthenticationFacebookAndroidHelper(native)
            : base.NewFacebookHelper();

    public override OstrelAuthenticationKindlenetHelper NewKindlenetHelper() =>
        Find(Network.Kindlenet) is { } native
            ? new OstrelAuthenticationKindlenetAndroidHelper(native)
            : base.NewKindlenetHelper();

    private static JavaObject? Find(Network network)
    {
        string? name = network switch
        {
            Network.GoogleGames => "googlegames.OstrelGoogleGames",
            Network.Facebook => "facebook.OstrelFacebook",
            Network.Amazon => "amazon.OstrelAmazon",
            Network.Kindlenet => "kln.OstrelKLN",
            Network.Varnhold => "varnhold.OstrelVarnhold",
            _ => null,
        };
        return name == null
            ? null
            : Java.FindClass(OstrelHelper.FullName(name))?.Call<JavaObject>("getInstance");
    }
}
