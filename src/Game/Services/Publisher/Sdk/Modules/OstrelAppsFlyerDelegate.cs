namespace Ostrel;

/// <summary>Hears where an installation came from.</summary>
public interface OstrelAppsFlyerDelegate
{
    void onConversionDataSuccess(Dictionary<string, object?>? conversionInfo);
    void onAppOpenAttribution(Dictionary<string, object?>? attributionData);
}
