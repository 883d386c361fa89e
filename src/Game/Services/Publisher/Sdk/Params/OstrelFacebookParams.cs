/*
 * Holds the application id and an optional suffix.
 */
namespace Ostrel;

/// <summary>Parameters of a social network.</summary>
public sealed class OstrelFacebookParams : OstrelRecord
{
    public string? FacebookApplicationIdentifier;
    public string? FacebookApplicationSuffix;

    /// <summary>
    /// Leaves the suffix null, which ToDictionary writes as an empty string, so both keys are
    /// present either way.
    /// </summary>
    public static OstrelFacebookParams initWithAppId(string facebookApplicationIdentifier) =>
        new() { FacebookApplicationIdentifier = facebookApplicationIdentifier };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["facebookApplicationIdentifier"] = FacebookApplicationIdentifier ?? "",
            ["facebookApplicationSuffix"] = FacebookApplicationSuffix ?? "",
        };
}
