namespace Ostrel;

/// <summary>The games service by which the account's server knows a player on all his devices.</summary>
public sealed class OstrelAuthenticationGoogleGames()
    : OstrelAuthenticationGamesFacade(OstrelAuthenticationNetwork.GoogleGames)
{
    public static OstrelAuthenticationGoogleGames getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationGoogleGames());
}
