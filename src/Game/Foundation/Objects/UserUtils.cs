namespace Utils;

public static class UserUtils
{
    private const string DeviceKey = "device_id";

    public static string GetPerformaceDeviceType() => App.Device.Model;

    /// <summary>Random id, generated at the first start. A hardware id would expose more than is needed.</summary>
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
