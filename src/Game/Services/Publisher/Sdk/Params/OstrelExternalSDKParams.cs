/*
 * Gathers the optional parameters of each external service and merges them into one nested
 * dictionary. A null field means that the service is not configured.
 */
namespace Ostrel;

/// <summary>Parameters of external services that are started together with the publisher's.</summary>
public sealed class OstrelExternalSDKParams : OstrelRecord
{
    public OstrelTallylineParams? TallylineParams;
    public OstrelAppsFlyerParams? AppsFlyerParams;
    public OstrelFlurryParams? FlurryParams;
    public OstrelChartboostParams? ChartboostParams;
    public OstrelVarnhallSupportParams? VarnhallSupportParams;
    public OstrelGoogleConversionTrackingParams? GoogleConversionTrackingParams;
    public OstrelAppleGameCenterParams? AppleGameCenterParams;

    // Only supported on one platform, which receives them separately.
    public OstrelGooglePlayGamesParams? GooglePlayGamesParams;
    public OstrelAmazonParams? AmazonParams;
    public OstrelFacebookParams? FacebookParams;
    public OstrelKindlenetParams? KindlenetParams;
    public OstrelVarnholdParams? VarnholdParams;

    /// <summary>
    /// Services left null get no key at all: with only FacebookParams set, the result has the
    /// single key "facebookParams". A new service needs its own Add line to appear here.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary()
    {
        Dictionary<string, object?> all = [];
        Add("tallylineParams", TallylineParams);
        Add("appsFlyerParams", AppsFlyerParams);
        Add("flurryParams", FlurryParams);
        Add("chartboostParams", ChartboostParams);
        Add("varnhallSupportParams", VarnhallSupportParams);
        Add("googleConversionTrackingParams", GoogleConversionTrackingParams);
        Add("appleGameCenterParams", AppleGameCenterParams);
        Add("facebookParams", FacebookParams);
        Add("kindlenetParams", KindlenetParams);
        Add("varnholdParams", VarnholdParams);
        return all;

        // Stores the nested dictionary instead of the record, which lets OstrelRecord go into it
        // and mask secrets when the whole is logged.
        void Add(string key, OstrelRecord? service)
        {
            if (service != null)
                all[key] = service.ToDictionary();
        }
    }
}
