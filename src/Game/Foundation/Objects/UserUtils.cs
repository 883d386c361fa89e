namespace Utils;

public static class UserUtils
{
    private const string DeviceKey = "device_id";

    public static string GetPerformaceDeviceType() => App.Device.Model;

    /// <summary>Made up at the first start: a desktop has no number of its own that should be handed round.</summary>
    public static string DeviceId
    {
        get
        {
            if (!Prefs.Has(DeviceKey))
            {
                Prefs.Set(DeviceKey, Guid.NewGuid().ToString("N"));
                Prefs.Save();
            }
            return Prefs.GetString(DeviceKey);
        }
    }
}
