/*
 * Describes one emoji, which EmojiConfig finds by id across all groups.
 */
namespace Game;

public sealed class EmojiItemData
{
    public EmojiId id;
    public bool giveAtStart;
    public Sprite? icon;

    /// <summary>Only teammates see it.</summary>
    public bool isTeamOnlyEmoji;
    public ItemRarity rarity;
    public string name = "";
    public string description = "";
}
