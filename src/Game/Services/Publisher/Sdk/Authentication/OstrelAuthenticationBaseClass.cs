namespace Ostrel;

/// <summary>Platform-specific login with one network.</summary>
public abstract class OstrelAuthenticationBaseClass : OstrelAuthentication
{
    public static OstrelAuthenticationBaseClass getImplementationForNetwork(
        OstrelAuthenticationNetwork network
    ) => OstrelPlatform.Current.NewLogin(network);

    public virtual IOstrelAuthenticationDelegate? Delegate { get; set; }
    public abstract OstrelAuthenticationNetwork socialId { get; }

    public abstract void login(Action<OstrelError?> handler);
    public abstract void loginWithCompletionHandler(
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    );
    public abstract void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    );
    public abstract void logout();
    public abstract bool isLoggedIn();
    public abstract void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler);
    public abstract OstrelAuthenticationAccessToken? getAuthInfo();
}
