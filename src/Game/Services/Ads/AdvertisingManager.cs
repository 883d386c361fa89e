namespace Game;

/// <summary>Older interface for rewarded videos. None are ever available.</summary>
public sealed class AdvertisingManager : SingletonCrossSceneAutoCreate<AdvertisingManager>
{
    public static bool UseIronSource => Java.IsThere || Ostrel.iOS.OstrelNative.IsThere;
    public static bool IsRewardedAdReady => false;

    public static void ShowRewardedAd(string placement, Action? success, Action? failure) =>
        failure?.Invoke();
}
