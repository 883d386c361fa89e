namespace Game;

/// <summary>Rewarded videos.</summary>
[Pending("the service itself")]
public sealed partial class IronSourceManager : SingletonCrossSceneAutoCreate<IronSourceManager>
{
    /// <summary>By which advertisers know this device; empty without a service.</summary>
    public static string AdvertiserId => "";

    public static bool IsRewardedVideoAvailable => false;
}
