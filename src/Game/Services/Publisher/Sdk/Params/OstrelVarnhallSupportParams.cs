/*
 * Holds the project identifier and secret for the support service; initWithProjectIdAndSecret sets
 * both together, and ToDictionary exports both, with null written as empty text.
 */
namespace Ostrel;

/// <summary>Parameters of the publisher's support service.</summary>
public sealed class OstrelVarnhallSupportParams : OstrelRecord
{
    public string? ProjectID;
    public string? Secret;

    public static OstrelVarnhallSupportParams initWithProjectIdAndSecret(string projectID, string secret) =>
        new() { ProjectID = projectID, Secret = secret };

    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["projectId"] = ProjectID ?? "", ["secret"] = Secret ?? "" };
}
