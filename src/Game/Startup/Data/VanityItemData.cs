namespace Game;

public sealed class VanityItemData
{
    /// <summary>What the player has of an item.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;
        public bool isNew;
    }

    public VanityItemId id;
    public VanityItemType itemType;
    public bool giveAtStart;

    /// <summary>The hat that is worn.</summary>
    public HatSkinId hatSkinId = new();
    public ItemRarity rarity;
    public string name = "";
    public string description = "";
    public Sprite? sprite;

    [NonSerialized]
    public AccountData accountData = new();
}
