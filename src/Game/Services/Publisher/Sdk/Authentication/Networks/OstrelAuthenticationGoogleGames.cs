namespace Ostrel;

/// <summary>The games service that identifies a player on all devices to the meta server.</summary>
public sealed class OstrelAuthenticationGoogleGames()
    : OstrelAuthenticationGamesFacade(OstrelAuthenticationNetwork.GoogleGames)
{
    public static OstrelAuthenticationGoogleGames getInstance() =>
        OstrelPlatform.Once(_ => new OstrelAuthenticationGoogleGames());
}
