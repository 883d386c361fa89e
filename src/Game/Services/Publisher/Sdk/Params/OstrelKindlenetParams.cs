/*
 * Carries one application identifier, set through initWithAppId, and exports it under a single
 * key, with empty text in place of null.
 */
namespace Ostrel;

/// <summary>Parameters of a social network.</summary>
public sealed class OstrelKindlenetParams : OstrelRecord
{
    public string? KLNApplicationIdentifier;

    public static OstrelKindlenetParams initWithAppId(string appId) =>
        new() { KLNApplicationIdentifier = appId };

    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["klnApplicationIdentifier"] = KLNApplicationIdentifier ?? "" };
}
