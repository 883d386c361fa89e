/*
 * Carries the code, domain and description of a failed request, and converts them to and from a
 * dictionary. Two ready-made errors cover features that are unavailable.
 */
namespace Ostrel;

/// <summary>Describes why a request to a service has failed.</summary>
public sealed class OstrelError : OstrelRecord
{
    public int Code;
    public string? Description;
    public string? Domain;

    // Creates a new instance each time, because callers may keep and modify it.
    internal static OstrelError NoLibrary =>
        Unsupported("This network is not supported in the editor environment");
    internal static OstrelError NotSupported => Unsupported("This feature is not supported");

    /// <summary>
    /// Both ready-made errors share this code and domain, so only the description tells them apart.
    /// </summary>
    private static OstrelError Unsupported(string description) =>
        new()
        {
            Code = 1000,
            Domain = "ru.dunmere.ostrelservice.authentication",
            Description = description,
        };

    /// <summary>
    /// No dictionary means no error, so null gives null. The code falls back to -1.
    /// </summary>
    public static OstrelError? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                Description = dict.Text("description"),
                Domain = dict.Text("domain"),
                Code = OstrelJSONHelper.safeGetIntFromDictionary(dict, "code", -1),
            };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["description"] = Description,
            ["domain"] = Domain,
            ["code"] = Code,
        };

    /// <summary>
    /// The base class supplies the fields as JSON.
    /// </summary>
    public override string ToString() => "OstrelError: " + base.ToString();
}
