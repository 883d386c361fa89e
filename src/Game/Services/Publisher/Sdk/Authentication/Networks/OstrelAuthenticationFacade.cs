namespace Ostrel;

/// <summary>Platform-independent access to one network.</summary>
public abstract class OstrelAuthenticationFacade(OstrelAuthenticationNetwork network) : OstrelAuthentication
{
    private readonly OstrelAuthenticationBaseClass baseAuthClass =
        OstrelAuthenticationBaseClass.getImplementationForNetwork(network);

    public OstrelAuthenticationNetwork socialId => network;

    public IOstrelAuthenticationDelegate? Delegate
    {
        get => baseAuthClass.Delegate;
        set => baseAuthClass.Delegate = value;
    }

    public void login(Action<OstrelError?> handler) => baseAuthClass.login(handler);

    public void loginWithCompletionHandler(Action<OstrelAuthenticationCredential?, OstrelError?> handler) =>
        baseAuthClass.loginWithCompletionHandler(handler);

    public void loginWithScopes(
        List<OstrelAuthenticationScope>? scopes,
        Action<OstrelAuthenticationCredential?, OstrelError?> handler
    ) => baseAuthClass.loginWithScopes(scopes, handler);

    public void logout() => baseAuthClass.logout();

    public bool isLoggedIn() => baseAuthClass.isLoggedIn();

    public void getCurrentUser(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        baseAuthClass.getCurrentUser(handler);

    public OstrelAuthenticationAccessToken? getAuthInfo() => baseAuthClass.getAuthInfo();
}
