namespace Ostrel.Android;

public sealed class OstrelGameCenterAndroid : OstrelGameCenter
{
    private readonly JavaObject androidNativeObject = OstrelHelper
        .Class("gc.OstrelGameCenter")
        .CallForObject("getInstance");

    public override OstrelGameCenterClientDelegate? Delegate
    {
        set
        {
            base.Delegate = value;
            androidNativeObject.Call(
                "setNewContentDelegate",
                new OstrelGameCenterAndroidDelegateProxy(value)
            );
        }
    }

    public override void showGameCenter() =>
        androidNativeObject.Call("open", OstrelHelper.getCurrentActivity());

    private sealed class OstrelGameCenterAndroidDelegateProxy(OstrelGameCenterClientDelegate? listener)
        : OstrelProxy("gc.OstrelGameCenter$OstrelGameCenterNewContentDelegate")
    {
        public void onNewGCContent() =>
            OstrelDoOnMainThread.Execute(() => listener?.gameCenterHasNewBonuses());
    }
}
