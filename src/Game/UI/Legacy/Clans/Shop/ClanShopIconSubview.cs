/*
 * Draws a clan icon offer with the sprite that the item's clanIconId leads to; price and click
 * belong to the base class.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

public sealed class ClanShopIconSubview : ClanShopItemSubview
{
    [Authored]
    private Image _iconImage = null!;

    protected override Data? Pick(ItemData row) => row.iconData;

    protected override void ShowItem(ClansConfig.ClanShopItem item) =>
        UiElements.Show(_iconImage, GameDataConfig.Instance.GetClanIcon(item.clanIconId.value)?.sprite);
}
