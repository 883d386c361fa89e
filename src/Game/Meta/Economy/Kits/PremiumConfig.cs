namespace Game;

/// <summary>What premium is worth.</summary>
public sealed class PremiumConfig : ConfigSingleton<PremiumConfig>
{
    public sealed class PremiumUiBonus
    {
        public string itemName = "";
        public Sprite? itemIcon;
    }

    // On what a match pays.
    public float softCurrencyMultiplier = 2;
    public float experienceMultiplier = 2;
    public PremiumUiBonus[] premiumBonuses = [];
    public KitId premiumKit;
    public int premiumDurationMinutes = 1440;
}
