/*
 * Keeps a client identifier in its field only: ToDictionary returns a new, empty dictionary on
 * each call.
 */
namespace Ostrel;

/// <summary>Parameters of a games service.</summary>
public sealed class OstrelGooglePlayGamesParams : OstrelRecord
{
    public string? ClientIdentifier;

    public static OstrelGooglePlayGamesParams initWithClientId(string clientIdentifier) =>
        new() { ClientIdentifier = clientIdentifier };

    public override Dictionary<string, object?> ToDictionary() => [];
}
