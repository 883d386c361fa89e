namespace Game;

/// <summary>How far an account can get. The last two decide how many bits battle packets give these numbers.</summary>
public sealed class AccountLimitationsConfig : ConfigSingleton<AccountLimitationsConfig>
{
    /// <summary>In hard currency.</summary>
    public int nameChangePrice = 100;

    /// <summary>Letters of the longest name.</summary>
    public int maximumNameLength = 13;

    public int maximumRatingValue = 9999;

    /// <summary>The highest level of a weapon.</summary>
    public int maximumItemUpgradesCount = 32;
}
