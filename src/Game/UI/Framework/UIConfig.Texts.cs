namespace Game;

// Rich text: colours and prices.
public sealed partial class UIConfig
{
    public string ProgressBarFirstValueColorHex => GetHexColor(progressBarFirstValueColor);
    public string ProgressBarSecondValueColorHex => GetHexColor(progressBarSecondValueColor);
    public string SoftCurrencyColorHex => GetHexColor(softCurrencyColor);
    public string HardCurrencyColorHex => GetHexColor(hardCurrencyColor);
    public string ClanCurrencyColorHex => GetHexColor(clanCurrencyColor);
    public string EventCurrencyColorHex => GetHexColor(eventCurrencyColor);
    public string ClanPointsColorHex => GetHexColor(clanPointsColor);
    public string ClanMissionDoublerColorHex => GetHexColor(clanMissionDoublerColor);
    public string ClanMissionProgressColorHex => GetHexColor(clanMissionProgressColor);
    public string ClubPassColorHex => GetHexColor(clubPassColor);
    public string ClubPassBrightColorHex => GetHexColor(clubPassBrightColor);
    public string AmbientLightColorHex => GetHexColor(ambientLightColor);
    public string WhiteColorHex => GetHexColor(whiteColor);
    public string GreenColorHex => GetHexColor(greenColor);
    public string GreyColorHex => GetHexColor(greyColor);
    public string GoldColorHex => GetHexColor(goldColor);
    public string RedColorHex => GetHexColor(redColor);
    public string DarkRedColorHex => GetHexColor(darkRedColor);
    public string OrangeColorHex => GetHexColor(orangeColor);
    public string LightblueColorHex => GetHexColor(lightBlueColor);

    /// <summary>The colour as rich text tags take it: #RRGGBBAA.</summary>
    public static string GetHexColor(Color color) =>
        "#" + Part(color.R) + Part(color.G) + Part(color.B) + Part(color.A);

    private static string Part(float value) =>
        ((int)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2");

    /// <summary>A letter from A to E.</summary>
    public static string GetControlPointName(int pointType) =>
        pointType is >= 0 and < 5 ? ((char)('A' + pointType)).ToString() : "?";

    public static string FormatCurrencyWithColor(long value, string colorHex) =>
        $"<color={colorHex}>{Delimit(value)}</color>";

    public static string FormatCurrency(long value, PriceType priceType) =>
        FormatCurrencyWithColor(
            value,
            priceType switch
            {
                PriceType.Soft => Instance.SoftCurrencyColorHex,
                PriceType.Hard => Instance.HardCurrencyColorHex,
                PriceType.Event => Instance.EventCurrencyColorHex,
                _ => Instance.ClanCurrencyColorHex,
            }
        );

    public static string FormatSoftCurrency(long value) =>
        WithSign(value, PriceType.Soft, Instance.SoftCurrencyColorHex, Instance.softCurrencySign);

    public static string FormatHardCurrency(long value) =>
        WithSign(value, PriceType.Hard, Instance.HardCurrencyColorHex, Instance.hardCurrencySign);

    public static string FormatEventCurrency(long value) =>
        WithSign(value, PriceType.Event, Instance.EventCurrencyColorHex, Instance.eventCurrencySign);

    public static string FormatClanCurrency(long value) =>
        $"<color={Instance.ClanCurrencyColorHex}>{Delimit(value)}{Instance.clanCurrencySign}</color>";

    public static string FormatClanPoints(long value) =>
        $"<color={Instance.ClanPointsColorHex}>{Delimit(value)}{Instance.clanPointsSign}</color>";

    /// <summary>The price of a kit with its currency icon.</summary>
    public static string GetPriceString(KitData? data) =>
        data == null ? "" : GetPriceString(data.type, data.basePrice);

    public static string GetPriceString(KitData.Type priceType, long price) =>
        priceType switch
        {
            KitData.Type.Soft => FormatSoftCurrency(price),
            KitData.Type.Hard => FormatHardCurrency(price),
            KitData.Type.Real or KitData.Type.Subscription => "...",
            KitData.Type.Event => FormatEventCurrency(price),
            _ => "",
        };

    private static string WithSign(long value, PriceType type, string colorHex, string sign) =>
        $"{FormatCurrency(value, type)}<color={colorHex}>{sign}</color>";

    /// <summary>Formats a number with the thousands separators of the player's language.</summary>
    public static string Delimit(long value) => value.ToString("N0", TextsManager.Culture);
}
