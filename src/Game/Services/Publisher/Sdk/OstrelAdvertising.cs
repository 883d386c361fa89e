/*
 * Offers two advertisement slots, one for banners and one for videos, behind the same interface.
 * Content is loaded first, then checked with canShowContent and shown, while the two delegates
 * receive the outcome of loading and showing.
 */
namespace Ostrel;

/// <summary>The publisher's own advertisements: banners and videos.</summary>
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
    /// Banner and video are separate instances, each created on first request.
    /// </summary>
    private static readonly Lazy<OstrelAdvertising> _banner = new(() => new Fake.OstrelAdvertisingFake());
    private static readonly Lazy<OstrelAdvertising> _video = new(() => new Fake.OstrelAdvertisingFake());

    public static OstrelAdvertising getBanner() => _banner.Value;

    public static OstrelAdvertising getVideo() => _video.Value;

    public abstract OstrelAdvertisingLoadDelegate? LoadDelegate { set; }
    public abstract OstrelAdvertisingShowDelegate? ShowDelegate { set; }
    public abstract void loadContent();
    public abstract bool canShowContent();
    public abstract void showContent(bool fullscreen, string payload);
}
