/*
 * Holds the analytics settings; initWithAplicationKey fills in only the key, both flags start as
 * false, and ToDictionary builds a new dictionary in which a null key becomes empty text.
 */
namespace Ostrel;

/// <summary>Parameters of an analytics service.</summary>
public sealed class OstrelFlurryParams : OstrelRecord
{
    public string? ApplicationKey;
    public bool CrashReportEnabled;
    public bool Debug;

    public static OstrelFlurryParams initWithAplicationKey(string applicationKey) =>
        new() { ApplicationKey = applicationKey };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["appKey"] = ApplicationKey ?? "",
            ["CrashReport"] = CrashReportEnabled,
            ["Debug"] = Debug,
        };
}
