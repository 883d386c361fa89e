/*
 * Declares the data that the clan shop's rows carry, with no logic of its own. ItemData is the
 * row: its type tells which payload field to read, and each payload is the nested Data class of
 * the view that shows it. The tag colour, member limit and mission upgrades carry isTop and
 * permitted, the donation upgrade carries its level and progress, and the avatar, icon, flag and
 * skin offers carry an item id, a price and permitted.
 */
namespace Game.UI;

// What each row of the clan's shop sells. Only the record of its own kind is set.
public sealed partial class ClanShopScrollItemView : InfiniteScrollItemView
{
    public sealed class ItemData
    {
        public enum Type
        {
            /// <summary>
            /// The type of a new row until a kind is assigned; real kinds start at 0.
            /// </summary>
            None = -1,
            ClanTagColor,
            ClanMembersLimit,
            ExtraClanMission,
            AccumulativeClanMembersLimit,
            Avatar,
            Icon,
            Flag,
            WeaponSkin,
        }

        public Type type = Type.None;
        public string name = "";
        public string description = "";
        public int price;
        public ClanShopTagColorView.Data? tagColorData;
        public ClanShopMembersLimitView.Data? membersLimitData;
        public ClanShopExtraMissionView.Data? extraMissionData;
        public ClanShopAccumulativeMembersLimitView.Data? accumulativeMembersLimitData;
        public ClanShopAvatarSubview.Data? avatarData;
        public ClanShopIconSubview.Data? iconData;
        public ClanShopFlagSubview.Data? flagData;
        public ClanShopWeaponSkinSubview.Data? weaponSkinData;
    }
}

public sealed partial class ClanShopScrollActiveItemView : InfiniteScrollItemView
{
    /// <summary>
    /// Data for the details beside a shop item, separate from the row that is for sale.
    /// </summary>
    public sealed class ItemData
    {
        public enum Type
        {
            None = -1,
            TagColor,
        }

        public Type type = Type.None;
        public ClanShopTagColorActiveView.Data? tagColorData;
    }
}

public sealed partial class ClanShopTagColorActiveView : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// Starts with a default TagColor, so a new record does not hold null here.
        /// </summary>
        public ClansConfig.TagColor tagColor = new();
    }
}

public sealed partial class ClanShopTagColorView : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// Index of the colour on sale, one above the clan's current colour.
        /// </summary>
        public int desiredTagColor;
        public string clanTag = "";
        public ClansConfig.TagColor tagColor = new();
        public bool isTop;
        public bool permitted;
    }
}

public sealed partial class ClanShopMembersLimitView : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// The limit after the purchase, with capacityIncrement already added.
        /// </summary>
        public int desiredClanCapacity;
        public uint capacityIncrement;
        public int price;
        public bool isTop;
        public bool permitted;
    }
}

public sealed partial class ClanShopExtraMissionView : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// Index of the next mission pool; the request sends it together with the price.
        /// </summary>
        public int poolLevel;
        public int price;
        public bool isTop;
        public bool permitted;
        public ClanMissionData? mission;
    }
}

public sealed partial class ClanShopAccumulativeMembersLimitView : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// The limit before the raise, unlike desiredClanCapacity; the increment is added when the
        /// donation is sent.
        /// </summary>
        public int currentClanCapacity;
        public uint capacityIncrement;
        /// <summary>
        /// What has been collected, in the currency of limitLevel, to be compared with its required
        /// total.
        /// </summary>
        public long progress;
        public ClansConfig.MembersLimitLevel limitLevel;
    }
}

public sealed partial class ClanShopAvatarSubview : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// Finds the shop item in ClansConfig; the avatar has an id of its own inside that item.
        /// </summary>
        public int itemId;
        public int price;
        public bool permitted;
    }
}

public sealed partial class ClanShopIconSubview : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        public int itemId;
        public int price;
        /// <summary>
        /// Decides whether a click starts the purchase or shows the refusal.
        /// </summary>
        public bool permitted;
    }
}

public sealed partial class ClanShopFlagSubview : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        public int itemId;
        public int price;
        public bool permitted;
    }
}

public sealed partial class ClanShopWeaponSkinSubview : InfiniteScrollItemSubview
{
    public sealed class Data
    {
        /// <summary>
        /// One shop item supplies both the skin and the weapon class.
        /// </summary>
        public int itemId;
        public int price;
        public bool permitted;
    }
}
