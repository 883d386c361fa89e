/*
 * Answers device queries from the game's own language, device and user helpers, calling the UDID
 * listener before getOpenUDID returns.
 */
using Game;

namespace Ostrel.Desktop;

public sealed class OstrelDeviceDesktop : OstrelDevice
{
    public override string GetCountry() => SystemLanguages.Country;

    public override string GetModel() => App.Device.Model;

    public override void getOpenUDID(IOstrelUDIDDelegate? listener) =>
        listener?.onOpenUDIDReceived(UserUtils.DeviceId);

    public override string getPlatform() => "Desktop";
}
