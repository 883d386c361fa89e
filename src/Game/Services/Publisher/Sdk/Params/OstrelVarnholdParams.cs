/*
 * Holds account access settings that can be built from an identifier alone or together with a
 * secret and a redirect URL.
 */
namespace Ostrel;

/// <summary>Parameters of the publisher's accounts.</summary>
public sealed class OstrelVarnholdParams : OstrelRecord
{
    public string? ClientIdentifier;
    public string? ClientSecret;
    public string? RedirectURL;

    public static OstrelVarnholdParams initWith(string clientIdentifier) =>
        new() { ClientIdentifier = clientIdentifier };

    public static OstrelVarnholdParams initWith(
        string clientIdentifier,
        string clientSecret,
        string redirectURL
    ) =>
        new()
        {
            ClientIdentifier = clientIdentifier,
            ClientSecret = clientSecret,
            RedirectURL = redirectURL,
        };

    /// <summary>
    /// Exports the identifier only; ClientSecret and RedirectURL remain available through their
    /// fields.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["clientIdentifier"] = ClientIdentifier ?? "" };
}
