namespace Ostrel;

public sealed class OstrelAuthenticationAmazon()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.Amazon)
{
    public static OstrelAuthenticationAmazon getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationAmazon());
}
