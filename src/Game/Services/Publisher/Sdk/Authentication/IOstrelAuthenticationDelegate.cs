namespace Ostrel;

public interface IOstrelAuthenticationDelegate
{
    void onAuthenticationProviderDidLogoutUser(OstrelAuthentication? provider);
}
