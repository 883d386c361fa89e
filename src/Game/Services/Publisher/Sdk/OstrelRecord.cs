using Ostrel.JSON;

namespace Ostrel;

/// <summary>Data for or from the publisher's services. Its text is for logs, so it shows no secret.</summary>
public abstract class OstrelRecord
{
    private static readonly HashSet<string> _secrets =
    [
        "appSecret",
        "app_key",
        "appKey",
        "appSignature",
        "secret",
        "accessToken",
        "tokenSecret",
    ];

    /// <summary>Complete, as services get it.</summary>
    public abstract Dictionary<string, object?> ToDictionary();

    public override string ToString() => Json.Serialize(WithoutSecrets(ToDictionary()), true);

    /// <summary>Without the keys that have no value.</summary>
    internal static Dictionary<string, object?> Present(Dictionary<string, object?> data) =>
        data.Where(pair => pair.Value != null).ToDictionary();

    /// <summary>A record inside another travels as a text.</summary>
    internal static string? AsJson(Dictionary<string, object?>? data) =>
        data == null ? null : Json.Serialize(data);

    private static Dictionary<string, object?> WithoutSecrets(Dictionary<string, object?> data) =>
        data.ToDictionary(
            pair => pair.Key,
            pair =>
                _secrets.Contains(pair.Key) ? (pair.Value is null or "" ? pair.Value : "***")
                : pair.Value is Dictionary<string, object?> nested ? WithoutSecrets(nested)
                : pair.Value
        );
}
