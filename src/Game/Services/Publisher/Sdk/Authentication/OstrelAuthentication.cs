namespace Ostrel;

/// <summary>Login with a network. Handlers receive either a result or an error.</summary>
public interface OstrelAuthentication
{
    void login(Action<OstrelError?> handler);
    void loginWithCompletionHandler(Action<OstrelAuthenticationCredential?, OstrelError?> handler);
    void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    );
    void logout();
    bool isLoggedIn();
    void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler);
    OstrelAuthenticationAccessToken? getAuthInfo();
    OstrelAuthenticationNetwork socialId { get; }
}
