namespace Ostrel;

public sealed class OstrelAuthenticationSignInWithApple()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.SignInWithApple)
{
    public static OstrelAuthenticationSignInWithApple getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationSignInWithApple());

    public bool isFeatureAvailable() => iOS.IosPlatform.getiOSNativeObjectForNetwork(socialId) != 0;
}
