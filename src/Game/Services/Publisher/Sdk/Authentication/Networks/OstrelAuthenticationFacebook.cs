namespace Ostrel;

public sealed class OstrelAuthenticationFacebook()
    : OstrelAuthenticationSocialFacade(OstrelAuthenticationNetwork.Facebook)
{
    private readonly OstrelAuthenticationFacebookHelper _helper = OstrelPlatform.Current.NewFacebookHelper();

    public static OstrelAuthenticationFacebook getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationFacebook());

    public void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        _helper.deleteGameRequestWithId(requestId, handler);
}
