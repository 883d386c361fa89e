using Ostrel;

namespace Game;

// Buttons of the developer panel that test external services. The results are logged.
public sealed partial class PrelaunchScene
{
    [Authored]
    private Text? DeviceIds;

    private void ShowDeviceIds() =>
        OstrelManager.Instance.requestForOpenUDID(device =>
            IronSourceManager.requestForAdvertiserId(advertiser =>
                DeviceIds.OrNull()?.Value = $"OpenUDID: {device}\nAdvertiserID: {advertiser}"
            )
        );

    public void PerformanceTest() => DeveloperTools.OpenScene("PerfTestSample");

    public void GameServicesTest() => DeveloperTools.OpenScene("GameServicesTest");

    public void TestOstrelMetric() =>
        OstrelManager.Instance.CheckMetric_DebugOnly(OstrelManager.Metric.DebugMetric, 1);

    public void TestOstrelIntegration() => OstrelManager.CheckIntegration_DebugOnly();

    public void TestAdvertisingBanner() => OstrelManager.CheckAdvertisingBanner_DebugOnly();

    public void TestAdvertisingVideo() => OstrelManager.CheckAdvertisingVideo_DebugOnly();

    public void TestLocalNotification() => OstrelManager.TestLocalNotifications_DebugOnly();

    public void ListAllPlannedNotifications() => OstrelManager.ListAllPlannedNotifications_DebugOnly();

    public void TestFirebaseMetric()
    {
        Logger.Log("FIREBASE: Sending event started...");
        OstrelFirebase.getInstance().trackEvent("test_event", new() { ["TestKey"] = "TestValue" });
        Logger.Log("FIREBASE: Sending event done");
    }

    public void TestDevToDevMetric() => DevToDevManager.Instance.CheckMetric_DebugOnly();

    public void TestAmplitudeEvent() => AmplitudeManager.Instance.CheckEvent_DebugOnly();

    public void TestIronSourceAds() => IronSourceManager.CheckAds_DebugOnly();

    public void TestIronSourceIntegration() => IronSourceManager.CheckIntegration_DebugOnly();

    public void TestYandex()
    {
        Logger.Log("Step 1: Test AppMetrica started");
        AppMetricaManager.Instance.AddMetric("TestFromPrelauchScene1");
        AppMetricaManager.Instance.AddMetric("TestFromPrelauchScene2");
    }

    public void TestFacebook() =>
        FacebookManager.Instance.CheckMetric_DebugOnly("FacebookDebugEventAndroid", 1);
}
