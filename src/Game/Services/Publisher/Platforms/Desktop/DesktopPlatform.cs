namespace Ostrel.Desktop;

/// <summary>
/// Works without the publisher's library: events are sent directly to its server, and login is not available.
/// </summary>
internal sealed class DesktopPlatform : OstrelPlatform
{
    public override OstrelService NewService() => new OstrelServiceDesktop();

    public override OstrelMetrics NewMetrics() => new OstrelMetricsDesktop();

    public override OstrelDevice NewDevice() => new OstrelDeviceDesktop();

    public override OstrelUsers NewUsers() => new OstrelUsersDesktop();

    public override OstrelTallyline NewTallyline() => new OstrelTallylineDesktop();
}
