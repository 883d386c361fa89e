/*
 * Holds the details beside a shop item, with GetKind supplying the key for the base row.
 */
namespace Game.UI;

/// <summary>Details shown next to an item of the clan's shop.</summary>
public sealed class ClanShopScrollActiveItemView
    : SubviewsRow<ClanShopScrollActiveItemView.ItemData, ClanShopScrollActiveItemView.ItemData.Type>
{
    public sealed class ItemData
    {
        public enum Type
        {
            None = -1,
            TagColor,
        }

        public Type type = Type.None;
        /// <summary>
        /// Set when type is TagColor; ClanShopTagColorActiveView takes it from here in Pick.
        /// </summary>
        public ClanShopTagColorActiveView.Data? tagColorData;
    }

    protected override ItemData.Type GetKind(ItemData data) => data.type;
}
