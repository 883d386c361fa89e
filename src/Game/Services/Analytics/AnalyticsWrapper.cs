using KNet;

namespace Game;

/// <summary>
/// Base of the analytics services. Without a key in the settings the service is disabled, and all calls return
/// immediately.
/// </summary>
public abstract class AnalyticsWrapper<T> : SingletonCrossSceneAutoCreate<T>
    where T : Component, new()
{
    /// <summary>Replaces the connection in tests.</summary>
    internal static Func<ServicesConfig.Endpoint, IAnalyticsService?> Open { get; set; } = AnalyticsPost.Open;

    protected IAnalyticsService? Service { get; private set; }
    public bool IsOn => Service != null;
    protected bool IsSending => IsOn && !NetworkEnviroment.IsServer;

    protected abstract ServicesConfig.Endpoint Endpoint { get; }

    /// <summary>Prefix of the service's log messages.</summary>
    protected abstract string ServiceName { get; }

    protected override void OnWake()
    {
        Service = Open(Endpoint);
        if (Service == null)
            return;
        Logger.Log($"{ServiceName}: Initialization process started");
        OnOpened();
        Logger.Log($"{ServiceName}: Initialization process completed");
        Account.OnPlayerIdChanged += SetUser;
    }

    protected override void OnQuit()
    {
        AnalyticsPost.Flush();
        base.OnQuit();
    }

    protected override void OnDestroyed()
    {
        if (Service != null)
            Account.OnPlayerIdChanged -= SetUser;
    }

    protected virtual void OnOpened() { }

    /// <summary>Sent instead of an event whose parameters could not be collected.</summary>
    protected void ReportFailure(string eventName, Exception failure)
    {
        string error = $"{failure.Message} / {failure.StackTrace}";
        Logger.LogError($"{ServiceName}: Event data collection fail: {error}");
        if (IsSending)
            Service!.Send(
                "EventDataCollectFail",
                new()
                {
                    ["EventName"] = eventName,
                    ["Error"] = error,
                    ["TimeSinceStartup"] = (float)Clock.Real,
                }
            );
    }

    protected virtual void SetUser()
    {
        string id = Account.Instance.PlayerId;
        Logger.Log($"{ServiceName}: Set user ID: {id}");
        Service?.SetUser(id);
    }
}
