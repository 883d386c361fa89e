namespace Game;

/// <summary>Analytics service for screens and settings.</summary>
public sealed class AppMetricaManager : AnalyticsWrapper<AppMetricaManager>
{
    protected override ServicesConfig.Endpoint Endpoint => ServicesConfig.Instance.appMetrica;
    protected override string ServiceName => "AppMetrica";

    protected override void OnOpened() =>
        AddMetric(
            "StaticData",
            new()
            {
                ["TotalSystemMemory"] = App.Device.MemoryMegabytes,
                // The GPU of a desktop can use the system memory.
                ["TotalGraphicsMemory"] = App.Device.MemoryMegabytes,
            }
        );

    public void AddMetric(string eventName, Dictionary<string, object?>? parameters = null) =>
        Service?.Send(eventName, parameters);

    public void AddTutorialMetric(string step)
    {
        if (!IsOn)
            return;
        Logger.Log($"AppMetrica: Metric 'Tutorial-{step}'");
        AddMetric($"Tutorial-{step}");
    }

    public void ProcessGraphicsSettings(string preset)
    {
        if (IsOn)
            AddMetric(
                "GraphicsSettings",
                new()
                {
                    ["CurrentScreenWidth"] = (int)App.ScreenSize.X,
                    ["CurrentScreenHeight"] = (int)App.ScreenSize.Y,
                    ["CurrentQualityPreset"] = preset,
                }
            );
    }

    public void SetUserProfileID(string id) => Service?.SetUser(id);
}
