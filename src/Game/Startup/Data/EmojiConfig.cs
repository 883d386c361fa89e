/*
 * Finds emoji and their groups by id. Emoji are stored inside their groups, so item lookups go
 * through one flattened array of them all.
 */
namespace Game;

public sealed class EmojiConfig : ConfigSingleton<EmojiConfig>
{
    public EmojiGroupData[] groups = [];

    private readonly IdTable<EmojiItemData, EmojiIdEnum> _itemsCache = new(row => row.id.value);
    private readonly IdTable<EmojiGroupData, EmojiGroupIdEnum> _groupsCache = new(row => row.id.value);
    private EmojiItemData[]? _all;

    /// <summary>
    /// The array is built at the first lookup and kept, so later changes to groups do not reach it.
    /// </summary>
    public EmojiItemData? GetItem(int id) =>
        _itemsCache.Get(id, _all ??= [.. groups.SelectMany(group => group.emoji)]);

    public EmojiItemData? GetItem(EmojiId id) => GetItem(id.value);

    public EmojiGroupData? GetGroup(int id) => _groupsCache.Get(id, groups);

    public bool IsTeamOnlyEmoji(int id) => GetItem(id)?.isTeamOnlyEmoji == true;

    public Sprite? GetEmojiSprite(int id) => GetItem(id)?.icon;
}
