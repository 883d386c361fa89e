namespace Game;

/// <summary>How far an account can get.</summary>
public sealed class AccountLimitationsConfig : ConfigSingleton<AccountLimitationsConfig>
{
    /// <summary>The highest level of a weapon or hero.</summary>
    public int maximumItemUpgradesCount = 32;

    /// <summary>Letters of the longest name.</summary>
    public int maximumNameLength = 13;

    public int maximumRatingValue = 9999;
}
