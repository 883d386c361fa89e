namespace Game;

/// <summary>Adds up what the worn items change, and gives it to the character once.</summary>
public sealed class EquipItemValuesModifier
{
    private readonly Dictionary<EquipItemParameterModifier, float> ModifiersSum = [];
    private readonly List<EquipItemParameter> modifiedParameters = [];

    public void AddModifier(EquipItemModifier modifier)
    {
        var parameter = EquipItemModifier.GetParameter(modifier.Modifier);
        if (!modifiedParameters.Contains(parameter))
            modifiedParameters.Add(parameter);
        ModifiersSum[modifier.Modifier] = ModifiersSum.GetValueOrDefault(modifier.Modifier) + modifier.Value;
    }

    public List<EquipItemParameter> GetModifiedParameters() => modifiedParameters;

    public float ApplyModificators(EquipItemParameter parameter, float value)
    {
        foreach (var (kind, sum) in ModifiersSum)
        {
            if (EquipItemModifier.GetParameter(kind) != parameter)
                continue;
            value = EquipItemModifier.GetModifierType(kind) switch
            {
                EquipItemModifierType.AddPercent => value * (1 + sum / 100),
                EquipItemModifierType.DecreasePercent => value / (1 + sum / 100),
                _ => value,
            };
        }
        return value;
    }

    [Pending("gives the factors to the character, once there are its modifiers and its health")]
    public void ApplyEquipItemParameter(Character character) { }
}
