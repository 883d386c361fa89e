namespace Game;

/// <summary>
/// What the game asks of a service that shows videos. No such service runs on a desktop: who brings one gives it to
/// <see cref="IronSourceManager.Service"/> before the first scene is left.
/// </summary>
public interface IVideoAds
{
    /// <summary>One is loaded and can be shown.</summary>
    bool IsAvailable { get; }
    string AdvertiserId { get; }

    event Action? Opened;
    event Action? Started;
    event Action? Ended;
    event Action? Closed;
    event Action<string>? Rewarded;
    event Action<string>? Clicked;
    event Action<string>? ShowFailed;
    event Action<bool>? AvailabilityChanged;

    void SetUser(string id);

    /// <summary>Also again, for another player.</summary>
    void Start(string key);
    void Show(string placement);
    void Pause(bool isPaused);
    void Validate();
}
