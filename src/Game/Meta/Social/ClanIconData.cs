/*
 * Ties a clan icon's id to its rarity and sprite.
 */
namespace Game;

public sealed class ClanIconData
{
    public ClanIconId id;
    public ItemRarity rarity;
    public Sprite? sprite;
}
