namespace Game;

public sealed partial class KitData
{
    /// <summary>The chest model shown for a kit.</summary>
    public enum ChestVisualType
    {
        None = -1,
        lootbox_common = 0,
        lootbox_uncommon = 1,
        lootbox_rare = 2,
        lootbox_epic = 3,
        lootbox_daily_rare = 4,
        lootbox_video_uncommon = 5,
        lootbox_win_count = 6,
        lootbox_legendary = 7,
        lootbox_shop_uncommon = 8,
        lootbox_shop_rare = 9,
        lootbox_shop_epic = 10,
        lootbox_shop_legendary = 11,
        lootbox_pvp_uncommon = 12,
        lootbox_pvp_rare = 13,
        lootbox_pvp_epic = 14,
        lootbox_pvp_legendary = 15,
        lootbox_pvp_artifact = 16,
        lootbox_pvp_common = 17,
    }
}
