namespace Game;

/// <summary>How far an account can get.</summary>
public sealed class AccountLimitationsConfig : ConfigSingleton<AccountLimitationsConfig>
{
    /// <summary>The highest level of a weapon or hero.</summary>
    public int maximumItemUpgradesCount = 32;

    public int maximumRatingValue = 9999;
}
