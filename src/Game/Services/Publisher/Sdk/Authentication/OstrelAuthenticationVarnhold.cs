/*
 * Represents Varnhold in the authentication facade through one shared instance, built on first
 * use.
 */
namespace Ostrel;

public sealed class OstrelAuthenticationVarnhold()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.Varnhold)
{
    private static readonly Lazy<OstrelAuthenticationVarnhold> _self = new(() => new());

    public static OstrelAuthenticationVarnhold getInstance() => _self.Value;
}
