/*
 * Describes a made-up device with constant country, model, platform and identifier; the listener,
 * if not null, is called before getOpenUDID returns.
 */
namespace Ostrel.Fake;

/// <summary>Returns fixed values.</summary>
public sealed class OstrelDeviceEditor : OstrelDevice
{
    public override string GetCountry() => "ru";

    public override string GetModel() => "Editor";

    public override string getPlatform() => "Editor";

    public override void getOpenUDID(IOstrelUDIDDelegate? listener) =>
        listener?.onOpenUDIDReceived("0000-device-fake");
}
