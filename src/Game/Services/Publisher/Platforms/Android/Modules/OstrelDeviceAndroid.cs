using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelDeviceAndroid : OstrelDevice
{
    private readonly JavaObject _ostrelDeviceClass = Class("OstrelDevice");

    private JavaObject Device => _ostrelDeviceClass.CallForObject("instance");

    public override string GetCountry() => androidToStringMethod(Device.Call<object>("getCountry"));

    public override string GetModel() => androidToStringMethod(Device.Call<object>("getModel"));

    public override void getOpenUDID(IOstrelUDIDDelegate? listener) =>
        Device.Call("getOpenUDID", new OstrelOpenUDIDDelegateProxy(listener));

    public override string getPlatform() => "Android";

    public override void openSystemSettingsOfApplication() => Device.Call("openSystemSettingsOfApplication");

    /// <summary>Android does not ask the player.</summary>
    public override OstrelIDFATrackingAuthorizationStatus CurrentTrackingAuthorizationStatus =>
        OstrelIDFATrackingAuthorizationStatus.Authorized;

    private sealed class OstrelOpenUDIDDelegateProxy(IOstrelUDIDDelegate? listener)
        : OstrelProxy("OstrelDevice$CallbackOpenUDID")
    {
        public void result(string openUDID) =>
            OstrelDoOnMainThread.Execute(() => listener?.onOpenUDIDReceived(openUDID));
    }
}
