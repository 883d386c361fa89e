namespace Game.AI;

/// <summary>One consideration for or against an action.</summary>
public sealed class AIConsideration
{
    public enum Type
    {
        /// <summary>Contributes to the score through its curve.</summary>
        Weighted,

        /// <summary>Forbids the action unless the property has exactly the expected value.</summary>
        Boolean,
    }

    [Authored]
    private bool _enabled = true;

    [Authored]
    private AIPropertyType _propertyType;

    [Authored]
    private float _weight = 1;

    [Authored]
    private Type _type;

    /// <summary>Maps the property's value to the score. Without a curve, the value is the score.</summary>
    [Authored]
    private Curve? _utilityCurve;

    /// <summary>A score of exactly 0 forbids the action.</summary>
    [Authored]
    private bool _canVeto;

    /// <summary>Expected value of a boolean property.</summary>
    [Authored]
    private float _true = 1;

    public bool Enabled => _enabled;
    public AIPropertyType PropertyType => _propertyType;
    public float Weight => _weight;
    public Type ConsiderationType => _type;
    public bool CanVeto => _canVeto;

    public float EvaluateScore(AIPropertiesContainer properties)
    {
        float value = properties.GetAIProperty(_propertyType)?.NormalizedValue ?? 0;
        if (_type == Type.Boolean)
            return value == _true ? 1 : 0;
        return _utilityCurve?.Evaluate(value) ?? value;
    }
}
