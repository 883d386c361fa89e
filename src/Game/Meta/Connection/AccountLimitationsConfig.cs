namespace Game;

/// <summary>
/// Limits of an account. The last two also determine how many bits these numbers take in battle packets.
/// </summary>
public sealed class AccountLimitationsConfig : ConfigSingleton<AccountLimitationsConfig>
{
    /// <summary>Price in hard currency.</summary>
    public int nameChangePrice = 100;

    /// <summary>Maximum length in characters.</summary>
    public int maximumNameLength = 13;

    public int maximumRatingValue = 9999;

    /// <summary>Maximum level of a weapon.</summary>
    public int maximumItemUpgradesCount = 32;
}
