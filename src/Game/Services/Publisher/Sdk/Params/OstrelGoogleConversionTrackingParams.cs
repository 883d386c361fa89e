/*
 * Holds an identifier and two labels for conversion tracking; initWithConversionId sets only the
 * identifier, so ToDictionary writes both labels as empty text until the caller assigns them.
 */
namespace Ostrel;

/// <summary>Conversion tracking of advertisements.</summary>
public sealed class OstrelGoogleConversionTrackingParams : OstrelRecord
{
    public string? ConversionId;
    public string? FirstRunLabel;
    public string? EffectiveRegistrationLabel;

    public static OstrelGoogleConversionTrackingParams initWithConversionId(string conversionId) =>
        new() { ConversionId = conversionId };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["conversionId"] = ConversionId ?? "",
            ["firstRunLabel"] = FirstRunLabel ?? "",
            ["effectiveRegLabel"] = EffectiveRegistrationLabel ?? "",
        };
}
