/*
 * Describes one weapon blueprint, which WeaponBlueprintConfig looks up by the number in its id.
 */
namespace Game;

public sealed class WeaponBlueprintData
{
    public WeaponBlueprintId id;
    public ItemRarity rarity;
    public int upgradeValue = 100;
    public Sprite? icon;
    public string name = "";
    public string description = "";
}
