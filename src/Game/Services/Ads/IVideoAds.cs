namespace Game;

/// <summary>
/// A service that shows video advertisements. The desktop build has none; an implementation is assigned to
/// <see cref="IronSourceManager.Service"/> before the first scene ends.
/// </summary>
public interface IVideoAds
{
    /// <summary>True if a video is loaded.</summary>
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

    /// <summary>Can be called again for another player.</summary>
    void Start(string key);
    void Show(string placement);
    void Pause(bool isPaused);
    void Validate();
}
