using KNet;

namespace Game.AI;

/// <summary>A random number from 0 to 1 that stays the same for a while, so that bots vary their behaviour.</summary>
public sealed class RandomNumberAIProperty : AIProperty
{
    /// <summary>Battle time of the next draw.</summary>
    private float _timeout;
    private float _result;

    protected override float EvaluateNormalizedValue(AIContext context)
    {
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        if (now >= _timeout)
        {
            _timeout = now + context.checkRandomTime;
            _result = RandomUtils.Next(0f, 1f);
        }
        return _result;
    }
}
