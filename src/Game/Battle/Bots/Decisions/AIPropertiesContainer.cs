namespace Game.AI;

/// <summary>What one bot's decisions depend on, each thing looked up once an update.</summary>
public sealed class AIPropertiesContainer
{
    private readonly List<AIProperty> _properties = [];
    private readonly AIProperty?[] _byType = new AIProperty?[(int)AIPropertyType.RandomNumber + 1];

    public void AddAIProperty(AIPropertyType type)
    {
        if ((int)type % 100 == 0 || !Enum.IsDefined(type))
        {
            Logger.LogErrorFormat("{0} is nothing that a bot can consider", type);
            return;
        }
        if (_byType[(int)type] == null)
            _properties.Add(_byType[(int)type] = new(type));
    }

    public AIProperty? GetAIProperty(AIPropertyType type) => _byType[(int)type];

    public float GetValue(AIPropertyType type) => _byType[(int)type]?.NormalizedValue ?? 0;

    public void EvaluateProperties(AIContext context)
    {
        foreach (AIProperty property in _properties)
            property.Evaluate(context);
    }
}
