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

    [CalledByContent]
    public void PerformanceTest() => DeveloperTools.OpenScene("PerfTestSample");

    [CalledByContent]
    public void GameServicesTest() => DeveloperTools.OpenScene("GameServicesTest");

    [CalledByContent]
    public void TestOstrelMetric() =>
        OstrelManager.Instance.CheckMetric_DebugOnly(OstrelManager.Metric.DebugMetric, 1);

    [CalledByContent]
    public void TestOstrelIntegration() => OstrelManager.CheckIntegration_DebugOnly();

    [CalledByContent]
    public void TestAdvertisingBanner() => OstrelManager.CheckAdvertisingBanner_DebugOnly();

    [CalledByContent]
    public void TestAdvertisingVideo() => OstrelManager.CheckAdvertisingVideo_DebugOnly();

    [CalledByContent]
    public void TestLocalNotification() => OstrelManager.TestLocalNotifications_DebugOnly();

    [CalledByContent]
    public void ListAllPlannedNotifications() => OstrelManager.ListAllPlannedNotifications_DebugOnly();

    [CalledByContent]
    public void TestFirebaseMetric()
    {
        Logger.Log("FIREBASE: Sending event started...");
        OstrelFirebase.getInstance().trackEvent("test_event", new() { ["TestKey"] = "TestValue" });
        Logger.Log("FIREBASE: Sending event done");
    }

    [CalledByContent]
    public void TestDevToDevMetric() => DevToDevManager.Instance.CheckMetric_DebugOnly();

    [CalledByContent]
    public void TestAmplitudeEvent() => AmplitudeManager.Instance.CheckEvent_DebugOnly();

    [CalledByContent]
    public void TestIronSourceAds() => IronSourceManager.CheckAds_DebugOnly();

    [CalledByContent]
    public void TestIronSourceIntegration() => IronSourceManager.CheckIntegration_DebugOnly();

    [CalledByContent]
    public void TestYandex()
    {
        Logger.Log("Step 1: Test AppMetrica started");
        AppMetricaManager.Instance.AddMetric("TestFromPrelauchScene1");
        AppMetricaManager.Instance.AddMetric("TestFromPrelauchScene2");
    }

    [CalledByContent]
    public void TestFacebook() =>
        FacebookManager.Instance.CheckMetric_DebugOnly("FacebookDebugEventAndroid", 1);
}
