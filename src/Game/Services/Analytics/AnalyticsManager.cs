namespace Utils;

/// <summary>What the studio learns about how the game is played.</summary>
[Pending("the service itself")]
public sealed partial class AnalyticsManager : SingletonCrossSceneAutoCreate<AnalyticsManager>
{
    public void SetFPS(float fps) { }

    /// <summary>The first call tells how long the start took.</summary>
    public void LoadCompleted() { }

    public void StartTimedEvent(string name) { }

    public void EndTimedEvent(string name) { }

    public void RegionPrioritiesUpdated(Dictionary<string, int> priorities) { }
}
