namespace Game;

/// <summary>Benefits of the premium subscription.</summary>
public sealed class PremiumConfig : ConfigSingleton<PremiumConfig>
{
    public sealed class PremiumUiBonus
    {
        public string itemName = "";
        public Sprite? itemIcon;
    }

    // Multipliers of the match rewards.
    public float softCurrencyMultiplier = 2;
    public float experienceMultiplier = 2;
    public PremiumUiBonus[] premiumBonuses = [];
    public KitId premiumKit;
    public int premiumDurationMinutes = 1440;
}
