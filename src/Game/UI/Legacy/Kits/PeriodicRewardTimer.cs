namespace Game.UI;

/// <summary>Tells when the next free coins can be taken.</summary>
public static class PeriodicRewardTimer
{
    public readonly record struct PeriodicRewardState(string timerValue, bool isReady);

    private static bool _isReady;

    /// <summary>They became ready, or were taken.</summary>
    public static event Action<bool>? onChange;

    static PeriodicRewardTimer() => App.Resetting += () => (_isReady, onChange) = (false, null);

    public static PeriodicRewardState UpdateTimer()
    {
        var left = (long)(Account.Instance.NextPeriodicRewardTime - Clock.Utc.UtcDateTime).TotalSeconds;
        bool isReady = left < 1;
        if (isReady != _isReady && onChange != null)
        {
            onChange(isReady);
            _isReady = isReady;
        }
        return new(TimeFormatter.Format(Math.Max(left, 0)), isReady);
    }
}
