/*
 * Collects the percentages of item modifiers and turns them into factors on a character's
 * statistics. AddModifier adds up the percentages per kind and notes which statistic each kind
 * touches. ApplyEquipItemParameter then walks those statistics, gets a factor for each from
 * ApplyModificators and writes it to the health or to a modifier value of the character. Modifiers
 * must be added before that step, which reads the sums as they stand.
 */
namespace Game;

/// <summary>Sums the modifiers of the equipped items and applies them to the character once.</summary>
public sealed class EquipItemValuesModifier
{
    private readonly Dictionary<EquipItemParameterModifier, float> ModifiersSum = [];
    private readonly List<EquipItemParameter> modifiedParameters = [];

    public void AddModifier(EquipItemModifier modifier)
    {
        EquipItemParameter parameter = EquipItemModifier.GetParameter(modifier.Modifier);
        if (!modifiedParameters.Contains(parameter))
            modifiedParameters.Add(parameter);
        // Percentages of one kind add up before they are applied: two items with 10 give 20, so a
        // factor of 1.2 and not 1.21.
        ModifiersSum[modifier.Modifier] = ModifiersSum.GetValueOrDefault(modifier.Modifier) + modifier.Value;
    }

    public List<EquipItemParameter> GetModifiedParameters() => modifiedParameters;

    public float ApplyModificators(EquipItemParameter parameter, float value)
    {
        foreach ((EquipItemParameterModifier kind, float sum) in ModifiersSum)
        {
            if (EquipItemModifier.GetParameter(kind) != parameter)
                continue;
            // A decrease divides, so a positive value stays above zero however large the sum: 25
            // percent turns 1 into 1 / 1.25 = 0.8, not 0.75.
            value = EquipItemModifier.GetModifierType(kind) switch
            {
                EquipItemModifierType.AddPercent => value * (1 + sum / 100),
                EquipItemModifierType.DecreasePercent => value / (1 + sum / 100),
                _ => value,
            };
        }
        return value;
    }

    /// <summary>Called once, on the host. The character starts with full health.</summary>
    public void ApplyEquipItemParameter(Character character)
    {
        foreach (EquipItemParameter parameter in modifiedParameters)
        {
            float factor = ApplyModificators(parameter, 1);
            if (parameter == EquipItemParameter.MaxHealth)
            {
                // The factor scales the current health, not a stored base, so a second call would
                // scale it again. The result is rounded down: 105 with factor 1.1 gives 115.
                int health = (int)MathF.Floor(factor * character.Health.GetValue());
                character.Health.SetMaxValue(health);
                character.Health.SetValue(health, ImpactDealer.empty);
            }
            else
            {
                // ValueOf gives null for Count, the statistic of an unknown kind, and the factor
                // is then dropped.
                ValueOf(character.modificators, parameter)?.Multiply(this, factor);
            }
        }
    }

    private static ModifiedValue? ValueOf(ModificatorsLogic values, EquipItemParameter parameter) =>
        parameter switch
        {
            EquipItemParameter.HealthRegenerationSpeed => values.healthRegenerationMultMod,
            EquipItemParameter.RateOfFire => values.fireRateMultMod,
            EquipItemParameter.ReloadTime => values.reloadTimeMultMod,
            EquipItemParameter.ClipSize => values.clipCapacityMultMod,
            EquipItemParameter.MovementSpeed => values.basicSpeedMod,
            EquipItemParameter.DodgeCooldown => values.dashCooldownMultMod,
            EquipItemParameter.PrimaryWeaponDamage => values.primaryWeaponDamageMultMod,
            _ => null,
        };
}
