/*
 * Shows a weapon on a preset tile. The border is red if the weapon is already selected, otherwise
 * gold for premium and white for the rest. The picture uses the skin that the account has selected
 * for the weapon at that moment, not one from the data.
 */
using TileData = Game.UI.WeaponSelectionScrollItemView.WeaponSelectionScrollItemData;

namespace Game.UI;

/// <summary>A weapon to choose for a preset.</summary>
public sealed class WeaponSelectionScrollItemView : SelectionTile<TileData>
{
    public sealed class WeaponSelectionScrollItemData
    {
        public required WeaponData weaponData;
        public bool alreadySelected;
        public string presetName = "";
    }

    protected override void Fill(TileData data)
    {
        UIConfig config = UIConfig.Instance;
        Mark(
            data.alreadySelected ? GetUsedIn(data.presetName) : null,
            data.alreadySelected ? config.redColor
                : data.weaponData.isPremium ? config.goldColor
                : config.whiteColor
        );
    }

    private protected override void ShowPicture(ModelThumbnail picture, TileData data) =>
        picture.ShowItem(
            data.weaponData.geometryId,
            Account.Instance.GetSelectedWeaponSkin(data.weaponData.id)
        );
}
