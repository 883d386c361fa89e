/*
 * Provides a login for any given network that fails without waiting: methods with a handler call
 * it before they return, passing the NoLibrary error and no data, so the game's failure path runs
 * at once.
 */
namespace Ostrel.Fake;

/// <summary>Login always fails.</summary>
public sealed class OstrelAuthenticationBaseClassEditor(OstrelAuthenticationNetwork network)
    : OstrelAuthenticationBaseClass
{
    public override OstrelAuthenticationNetwork socialId => network;

    public override void login(Action<OstrelError?> handler) => handler(OstrelError.NoLibrary);

    public override void loginWithCompletionHandler(
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) => handler(null, OstrelError.NoLibrary);

    public override void logout() { }

    /// <summary>
    /// Agrees with the failing login: no session ever starts, so logout has nothing to end and
    /// getAuthInfo has no token.
    /// </summary>
    public override bool isLoggedIn() => false;

    public override void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        handler(null, OstrelError.NoLibrary);

    public override OstrelAuthenticationAccessToken? getAuthInfo() => null;
}
