namespace Game.AI;

/// <summary>A deadline in real time. A new timer has already expired.</summary>
public sealed class AiTimer
{
    private double _timeToEnd;

    public bool IsFinished => Clock.Real >= _timeToEnd;

    public void Start(Vector2 range) => Start(RandomUtils.Next(range.X, range.Y));

    public void Start(float timeSeconds) => _timeToEnd = Clock.Real + timeSeconds;

    /// <summary>Returns true once per interval.</summary>
    public bool IsIntervalPassed(float interval)
    {
        if (!IsFinished)
            return false;
        Start(interval);
        return true;
    }
}
