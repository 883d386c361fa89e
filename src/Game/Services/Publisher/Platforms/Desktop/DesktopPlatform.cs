namespace Ostrel.Desktop;

/// <summary>Without a library of the publisher's: events go to its server by themselves, and nobody can log in.</summary>
internal sealed class DesktopPlatform : OstrelPlatform
{
    public override OstrelService NewService() => new OstrelServiceDesktop();

    public override OstrelMetrics NewMetrics() => new OstrelMetricsDesktop();

    public override OstrelDevice NewDevice() => new OstrelDeviceDesktop();

    public override OstrelUsers NewUsers() => new OstrelUsersDesktop();

    public override OstrelTallyline NewTallyline() => new OstrelTallylineDesktop();
}
