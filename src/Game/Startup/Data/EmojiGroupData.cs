/*
 * Describes a group and holds the emoji that EmojiConfig flattens for lookups.
 */
namespace Game;

public sealed class EmojiGroupData
{
    public EmojiGroupId id;
    public string name = "";
    public string description = "";
    public EmojiItemData[] emoji = [];
}
