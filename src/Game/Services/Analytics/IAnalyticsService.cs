namespace Game;

/// <summary>An external service that receives events.</summary>
public interface IAnalyticsService
{
    void SetUser(string id);
    void SetLevel(int level);
    void Send(string eventName, Dictionary<string, object?>? parameters = null);
}
