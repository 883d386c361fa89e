using Ostrel.JSON;

namespace Ostrel;

/// <summary>
/// A record exchanged with the publisher's services. Its string representation is used in logs and omits secrets.
/// </summary>
public abstract class OstrelRecord
{
    private static readonly HashSet<string> Secrets =
    [
        "appSecret",
        "app_key",
        "appKey",
        "appSignature",
        "secret",
        "accessToken",
        "tokenSecret",
    ];

    /// <summary>Contains all fields, as services receive them.</summary>
    public abstract Dictionary<string, object?> ToDictionary();

    public override string ToString() => Json.Serialize(WithoutSecrets(ToDictionary()), true);

    /// <summary>Removes keys without a value.</summary>
    internal static Dictionary<string, object?> Present(Dictionary<string, object?> data) =>
        data.Where(pair => pair.Value != null).ToDictionary();

    /// <summary>Nested records are serialized as strings.</summary>
    internal static string? AsJson(Dictionary<string, object?>? data) =>
        data == null ? null : Json.Serialize(data);

    private static Dictionary<string, object?> WithoutSecrets(Dictionary<string, object?> data) =>
        data.ToDictionary(
            pair => pair.Key,
            pair =>
                Secrets.Contains(pair.Key) ? (pair.Value is null or "" ? pair.Value : "***")
                : pair.Value is Dictionary<string, object?> nested ? WithoutSecrets(nested)
                : pair.Value
        );
}
