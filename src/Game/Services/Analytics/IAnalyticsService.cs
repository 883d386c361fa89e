namespace Game;

/// <summary>What the game asks of a service that takes events.</summary>
public interface IAnalyticsService
{
    void SetUser(string id);
    void SetLevel(int level);
    void Send(string eventName, Dictionary<string, object?>? parameters = null);
}
