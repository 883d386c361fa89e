/*
 * Connects one login network to its native object. Requests register their handler with Token and
 * name the callback in AuthenticationRecievers that will parse the answer, while state queries
 * return directly. Logout events take another path: setting Delegate registers this object under a
 * token, and the static callback uses that token to find it again.
 */
using Ostrel.JSON;
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelNative;
using Network = Ostrel.OstrelAuthenticationNetwork;

namespace Ostrel.iOS;

public sealed class OstrelAuthenticationBaseClassiOS(nint nativeObject, Network network)
    : OstrelAuthenticationBaseClass
{
    /// <summary>
    /// Made when Delegate is first set and then reused, so that replacing the delegate does not
    /// register this object again.
    /// </summary>
    private nint? _token;

    public override Network socialId => (Network)Native.socialIdNative(nativeObject);

    public override IOstrelAuthenticationDelegate? Delegate
    {
        set
        {
            // Stored before the native call, so that a logout reported right after registration
            // already finds the new delegate.
            base.Delegate = value;
            Native.delegateNativeSetter(
                _token ??= Token(this),
                nativeObject,
                authenticationProviderDidLogoutUserDelegateReciever
            );
        }
    }

    public override void login(Action<OstrelError?> handler) =>
        Native.loginNative(Token(handler), nativeObject, operationReciever);

    public override void loginWithCompletionHandler(
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) => Native.loginWithCompletionHandlerNative(Token(handler), nativeObject, credentialsReciever);

    public override void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    )
    {
        // Null scopes count as an empty list, and scopes without a text are left out. The query is
        // lazy and runs when Json.Serialize reads it.
        IEnumerable<string> texts = (scopes ?? [])
            .Select(OstrelAuthenticationAccessToken.getStringScopeFromEnum)
            .Where(text => text.Length > 0);
        Native.loginWithScopesNative(
            Token(handler),
            nativeObject,
            Json.Serialize(texts),
            credentialsReciever
        );
    }

    public override void logout() => Native.logoutNative(nativeObject);

    public override bool isLoggedIn() => Native.isLoggedInNative(nativeObject);

    public override void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        Native.getCurrentUserNative(Token(handler), nativeObject, getUserWithIdReciever);

    public override OstrelAuthenticationAccessToken? getAuthInfo() =>
        OstrelAuthenticationAccessToken.objectFromDictionary(
            OstrelJSONHelper.ReadMap(Native.getAuthInfoNative(nativeObject))
        );

    private static void authenticationProviderDidLogoutUserDelegateReciever(nint token, string? user)
    {
        // The pattern fails for an unknown token as well as for a missing delegate. Delegate is
        // read again on the main thread, since it may have been set to null in the meantime.
        if (Module<OstrelAuthenticationBaseClassiOS>(token) is { Delegate: not null } bridge)
            OstrelDoOnMainThread.Execute(() =>
                bridge.Delegate?.onAuthenticationProviderDidLogoutUser(bridge.Facade)
            );
    }

    /// <summary>
    /// Listeners expect the public object of the network, not this bridge. A network that is not
    /// listed gives null, so a new one needs a line here.
    /// </summary>
    private OstrelAuthentication? Facade =>
        network switch
        {
            Network.Facebook => OstrelAuthenticationFacebook.getInstance(),
            Network.Kindlenet => OstrelAuthenticationKindlenet.getInstance(),
            Network.AppleGameCenter => OstrelAuthenticationAppleGameCenter.getInstance(),
            Network.SignInWithApple => OstrelAuthenticationSignInWithApple.getInstance(),
            Network.Amazon => OstrelAuthenticationAmazon.getInstance(),
            Network.Varnhold => OstrelAuthenticationVarnhold.getInstance(),
            _ => null,
        };
}
