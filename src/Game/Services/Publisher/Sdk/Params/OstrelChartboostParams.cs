/*
 * Holds an application id and its signature.
 */
namespace Ostrel;

/// <summary>Parameters of an advertising service.</summary>
public sealed class OstrelChartboostParams : OstrelRecord
{
    public string? AppId;
    public string? AppSignature;

    public static OstrelChartboostParams initWithAppIdAndSignature(string appId, string appSignature) =>
        new() { AppId = appId, AppSignature = appSignature };

    /// <summary>
    /// Missing values become empty, and OstrelRecord masks a signature that is set in its log text.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["appId"] = AppId ?? "", ["appSignature"] = AppSignature ?? "" };
}
