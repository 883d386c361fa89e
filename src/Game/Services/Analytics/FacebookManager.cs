/*
 * Sends "ActivateApp" when the service opens and, through CheckMetric_DebugOnly, a single named
 * value between two log lines; if Service is null, nothing is sent but the log lines are still
 * written.
 */
namespace Game;

/// <summary>Reports game starts to a social network.</summary>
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
