namespace Game;

/// <summary>Countries with their names and flags.</summary>
public sealed class CountryCodes : ConfigSingleton<CountryCodes>
{
    public sealed class LocalizationData : Localization.AbstractLocalizationData
    {
        /// <summary>Two letters.</summary>
        public string code = "";
        public Sprite? flagSprite;
        public CountryCodeId id;
        public ItemRarity rarity;
        public bool GiveAtStart;
    }

    public List<Sprite> flags = [];
    public LocalizationData[] data = [];

    private Dictionary<string, LocalizationData>? _data;

    /// <summary>Null for a country without a flag.</summary>
    public LocalizationData? FindByCode(string? code)
    {
        if (string.IsNullOrEmpty(code))
            return null;
        if (_data?.Count != data.Length)
        {
            _data = [];
            foreach (var country in data)
                _data[country.code] = country;
        }
        return _data.GetValueOrDefault(code) is { } found && found.flagSprite.Exists() ? found : null;
    }
}
