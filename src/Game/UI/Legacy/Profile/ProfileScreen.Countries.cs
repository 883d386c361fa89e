namespace Game.UI;

// The list of countries that all legacy screens use.
public sealed partial class ProfileScreen
{
    private const string Nowhere = "00";

    // In invariant globalization mode strings are compared by code point, which sorts accented letters after Z.
    private const string Accented = "ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜÝ",
        Plain = "AAAAAACEEEEIIIINOOOOOUUUUY";

    /// <summary>Sorted by name, with the neutral entry first.</summary>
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
