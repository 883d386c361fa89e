/*
 * Draws a weapon skin offer from one shop item: weaponSkinId leads to the skin and weaponClass
 * sets the class display. Price and click are handled by the base class.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>A skin that all members can use on weapons of one class.</summary>
public sealed class ClanShopWeaponSkinSubview : ClanShopItemSubview
{
    [Authored]
    private SkinView _skinView = null!;

    [Authored]
    private PurchaseOfferView.WeaponClassView _weaponClassView = new();

    protected override Data? Pick(ItemData row) => row.weaponSkinData;

    protected override void ShowItem(ClansConfig.ClanShopItem item)
    {
        _skinView.SetData(GameDataConfig.Instance.GetWeaponSkin(item.weaponSkinId), false);
        _weaponClassView.Init(item.weaponClass);
    }
}
