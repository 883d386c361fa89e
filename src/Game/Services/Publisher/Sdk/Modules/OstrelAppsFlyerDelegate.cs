namespace Ostrel;

/// <summary>Receives the attribution of an installation.</summary>
public interface OstrelAppsFlyerDelegate
{
    void onConversionDataSuccess(Dictionary<string, object?>? conversionInfo);
    void onAppOpenAttribution(Dictionary<string, object?>? attributionData);
}
