namespace Game.AI;

/// <summary>One reason for or against an action.</summary>
public sealed class AIConsideration
{
    public enum Type
    {
        /// <summary>Counts by its curve.</summary>
        Weighted,

        /// <summary>Forbids the action unless the property has exactly the value wanted.</summary>
        Boolean,
    }

    public bool enabled = true;
    public AIPropertyType propertyType;
    public float weight = 1;
    public Type type;

    /// <summary>From the property's value to the score. Without one, the value is the score.</summary>
    public Curve? utilityCurve;

    /// <summary>A score of exactly 0 forbids the action.</summary>
    public bool canVeto;

    /// <summary>What a property that is true or false must be.</summary>
    public float wanted = 1;

    public float EvaluateScore(AIPropertiesContainer properties)
    {
        float value = properties.GetValue(propertyType);
        if (type == Type.Boolean)
            return value == wanted ? 1 : 0;
        return utilityCurve?.Evaluate(value) ?? value;
    }
}
