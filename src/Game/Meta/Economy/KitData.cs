namespace Game;

/// <summary>Something the shop sells or the game gives: a chest, a bundle, a sum of currency.</summary>
public sealed partial class KitData
{
    public enum Type
    {
        PromoCode = 0,
        Soft = 1,
        Hard = 2,

        /// <summary>Money of the real world.</summary>
        Real = 3,
        Subscription = 4,
        Group = 5,
        GroupHeroShards = 6,
        Ads = 7,
        Event = 8,
    }

    public KitId id;
    public Type type;
    public int sortPriority;
    public KitItemsListId itemsListId;
    public KitItemsListId[] additionalListIds = [];

    /// <summary>In the currency of the type.</summary>
    public int basePrice;
    public int salePrice;
    public bool sale;

    /// <summary>The percentage shown when no discount can be worked out.</summary>
    public int profitMult;
    public int roundParam = 1;
    public KitId[] groupKits = [];
    public bool isOneTime;
    public int minPlayerLevel;
    public bool iOSSupported = true;
    public ItemRarity rarity;
    public string name = "";
    public string description = "";
    public string descriptionForClanMembers = "";
    public string recommendationDescription = "";
}
