/*
 * Holds the catalogue data of a vanity item together with the player's state of it; for a hat,
 * hatSkinId leads to its row in VanitySkinsConfig.
 */
namespace Game;

public sealed class VanityItemData
{
    /// <summary>The player's state of an item.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;
        public bool isNew;
    }

    public VanityItemId id;
    public VanityItemType itemType;
    public bool giveAtStart;

    /// <summary>The equipped hat.</summary>
    public HatSkinId hatSkinId = new();
    public ItemRarity rarity;
    public string name = "";
    public string description = "";
    public Sprite? sprite;

    /// <summary>
    /// Marked as not serialized because it belongs to the player; it starts as locked and not new.
    /// </summary>
    [NonSerialized]
    public AccountData accountData = new();
}
