/*
 * Draws a flag offer with the sprite that the item's clanFlagId leads to; price and click are
 * handled by the base class.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

public sealed class ClanShopFlagSubview : ClanShopItemSubview
{
    [Authored]
    private Image _flagImage = null!;

    protected override Data? Pick(ItemData row) => row.flagData;

    protected override void ShowItem(ClansConfig.ClanShopItem item) =>
        UiElements.Show(_flagImage, GameDataConfig.Instance.GetClanFlag(item.clanFlagId.value)?.Sprite);
}
