/*
 * Defines how the game loads and shows advertisements, while platform classes supply the
 * behaviour. A caller gets the banner or video object, sets its delegates, then loads, checks and
 * shows content.
 */
namespace Ostrel;

/// <summary>The publisher's advertisements: banners and videos.</summary>
public abstract class OstrelAdvertising
{
    public interface OstrelAdvertisingLoadDelegate
    {
        void onAdvertisingLoaded();
        void onAdvertisingLoadingError();
    }

    public interface OstrelAdvertisingShowDelegate
    {
        void onAdvertisingFinished(bool skipped);
    }

    /// <summary>
    /// Banner and video share one type, so the name passed to Once tells the two requests apart.
    /// </summary>
    public static OstrelAdvertising getBanner() =>
        OstrelPlatform.Once(platform => platform.NewAdvertising(onlyVideo: false), "banner");

    public static OstrelAdvertising getVideo() =>
        OstrelPlatform.Once(platform => platform.NewAdvertising(onlyVideo: true), "video");

    /// <summary>
    /// Callers can only set the delegates; reading them is left to subclasses.
    /// </summary>
    public OstrelAdvertisingLoadDelegate? LoadDelegate { protected get; set; }
    public OstrelAdvertisingShowDelegate? ShowDelegate { protected get; set; }

    public abstract void loadContent();
    public abstract bool canShowContent();
    public abstract void showContent(bool fullscreen, string payload);
}
