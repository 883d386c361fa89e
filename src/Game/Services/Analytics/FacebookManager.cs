namespace Game;

/// <summary>Tells a social network that the game was started.</summary>
public sealed class FacebookManager : AnalyticsWrapper<FacebookManager>
{
    protected override ServicesConfig.Endpoint Endpoint => ServicesConfig.Instance.facebook;
    protected override string ServiceName => "Facebook";

    protected override void OnOpened() => Service?.Send("ActivateApp");

    public void CheckMetric_DebugOnly(string metric, float value)
    {
        Logger.LogFormat("Facebook: Check metric started: {0}", metric);
        Service?.Send(metric, new() { ["value"] = value });
        Logger.LogFormat("Facebook: Check metric completed: {0}", metric);
    }
}
