/*
 * Holds the link behind an installation and converts it to and from a dictionary.
 */
namespace Ostrel;

/// <summary>The campaign or link that led to the installation.</summary>
public sealed class OstrelTallylineAttribution : OstrelRecord
{
    public string? Deeplink;

    /// <summary>
    /// Without a "deeplink" the record has an empty string, not null; only a null dictionary gives
    /// null.
    /// </summary>
    public static OstrelTallylineAttribution? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new() { Deeplink = OstrelJSONHelper.TextOf(dict.GetValueOrDefault("deeplink")) };

    public override Dictionary<string, object?> ToDictionary() => new() { ["deeplink"] = Deeplink };
}
