namespace Game.UI;

/// <summary>Counts down to the next free coins.</summary>
public static class PeriodicRewardTimer
{
    public readonly record struct PeriodicRewardState(string timerValue, bool isReady);

    private static bool _isReady;

    /// <summary>Raised when the coins become available, and when they are claimed.</summary>
    public static event Action<bool>? onChange;

    static PeriodicRewardTimer() => App.Resetting += () => (_isReady, onChange) = (false, null);

    public static PeriodicRewardState UpdateTimer()
    {
        long left = (long)(Account.Instance.NextPeriodicRewardTime - Clock.Utc.UtcDateTime).TotalSeconds;
        bool isReady = left < 1;
        if (isReady != _isReady && onChange != null)
        {
            onChange(isReady);
            _isReady = isReady;
        }
        return new(TimeFormatter.Format(Math.Max(left, 0)), isReady);
    }
}
