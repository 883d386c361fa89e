namespace Ostrel.Android;

/// <summary>Converts startup parameters to Android bundles.</summary>
internal static class ParamsBundles
{
    public static OstrelAndroidBundle ToBundle(this OstrelServiceParams service)
    {
        OstrelAndroidBundle bundle = new();
        bundle.putBoolean("debug", service.Debug);
        bundle.putBoolean("testDevice", service.TestDevice);
        bundle.putBoolean("crashReports", service.CrashReportEnabled);
        bundle.putBoolean("locations", service.LocationTrackingEnabled);
        return bundle.PutAll(service.AndroidExtraOptions.ToDictionary());
    }

    /// <summary>Contains a bundle of strings for each configured service.</summary>
    public static OstrelAndroidBundle ToBundle(this OstrelExternalSDKParams services)
    {
        OstrelAndroidBundle all = new();
        if (services.TallylineParams is { } tracker)
            Enable("Tallyline", ("appId", tracker.AppId), Debug(tracker.Debug));
        if (services.AppsFlyerParams is { } attribution)
            Enable("AppsFlyer", ("app_key", attribution.AppsFlyerDevKey), Debug(attribution.Debug));
        if (services.FlurryParams is { } flurry)
            Enable("Flurry", ("applicationKey", flurry.ApplicationKey), Debug(flurry.Debug));
        if (services.ChartboostParams is { } ads)
            Enable("Chartboost", ("appId", ads.AppId), ("appSignature", ads.AppSignature));
        if (services.VarnhallSupportParams is { } support)
            Enable("VarnhallSupport", ("projectId", support.ProjectID), ("secret", support.Secret));
        if (services.GoogleConversionTrackingParams is { } conversion)
            Enable(
                "GoogleConversion",
                ("conversionId", conversion.ConversionId),
                ("firstRunLabel", conversion.FirstRunLabel),
                ("effectiveRegLabel", conversion.EffectiveRegistrationLabel)
            );
        if (services.GooglePlayGamesParams is { } games)
            Enable("GoogleGames", ("clientId", games.ClientIdentifier));
        if (services.FacebookParams is { } facebook)
            Enable("Facebook", ("appId", facebook.FacebookApplicationIdentifier));
        if (services.KindlenetParams != null)
            Enable("Kindlenet");
        if (services.VarnholdParams is { } accounts)
            Enable("Varnhold", ("clientId", accounts.ClientIdentifier));
        if (services.AmazonParams != null)
            Enable("Amazon");
        return all;

        void Enable(string name, params (string Key, string? Value)[] entries)
        {
            OstrelAndroidBundle service = new();
            foreach ((string key, string? value) in entries)
                service.putString(key, value ?? "");
            service.putString("enable", "true");
            all.putBundle(name, service);
        }

        static (string, string) Debug(bool isOn) => ("debug", isOn ? "true" : "false");
    }
}
