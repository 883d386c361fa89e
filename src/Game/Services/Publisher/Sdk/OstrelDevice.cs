/*
 * Gives the game one shared object that answers questions about the device, such as its country,
 * model and tracking permission. It is created on the first call to getInstance. The open
 * identifier and the answer to a tracking request come through a listener or a callback, not as
 * return values.
 */
using Game;

namespace Ostrel;

public abstract class OstrelDevice
{
    public interface IOstrelUDIDDelegate
    {
        void onOpenUDIDReceived(string uuid);
    }

    /// <summary>
    /// Lazy creates the object once, even if several threads ask for it at the same time.
    /// </summary>
    private static readonly Lazy<OstrelDevice> _self = new(() => new Desktop.OstrelDeviceDesktop());

    public static OstrelDevice getInstance() => _self.Value;

    /// <summary>Two capital letters; empty when nobody knows.</summary>
    public abstract string GetCountry();
    public abstract string GetModel();
    public abstract void getOpenUDID(IOstrelUDIDDelegate listener);
    public abstract string getPlatform();
    public abstract bool isDeviceJailbroken();
    public abstract void openSystemSettingsOfApplication();
    public abstract OstrelIDFATrackingAuthorizationStatus CurrentTrackingAuthorizationStatus { get; set; }
    public abstract void requestTrackingAuthorizationWithCompletionHandler(
        Action<OstrelIDFATrackingAuthorizationStatus> completion
    );
    public abstract bool shouldShowTrackingAuthorizationDialog();

    /// <summary>
    /// Maps the listed languages to short codes and gives an empty string for any other, so callers
    /// need their own fallback. Chinese without a known script gives "zh", while simplified and
    /// traditional give "zh-CN" and "zh-TW".
    /// </summary>
    public static string SystemLanguageToISO(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.Arabic => "ar",
            SystemLanguage.Basque => "eu",
            SystemLanguage.Belarusian => "be",
            SystemLanguage.Catalan => "ca",
            SystemLanguage.Chinese => "zh",
            SystemLanguage.ChineseSimplified => "zh-CN",
            SystemLanguage.ChineseTraditional => "zh-TW",
            SystemLanguage.English => "en",
            SystemLanguage.French => "fr",
            SystemLanguage.German => "de",
            SystemLanguage.Italian => "it",
            SystemLanguage.Japanese => "ja",
            SystemLanguage.Korean => "ko",
            SystemLanguage.Polish => "pl",
            SystemLanguage.Portuguese => "pt",
            SystemLanguage.Russian => "ru",
            SystemLanguage.Spanish => "es",
            SystemLanguage.Thai => "th",
            SystemLanguage.Turkish => "tr",
            SystemLanguage.Ukrainian => "uk",
            _ => "",
        };
}
