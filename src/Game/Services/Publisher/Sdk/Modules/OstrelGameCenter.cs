namespace Ostrel;

/// <summary>The publisher's catalogue of games. Without its library it is empty.</summary>
public class OstrelGameCenter
{
    public static OstrelGameCenter getInstance() => OstrelPlatform.Once(platform => platform.NewGameCenter());

    public virtual OstrelGameCenterClientDelegate? Delegate { get; set; }

    public virtual void showGameCenter() { }

    // The library manages its own cache.
    public void clearCache() { }

    public void clearLoadedData() { }
}
