/*
 * Describes one percentage change that an item makes, and maps its kind to a direction of change
 * and to the statistic it touches.
 */
namespace Game;

/// <summary>A statistic that an item changes, in percent.</summary>
public sealed class EquipItemModifier
{
    public EquipItemParameterModifier Modifier;
    public float Value = 10;

    public static EquipItemModifierType GetModifierType(EquipItemParameterModifier kind) =>
        kind switch
        {
            < 0 or > EquipItemParameterModifier.AddPrimaryWeaponDamagePercent =>
                EquipItemModifierType.Unknown,
            EquipItemParameterModifier.DecreaseReloadTimePercent
            or EquipItemParameterModifier.DecreaseDodgeCooldownPercent =>
                EquipItemModifierType.DecreasePercent,
            _ => EquipItemModifierType.AddPercent,
        };

    /// <summary>
    /// The cast relies on both enums listing the statistics in the same order: 3 is
    /// DecreaseReloadTimePercent and ReloadTime alike. A kind outside the range gives Count.
    /// </summary>
    public static EquipItemParameter GetParameter(EquipItemParameterModifier kind) =>
        GetModifierType(kind) == EquipItemModifierType.Unknown
            ? EquipItemParameter.Count
            : (EquipItemParameter)kind;
}
