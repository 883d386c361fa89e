/*
 * Paints one colour that the clan's tag can have, taken from the record that DefaultClanKitsTab
 * makes for each configured colour.
 */
using ItemData = Game.UI.ClanShopScrollActiveItemView.ItemData;

namespace Game.UI;

/// <summary>One of the colours available for the clan's tag.</summary>
public sealed class ClanShopTagColorActiveView : RowSubview<ItemData, ClanShopTagColorActiveView.Data>
{
    public sealed class Data
    {
        /// <summary>
        /// Being required, it must be set wherever a record is created.
        /// </summary>
        public required ClansConfig.TagColor tagColor;
    }

    [Authored]
    private Image _colorImage = null!;

    protected override Data? Pick(ItemData row) => row.tagColorData;

    protected override void Show(Data data) => _colorImage.Color = data.tagColor.color;
}
