using System.Globalization;
using System.Text.Json.Serialization;
using Game;

namespace Shop;

/// <summary>
/// Persistent state of a shop slot, serialized as text with names and values: <c>state=active|offerIndex=2</c>. Names
/// and values must not contain <c>=</c>, <c>|</c> or <c>;</c>.
/// </summary>
public sealed class SlotData : IJsonOnDeserialized
{
    private readonly OrderedDictionary<string, string> data = [];

    public string slotKey = "";

    /// <summary>The text from which it was last parsed.</summary>
    public string loadedData = "";

    public SlotData() { }

    public SlotData(string key) => slotKey = key;

    [JsonIgnore]
    public string SlotKey => slotKey;

    public void SetData(string key, string text)
    {
        (slotKey, loadedData) = (key, text);
        data.Clear();
        foreach (string piece in text.Split('|'))
            if (piece.Split('=') is [var name, var value])
                data[name] = value;
    }

    void IJsonOnDeserialized.OnDeserialized() => SetData(slotKey ?? "", loadedData ?? "");

    public void Load(string key) => SetData(key, Prefs.GetString(key));

    public void LoadFromStoredKeys(string key) => Load(key);

    public string GetDataForOnlineSaving() =>
        string.Join('|', data.Select(pair => $"{pair.Key}={pair.Value}")).TrimEnd('|');

    public void SaveChangesToStoredKeys()
    {
        Prefs.Set(slotKey, GetDataForOnlineSaving());
        Prefs.Save();
    }

    /// <summary>Marks the data as changed. It is sent when the shop saves.</summary>
    public void SaveChanges() => ShopManager.OnShopSlotDataChanged(slotKey, this);

    public void ClearData()
    {
        data.Clear();
        loadedData = "";
    }

    public IReadOnlyDictionary<string, string> GetDataForDebug() => data;

    public string GetString(string key, string or = "") => data.GetValueOrDefault(key, or);

    public void SetString(string key, string value) => data[key] = value;

    public int GetInt(string key, int or = 0) =>
        int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : or;

    public void SetInt(string key, int value) => data[key] = value.ToString(CultureInfo.InvariantCulture);

    public long GetLong(string key, long or = 0) =>
        long.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out long value)
            ? value
            : or;

    public void SetLong(string key, long value) => data[key] = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Ignores entries that are not numbers.</summary>
    public List<int> GetListOfInts(string key)
    {
        List<int> values = [];
        foreach (string part in GetString(key).Split(';'))
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value))
                values.Add(value);
        return values;
    }

    public void SetListOfInts(string key, IEnumerable<int> values) =>
        data[key] = string.Join(';', values.Select(value => value.ToString(CultureInfo.InvariantCulture)));
}
