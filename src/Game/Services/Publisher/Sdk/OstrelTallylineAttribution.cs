namespace Ostrel;

/// <summary>What led to the game.</summary>
public sealed class OstrelTallylineAttribution
{
    public string? Deeplink;
}
