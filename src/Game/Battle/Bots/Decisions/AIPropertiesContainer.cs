/*
 * Keeps one property per type: AIAgent.Init adds the types its considerations need,
 * EvaluateProperties stores their values, and considerations read them through GetAIProperty,
 * getting 0 before the first evaluation.
 */
namespace Game.AI;

/// <summary>The properties on which a bot's decisions depend, evaluated once per update.</summary>
public sealed class AIPropertiesContainer
{
    private readonly Dictionary<AIPropertyType, AIProperty> _properties = new(40);

    public void AddAIProperty(AIPropertyType type)
    {
        if (_properties.ContainsKey(type))
            return;
        if (AIPropertyFactory.CreateProperty(type) is { } property)
            _properties[type] = property;
        else
            Logger.LogErrorFormat("{0} is not a valid AI property type", type);
    }

    /// <summary>
    /// Null for a type that was never added or has no property; AIConsideration then counts it as
    /// 0.
    /// </summary>
    public AIProperty? GetAIProperty(AIPropertyType type) => _properties.GetValueOrDefault(type);

    public void EvaluateProperties(AIContext context)
    {
        foreach (AIProperty property in _properties.Values)
            property.Evaluate(context);
    }
}
