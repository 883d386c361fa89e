/*
 * Represents Facebook in the authentication facade through one shared, lazily built instance;
 * deleting a game request answers at once with a not-supported error.
 */
namespace Ostrel;

public sealed class OstrelAuthenticationFacebook()
    : OstrelAuthenticationSocialFacade(OstrelAuthenticationNetwork.Facebook)
{
    private static readonly Lazy<OstrelAuthenticationFacebook> _self = new(() => new());

    public static OstrelAuthenticationFacebook getInstance() => _self.Value;

    public static void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        handler(Fake.NotSupported.Error);
}
