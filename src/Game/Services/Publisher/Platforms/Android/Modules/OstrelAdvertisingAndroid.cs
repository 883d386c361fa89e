namespace Ostrel.Android;

/// <summary>Loading and showing start one frame later, never within the call.</summary>
public sealed class OstrelAdvertisingAndroid : OstrelAdvertising
{
    private const int SHOW_FULLSCREEN = 1;

    private readonly JavaObject _advertising;

    public OstrelAdvertisingAndroid(bool onlyVideo)
    {
        _advertising = OstrelHelper
            .Class("OstrelAdvertisingFactory")
            .CallForObject("createOstrelAdvertising", onlyVideo);
        _advertising.Call("setLoadDelegate", new OstrelAdvertisingLoadDelegateProxy(this));
        _advertising.Call("setShowDelegate", new OstrelAdvertisingShowDelegateProxy(this));
    }

    public override void loadContent() =>
        OstrelDoOnMainThread.Execute(() => _advertising.Call("loadContent"));

    public override bool canShowContent() => _advertising.Call<bool>("canShowContent");

    public override void showContent(bool fullscreen, string payload) =>
        OstrelDoOnMainThread.Execute(() =>
            _advertising.Call("showContent", fullscreen ? SHOW_FULLSCREEN : 0, payload)
        );

    private sealed class OstrelAdvertisingLoadDelegateProxy(OstrelAdvertisingAndroid module)
        : OstrelProxy("advertising.OstrelAdvert$LoadDelegate")
    {
        public void onAdvertisingLoaded() =>
            OstrelDoOnMainThread.Execute(() => module.LoadDelegate?.onAdvertisingLoaded());

        public void onAdvertisingLoadingError() =>
            OstrelDoOnMainThread.Execute(() => module.LoadDelegate?.onAdvertisingLoadingError());
    }

    private sealed class OstrelAdvertisingShowDelegateProxy(OstrelAdvertisingAndroid module)
        : OstrelProxy("advertising.OstrelAdvert$ShowDelegate")
    {
        public void onAdvertisingFinished(bool skipped) =>
            OstrelDoOnMainThread.Execute(() => module.ShowDelegate?.onAdvertisingFinished(skipped));
    }
}
