namespace Game;

/// <summary>Table of all localized texts, by the hash of their keys.</summary>
public sealed partial class Localization : ConfigSingleton<Localization>
{
    /// <summary>Text files, one per language; merged into <see cref="data"/> when the table is loaded.</summary>
    public TextFile[] files = [];

    public LocalizationData[] data = [];

    private Dictionary<int, LocalizationData>? _data;

    protected override void OnLoaded()
    {
        foreach (TextFile file in files)
        foreach ((string key, string text) in file.texts)
        {
            int hash = GetKeyHash(key);
            (FindByHash(hash) ?? Add(hash)).AssignLocalization(
                file.language == TextsManager.Language.Turkish ? KeepDots(text) : text,
                file.language
            );
        }
        data = [.. Entries.Values];
    }

    /// <summary>
    /// In Turkish the capital of "i" is "İ". A combining dot is invisible on the small letter and stays with the capital,
    /// also where English texts stand beside it.
    /// </summary>
    private static string KeepDots(string text) => text.Replace("i", "i\u0307");

    /// <summary>Localization patches use the same hashes.</summary>
    public static int GetKeyHash(string key)
    {
        int hash = 0;
        foreach (char c in key)
            hash = unchecked(hash * 31 + c);
        return hash;
    }

    public LocalizationData? FindByKey(string? key) => key == null ? null : FindByHash(GetKeyHash(key));

    public LocalizationData? FindByHash(int hash) => Entries.GetValueOrDefault(hash);

    /// <summary>Adds an entry without texts.</summary>
    public LocalizationData Add(int hash) => Entries[hash] = new LocalizationData { keyHash = hash };

    internal Dictionary<int, LocalizationData> Entries
    {
        get
        {
            if (_data != null)
                return _data;
            _data = [];
            foreach (LocalizationData entry in data)
                _data[entry.keyHash] = entry;
            return _data;
        }
    }
}
