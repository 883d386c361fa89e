namespace Ostrel;

public sealed class OstrelAuthenticationVarnhold()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.Varnhold)
{
    public static OstrelAuthenticationVarnhold getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationVarnhold());
}
