namespace Game.UI;

// The countries that all older screens offer.
public sealed partial class ProfileScreen
{
    private const string Nowhere = "00";

    // Without globalization data strings are compared by code point: these letters would come after Z.
    private const string Accented = "ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜÝ",
        Plain = "AAAAAACEEEEIIIINOOOOOUUUUY";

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
                .ThenBy(country => GetSortKey(country.name), StringComparer.Ordinal),
        ];

    private static string GetSortKey(string name) =>
        string.Concat(
            name.Select(letter => Accented.IndexOf(letter) is >= 0 and var at ? Plain[at] : letter)
        );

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
