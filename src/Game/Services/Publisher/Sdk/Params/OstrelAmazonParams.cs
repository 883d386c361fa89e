namespace Ostrel;

/// <summary>A store's accounts.</summary>
public sealed class OstrelAmazonParams : OstrelRecord
{
    public static OstrelAmazonParams init() => new();

    public override Dictionary<string, object?> ToDictionary() => [];
}
