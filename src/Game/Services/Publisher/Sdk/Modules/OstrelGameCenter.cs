namespace Ostrel;

/// <summary>The showcase of the publisher's games. Without a library for it there is nothing to show.</summary>
public class OstrelGameCenter
{
    public static OstrelGameCenter getInstance() => OstrelPlatform.Once(platform => platform.NewGameCenter());

    public virtual OstrelGameCenterClientDelegate? Delegate { get; set; }

    public virtual void showGameCenter() { }

    // The library looks after what it has loaded by itself.
    public void clearCache() { }

    public void clearLoadedData() { }
}
