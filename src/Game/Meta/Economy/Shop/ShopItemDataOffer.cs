namespace Game;

/// <summary>A limited offer with conditions that the player must meet.</summary>
public sealed class ShopItemDataOffer : ShopItemData
{
    public enum ValueCheckType
    {
        GreaterOrEqual,
        LessThan,
        InRange,
    }

    /// <summary>A condition on a value. By default the value must be at least 0.</summary>
    public struct ValueLimit
    {
        public long Value;
        public long ValueMax;
        public ValueCheckType ValueCheck;

        public readonly bool ValueFitsLimits(long value) =>
            ValueCheck switch
            {
                ValueCheckType.GreaterOrEqual => value >= Value,
                ValueCheckType.LessThan => value < Value,
                ValueCheckType.InRange => value >= Value && value <= ValueMax,
                _ => false,
            };
    }

    public int TimeToShowUnpurchasedSeconds = 600;
    public int TimeToShowNextOneAfterPurchase = 300;
    public int MatchCountToShowUnpurchased = 2;
    public int MatchCountToShowNextOneAfterPurchase = 1;
    public bool CountMatchesInsteadOfTime;
    public bool KeepShowingAfterPurchase = true;
    public HeroId HideIfHeroIsLocked;
    public HeroId HeroIsLocked;
    public HeroId HeroIsUnlocked;
    public ValueLimit NumShardsOfUnlockedHero;
    public ValueLimit HardCurrencyLimit;
    public ValueLimit SoftCurrencyLimit;
    public ValueLimit PlayerLevelLimit;
    public ValueLimit WeaponShardsLimit;
    public ValueLimit TotalRealCurrencyLimit;
    public ValueLimit DynamicRealCurrencyLimit;
    public SubLeagueId PlayerSubLeagueGreaterThan;
    public SubLeagueId PlayerSubLeagueLessThan;

    public bool IsUnlockableHeroSet => HeroIsUnlocked.value != 0;

    /// <summary>Bought, and configured to disappear after the purchase.</summary>
    internal bool IsGone =>
        !KeepShowingAfterPurchase && ShopManager.Instance.IsKitPurchasedIncludingLastPurchase(id);

    public bool CheckRequirements()
    {
        Account account = Account.Instance;
        return (HideIfHeroIsLocked.value == 0 || account.IsHeroUnlocked(HideIfHeroIsLocked))
            && (HeroIsLocked.value == 0 || !account.IsHeroUnlocked(HeroIsLocked))
            && (
                !IsUnlockableHeroSet
                || account.IsHeroUnlocked(HeroIsUnlocked)
                    && NumShardsOfUnlockedHero.ValueFitsLimits(account.GetHeroShards(HeroIsUnlocked))
            )
            && !ShopManager.DoesKitContainsAlreadyUnlockedVanityItem(id)
            && !ShopManager.HasOnlyUselessShards(id)
            && SoftCurrencyLimit.ValueFitsLimits(account.SoftCurrency)
            && HardCurrencyLimit.ValueFitsLimits(account.HardCurrency)
            && WeaponShardsLimit.ValueFitsLimits(account.WeaponUpgradePoints)
            && TotalRealCurrencyLimit.ValueFitsLimits(account.MoneySpent)
            && DynamicRealCurrencyLimit.ValueFitsLimits(account.MoneySpentDynamic)
            && PlayerLevelLimit.ValueFitsLimits(account.AccountLevel)
            && (KeepShowingAfterPurchase || !account.WasKitPurchased(id))
            && (PlayerSubLeagueGreaterThan.value == 0 || Stars() > MinStars(PlayerSubLeagueGreaterThan))
            && (PlayerSubLeagueLessThan.value == 0 || Stars() <= MinStars(PlayerSubLeagueLessThan));
    }

    /// <summary>Total number of stars in all leagues.</summary>
    private static int Stars() =>
        LeagueConfig
            .Instance.leagues.SelectMany(league => league.SubLeagues)
            .Sum(part => LeagueConfig.Instance.GetSubLeagueStars(part.id));

    private static int MinStars(SubLeagueId id) =>
        LeagueConfig.Instance.GetSubLeague(id)?.StarRange.minStars ?? 0;
}
