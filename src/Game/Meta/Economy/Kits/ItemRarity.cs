namespace Game;

public enum ItemRarity
{
    Common,
    Uncommon,
    Rare,
    Epic,
    Legendary,
    Artifact,
    Promocode = 100,
    Clan,
}
