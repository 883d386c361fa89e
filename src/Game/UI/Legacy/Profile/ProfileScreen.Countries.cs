namespace Game.UI;

// The countries that all older screens offer.
public sealed partial class ProfileScreen
{
    private const string Nowhere = "00";

    /// <summary>By name, the neutral one first.</summary>
    public static CountryData[] GetCountryData() =>
        [
            .. CountryCodes
                .Instance.data.Select(entry =>
                {
                    CountryData country = GetCountryDataByCode(entry.code);
                    country.isLocal = entry.code == Account.Instance.CountryCode;
                    country.flag = entry.flagSprite;
                    return country;
                })
                .Where(country => country.IsValid)
                .OrderBy(country => country.countryCode != Nowhere)
                .ThenBy(country => country.name, StringComparer.CurrentCulture),
        ];

    public static CountryData GetCountryDataByCode(string code)
    {
        CountryCodes.LocalizationData? entry = CountryCodes.Instance.FindByCode(code);
        return new()
        {
            countryCode = code,
            flag = entry?.flagSprite,
            name =
                entry == null
                    ? ""
                    : (TextsManager.GetText(entry, TextsManager.CurrentLanguage) ?? "").ToUpperInvariant(),
        };
    }
}
