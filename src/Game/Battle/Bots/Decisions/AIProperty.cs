namespace Game.AI;

/// <summary>One aspect of a bot's situation as a number, usually from 0 to 1.</summary>
public abstract class AIProperty
{
    public float NormalizedValue { get; private set; }

    public void Evaluate(AIContext context) => NormalizedValue = EvaluateNormalizedValue(context);

    protected abstract float EvaluateNormalizedValue(AIContext context);
}
