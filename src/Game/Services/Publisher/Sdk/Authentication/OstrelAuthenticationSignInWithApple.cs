/*
 * Represents Sign in with Apple through one shared, lazily built instance, and reports the feature
 * as unavailable every time.
 */
namespace Ostrel;

public sealed class OstrelAuthenticationSignInWithApple()
    : OstrelAuthenticationFacade(OstrelAuthenticationNetwork.SignInWithApple)
{
    private static readonly Lazy<OstrelAuthenticationSignInWithApple> _self = new(() => new());

    public static OstrelAuthenticationSignInWithApple getInstance() => _self.Value;

    public static bool isFeatureAvailable() => false;
}
