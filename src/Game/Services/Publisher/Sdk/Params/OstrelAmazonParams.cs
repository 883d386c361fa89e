namespace Ostrel;

/// <summary>Accounts for an app store.</summary>
public sealed class OstrelAmazonParams : OstrelRecord
{
    public static OstrelAmazonParams init() => new();

    public override Dictionary<string, object?> ToDictionary() => [];
}
