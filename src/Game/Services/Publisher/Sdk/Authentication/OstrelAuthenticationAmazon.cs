namespace Ostrel;

public sealed class OstrelAuthenticationAmazon()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.Amazon)
{
    private static readonly Lazy<OstrelAuthenticationAmazon> _self = new(() => new());

    public static OstrelAuthenticationAmazon getInstance() => _self.Value;
}
