using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Small values kept for this player under keys, in one file that is written as a whole on <see cref="Save"/> and when
/// the game quits.
/// </summary>
public static class Prefs
{
    private static readonly JsonSerializerOptions Pretty = new() { WriteIndented = true };

    private static Dictionary<string, JsonValue> _values = [];
    private static bool _isChanged;

    private static string Place => Path.Combine(Files.Data, "keys.json");

    public static bool Has(string key) => _values.ContainsKey(key);

    public static int GetInt(string key, int or = 0) =>
        _values.TryGetValue(key, out var v) && v.TryGetValue(out int number) ? number : or;

    public static float GetFloat(string key, float or = 0) =>
        _values.TryGetValue(key, out var v) && v.GetValueKind() == JsonValueKind.Number ? ToFloat(v) : or;

    public static string GetString(string key, string or = "") =>
        _values.TryGetValue(key, out var v) && v.TryGetValue(out string? text) ? text : or;

    public static void Set(string key, int value) => Put(key, JsonValue.Create(value));

    /// <summary>A value that is no finite number is not kept.</summary>
    public static void Set(string key, float value)
    {
        if (float.IsFinite(value))
            Put(key, JsonValue.Create(value));
        else
            Log.Warning($"The key '{key}' can't hold {value}");
    }

    public static void Set(string key, string value) => Put(key, JsonValue.Create(value));

    public static void Delete(string key) => _isChanged |= _values.Remove(key);

    public static void Clear()
    {
        _isChanged |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>Writes beside the old file first, so that a crash leaves one of the two whole.</summary>
    public static void Save()
    {
        if (!_isChanged)
            return;
        try
        {
            var whole = new JsonObject();
            foreach (var (key, value) in _values.OrderBy(v => v.Key, StringComparer.Ordinal))
                whole[key] = value.DeepClone();
            var beside = Place + ".new";
            File.WriteAllText(beside, whole.ToJsonString(Pretty));
            File.Move(beside, Place, true);
            _isChanged = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }

    internal static void Open()
    {
        _values = [];
        _isChanged = false;
        if (!File.Exists(Place))
            return;
        var text = "";
        try
        {
            text = File.ReadAllText(Place);
            Take(text);
        }
        catch (Exception e)
            when (e is JsonException or IOException or UnauthorizedAccessException or ArgumentException)
        {
            KeepDamaged();
            var lost = Salvage(text);
            Log.Warning($"{Place} is damaged, {lost} lines of it are lost: {e.Message}");
        }
    }

    private static void Take(string json)
    {
        if (JsonNode.Parse(json) is not JsonObject whole)
            throw new JsonException("not an object");
        foreach (var (key, value) in whole)
        {
            if (value is JsonValue single)
                _values[key] = single;
        }
    }

    /// <summary>Each key has a line of its own, so one broken line takes no other key with it.</summary>
    private static int Salvage(string text)
    {
        var lost = 0;
        foreach (
            var line in text.Split(
                '\n',
                StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
            )
        )
        {
            if (line is "{" or "}")
                continue;
            try
            {
                Take("{" + line.TrimEnd(',') + "}");
            }
            catch (Exception e) when (e is JsonException or ArgumentException)
            {
                lost++;
            }
        }
        _isChanged = true;
        return lost;
    }

    private static void KeepDamaged()
    {
        try
        {
            File.Move(Place, Place + ".damaged", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }

    private static float ToFloat(JsonValue v) =>
        float.Parse(v.ToJsonString(), NumberStyles.Float, CultureInfo.InvariantCulture);

    private static void Put(string key, JsonValue value)
    {
        _values[key] = value;
        _isChanged = true;
    }
}
