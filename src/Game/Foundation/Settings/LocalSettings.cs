using System.Text.Json;

namespace Game;

/// <summary>The settings of this device. The first access also initializes audio, graphics and texts.</summary>
public sealed partial class LocalSettings
{
    public enum VehicleMode
    {
        Default,
        OneStick,
        TwoStick,
    }

    public const float DEFAULT_SENSITIVITY = 1;
    public const float SENSITIVITY_MIN = 0.1f;
    public const float SENSITIVITY_MAX = 3;

    private const string PREF_KEY = "LocalSettings0.994";
    private const string PREF_TUTORIAL_PASSED = "pref_tutorial_passed";
    private const string PREF_LAST_SHOWN_CHANGELOG = "pref_last_shown_changelog";

    private static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new VectorConverter2(), new VectorConverter3() },
    };

    private static LocalSettings? _instance;

    private readonly Record _record;

    static LocalSettings() =>
        App.Resetting += () =>
        {
            _instance = null;
            OnChanged = null;
        };

    private LocalSettings(Record record) => _record = record;

    public static event Action? OnChanged;

    public static LocalSettings Instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            // The code below accesses Instance again.
            _instance = new LocalSettings(Load() ?? new Record());
            if (!Prefs.Has(PREF_KEY))
                _instance.Save();
            if (!LaunchParams.Server)
                AudioManager.Instance.Init();
            GraphicsQualityManager.Instance.UpdateQuality();
            TextsManager.Init();
            return _instance;
        }
    }

    public void Save()
    {
        Prefs.Set(PREF_KEY, JsonSerializer.Serialize(_record, Json));
        Prefs.Save();
    }

    public void Update()
    {
        Save();
        OnChanged?.Invoke();
    }

    /// <summary>The next access starts with the default settings.</summary>
    public static void Reset()
    {
        Prefs.Delete(PREF_KEY);
        _instance = null;
    }

    private static Record? Load()
    {
        if (!Prefs.Has(PREF_KEY))
            return null;
        try
        {
            Record record = JsonSerializer.Deserialize<Record>(Prefs.GetString(PREF_KEY), Json)
                ?? throw new JsonException("The record is null");
            // The record may come from a version with more languages. Without a language, the system's is used.
            if (record._language is < TextsManager.Language.None or >= TextsManager.Language.Count)
                record._language = TextsManager.Language.None;
            record._sensitivity = Math.Clamp(record._sensitivity, SENSITIVITY_MIN, SENSITIVITY_MAX);
            return record;
        }
        catch (JsonException e)
        {
            Logger.LogError($"The stored settings are damaged, using the defaults: {e.Message}");
            Prefs.Delete(PREF_KEY);
            return null;
        }
    }

    private void Store<T>(ref T field, T value)
    {
        field = value;
        Update();
    }
}
