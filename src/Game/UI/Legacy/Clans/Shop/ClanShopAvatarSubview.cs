/*
 * Draws an avatar offer with the icon that the item's avatarId leads to, while the base class
 * shows the price and handles the click.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>An avatar for all members.</summary>
public sealed class ClanShopAvatarSubview : ClanShopItemSubview
{
    [Authored]
    private Image _avatarImage = null!;

    protected override Data? Pick(ItemData row) => row.avatarData;

    protected override void ShowItem(ClansConfig.ClanShopItem item) =>
        UiElements.Show(_avatarImage, AvatarConfig.Instance.GetAvatar(item.avatarId)?.Icon);
}
