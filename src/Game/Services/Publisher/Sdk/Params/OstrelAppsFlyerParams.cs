/*
 * Holds the key and store id for installation tracking.
 */
namespace Ostrel;

/// <summary>Attribution of installations.</summary>
public sealed class OstrelAppsFlyerParams : OstrelRecord
{
    public string? AppsFlyerDevKey;
    public string? AppleAppId;
    public bool Debug;

    public static OstrelAppsFlyerParams initWithKeyAndID(string appsFlyerDevKey, string appleAppId) =>
        new() { AppsFlyerDevKey = appsFlyerDevKey, AppleAppId = appleAppId };

    /// <summary>
    /// Missing texts become empty. A key that is set appears as "***" in logs, because OstrelRecord
    /// masks "app_key".
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["app_key"] = AppsFlyerDevKey ?? "",
            ["iTunesID"] = AppleAppId ?? "",
            ["Debug"] = Debug,
        };
}
