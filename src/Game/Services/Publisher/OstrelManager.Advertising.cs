using Ostrel;

namespace Game;

// The publisher's advertisements and consent dialog. Only debug commands use them, because the game has its own.
public sealed partial class OstrelManager
    : OstrelAdvertising.OstrelAdvertisingLoadDelegate,
        OstrelAdvertising.OstrelAdvertisingShowDelegate,
        OstrelGDPR.IOstrelGDPRDelegate
{
    private Action? onAgreementSubmitted;

    private void HearAdvertising()
    {
        Logger.Log("Ostrel Advertising: Initialization process started");
        foreach (
            OstrelAdvertising module in new[] { OstrelAdvertising.getBanner(), OstrelAdvertising.getVideo() }
        )
        {
            module.LoadDelegate = this;
            module.ShowDelegate = this;
        }
        Logger.Log("Ostrel Advertising: Initialization process completed");
    }

    public void onAdvertisingLoaded()
    {
        Logger.Log("Ostrel Advertising: Advertising loaded successfully");
        Show(OstrelAdvertising.getBanner(), "banner");
        Show(OstrelAdvertising.getVideo(), "video");
    }

    private static void Show(OstrelAdvertising module, string kind)
    {
        if (!module.canShowContent())
        {
            Logger.Log($"Ostrel Advertising: No {kind} content loaded");
            return;
        }
        Logger.Log($"Ostrel Advertising: Show {kind} content");
        module.showContent(true, "");
    }

    public void onAdvertisingLoadingError() =>
        Logger.LogError("Ostrel Advertising: Advertising loading error");

    public void onAdvertisingFinished(bool skipped) =>
        Logger.LogFormat("Ostrel Advertising: Advertising finished, skipped={0}", skipped);

    public static void CheckAdvertisingBanner_DebugOnly() => Check(OstrelAdvertising.getBanner(), "banner");

    public static void CheckAdvertisingVideo_DebugOnly() => Check(OstrelAdvertising.getVideo(), "video");

    private static void Check(OstrelAdvertising module, string kind)
    {
        Logger.Log($"Ostrel Advertising: Check {kind} advertising integration started");
        module.loadContent();
        Logger.Log($"Ostrel Advertising: Check {kind} advertising integration completed");
    }

    public void InitGDPR(Action agreed)
    {
        Logger.Log("Ostrel GDPR: Initialization process started");
        onAgreementSubmitted = agreed;
        OstrelGDPR consent = OstrelGDPR.getInstance();
        consent.Delegate = this;
        consent.withAdvertising(true);
        consent.onlyForEU(false);
        consent.setLocalizationLanguage("en");
        consent.showDefaultAgreement(
            int.TryParse(ServicesConfig.Instance.publisherAppId, out int id) ? id : 0
        );
        Logger.Log("Ostrel GDPR: Initialization process completed");
    }

    public void onUserHasAcceptedGDPR(bool withAdvertising)
    {
        Logger.LogFormat("Ostrel GDPR: Accepted with ads: '{0}'", withAdvertising);
        onAgreementSubmitted?.Invoke();
    }

    public void onGDPRError() => App.Quit();
}
