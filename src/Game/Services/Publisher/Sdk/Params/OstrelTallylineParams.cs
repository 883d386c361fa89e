/*
 * Holds the tracker's settings; initWithAppId sets the identifier and leaves both flags false, and
 * ToDictionary spells "Debug" with a capital, unlike the lowercase key in OstrelServiceParams.
 */
namespace Ostrel;

/// <summary>Parameters of the event tracker.</summary>
public sealed class OstrelTallylineParams : OstrelRecord
{
    public string? AppId;
    public bool ForwardMetrics;
    public bool Debug;

    public static OstrelTallylineParams initWithAppId(string appId) => new() { AppId = appId };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["appId"] = AppId ?? "",
            ["forwardMetrics"] = ForwardMetrics,
            ["Debug"] = Debug,
        };
}
