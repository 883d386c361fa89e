/*
 * Plays the part of a video ad provider whose events are raised directly inside the test's own
 * calls. Show keeps the placement and opens the ad, and End or Fail then passes that placement on
 * to the listeners.
 */
namespace Game.Tests;

/// <summary>Video ads that end when the test says so.</summary>
internal sealed class FakeVideoAds : IVideoAds
{
    public bool IsAvailable => true;
    public string AdvertiserId => "ad";
    public string User = "";
    public string Placement = "";
    public event Action? Opened;
    public event Action? Started;
    public event Action? Ended;
    public event Action? Closed;
    public event Action<string>? Rewarded;
    public event Action<string>? Clicked;
    public event Action<string>? ShowFailed;
    public event Action<bool>? AvailabilityChanged;

    public void SetUser(string id) => User = id;

    public void Start(string key) => AvailabilityChanged?.Invoke(true);

    public void Show(string placement)
    {
        Placement = placement;
        Opened?.Invoke();
        Started?.Invoke();
    }

    /// <summary>
    /// Ended comes before Rewarded, and the ad stays open until the test calls Close.
    /// </summary>
    public void End()
    {
        Ended?.Invoke();
        Rewarded?.Invoke(Placement);
    }

    public void Close() => Closed?.Invoke();

    /// <summary>
    /// ShowFailed gets the reason, not the placement.
    /// </summary>
    public void Fail()
    {
        Clicked?.Invoke(Placement);
        ShowFailed?.Invoke("no fill");
    }

    public void Pause(bool isPaused) { }

    public void Validate() { }
}
