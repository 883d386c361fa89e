namespace Game;

/// <summary>Countries with their localized names and flags.</summary>
public sealed class CountryCodes : ConfigSingleton<CountryCodes>
{
    public sealed class LocalizationData : Localization.AbstractLocalizationData
    {
        /// <summary>ISO 3166 code of two letters.</summary>
        public string code = "";
        public Sprite? flagSprite;
        public CountryCodeId id;
        public ItemRarity rarity;
        public bool GiveAtStart;
    }

    /// <summary>Code for "no country".</summary>
    public const string Neutral = "00";

    public List<Sprite> flags = [];
    public LocalizationData[] data = [];

    private Dictionary<string, LocalizationData>? _data;

    /// <summary>
    /// Replaces the whole table, for tools that maintain the catalogue, and adds the neutral country.
    /// </summary>
    public void SetData(Dictionary<string, LocalizationData> countries)
    {
        LocalizationData neutral = new() { code = Neutral };
        for (
            TextsManager.Language language = TextsManager.Language.English;
            language < TextsManager.Language.Count;
            language++
        )
            neutral.AssignLocalization(TextsManager.GetText("profile_00_country", language), language);
        countries[neutral.code] = neutral;
        _data = countries;
        data = [.. countries.Values.OrderBy(country => country.code, StringComparer.Ordinal)];
        AssignFlags();
    }

    /// <summary>
    /// Assigns each country the flag whose asset name ends with its code. Countries without a flag are removed.
    /// </summary>
    public void AssignFlags()
    {
        foreach (LocalizationData country in data)
        {
            country.flagSprite = flags.Find(flag =>
                flag.AssetName.EndsWith(country.code, StringComparison.OrdinalIgnoreCase)
            );
            if (country.flagSprite != null)
                continue;
            Logger.LogWarningFormat("Can't find flag with {0} code for {1}", country.code, country.english);
            Logger.LogFormat(
                "Country ({0}) {1} don't have flag. Remove country from data.",
                country.code,
                country.english
            );
        }
        data = Array.FindAll(data, country => country.flagSprite != null);
    }

    public void SetGiveAtStartForAll() => Array.ForEach(data, country => country.GiveAtStart = true);

    public void SetRarity() => Array.ForEach(data, country => country.rarity = ItemRarity.Uncommon);

    /// <summary>Null if the country has no flag.</summary>
    public LocalizationData? FindByCode(string? code)
    {
        if (string.IsNullOrEmpty(code))
            return null;
        if (_data?.Count != data.Length)
        {
            _data = [];
            foreach (LocalizationData country in data)
                _data[country.code] = country;
        }
        return _data.GetValueOrDefault(code) is { } found && found.flagSprite.Exists() ? found : null;
    }
}
