/*
 * Tells whether a summed percentage multiplies a statistic or divides it.
 */
namespace Game;

public enum EquipItemModifierType
{
    Unknown,
    AddPercent,
    DecreasePercent,
}
