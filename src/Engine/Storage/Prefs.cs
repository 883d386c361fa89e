using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// A key-value store for this player, in one file. The whole file is written shortly after <see cref="Save"/> was
/// called, and when the game quits.
/// </summary>
/// <remarks>
/// The previous file stays as a backup, which is read if the file is damaged. See <see cref="KeepBackups"/>.
/// </remarks>
public static class Prefs
{
    /// <summary>The result of reading the file.</summary>
    public enum State
    {
        /// <summary>The file was read completely, or there was none yet.</summary>
        Sound,

        /// <summary>The file was damaged, and the backup was read instead.</summary>
        Restored,

        /// <summary>File and backup were damaged; only the valid lines were read.</summary>
        Damaged,

        /// <summary>The file exists but can't be opened. It is left unchanged: nothing is written.</summary>
        Locked,
    }

    /// <summary>
    /// Minimum milliseconds between two writes: waiting for the disk would cause visible stutter while a slider is
    /// dragged.
    /// </summary>
    private const long Pause = 1000;

    /// <summary>
    /// Milliseconds between two tries to replace the file, which Windows refuses while another program, such as a virus
    /// scanner, is reading it.
    /// </summary>
    private const long ShortPause = 100;

    /// <summary>Milliseconds without success until the player is warned.</summary>
    private const long Patience = 3000;

    private static readonly JsonSerializerOptions Pretty = new() { WriteIndented = true };

    /// <summary>Invalid UTF-8 means that the file is damaged, so it must not be replaced silently.</summary>
    private static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    private static Dictionary<string, JsonValue> _values = [];
    private static bool _isChanged;
    private static bool _isSaveWanted;

    /// <summary>The new file is complete, but hasn't replaced the old one yet.</summary>
    private static bool _isReady;
    private static bool _keepsBackups;
    private static long _nextWrite;

    /// <summary>When the player is to be warned; infinite unless the last try has failed.</summary>
    private static long _warning;

    private static string Place => Path.Combine(Files.Data, "keys.json");
    private static string Backup => Place + ".backup";
    private static string Next => Place + ".new";

    public static State Loaded { get; private set; }

    /// <summary>Writing is disabled, see <see cref="AppOptions.IsTrial"/>.</summary>
    public static bool IsTrial { get; private set; }

    /// <summary>False if writing has failed for a while, until it succeeds.</summary>
    public static bool CanSave => IsTrial || Loaded != State.Locked && Environment.TickCount64 < _warning;

    public static bool Has(string key) => _values.ContainsKey(key);

    public static int GetInt(string key, int or = 0) =>
        _values.TryGetValue(key, out JsonValue? v) && v.TryGetValue(out int number) ? number : or;

    public static float GetFloat(string key, float or = 0) =>
        _values.TryGetValue(key, out JsonValue? v) && v.GetValueKind() == JsonValueKind.Number
            ? ToFloat(v)
            : or;

    public static string GetString(string key, string or = "") =>
        _values.TryGetValue(key, out JsonValue? v) && v.TryGetValue(out string? text) ? text : or;

    public static void Set(string key, int value) => Put(key, JsonValue.Create(value));

    /// <summary>NaN and infinity are not stored.</summary>
    public static void Set(string key, float value)
    {
        if (float.IsFinite(value))
            Put(key, JsonValue.Create(value));
        else
            Log.Warning($"'{key}' can't be set to {value}");
    }

    public static void Set(string key, string value) => Put(key, JsonValue.Create(value));

    public static void Delete(string key) => _isChanged |= _values.Remove(key);

    public static void Clear()
    {
        _isChanged |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>
    /// Requests a write at the end of the frame, or a little later if the last one was recent. Several calls cause
    /// one write.
    /// </summary>
    public static void Save() => _isSaveWanted = true;

    /// <summary>
    /// To be called when all stored data has been read and is valid: from now on each write keeps the previous file
    /// as the backup. Until then the backup stays unchanged, because the file may contain damage that only its reader
    /// can detect.
    /// </summary>
    public static void KeepBackups() => _keepsBackups = true;

    /// <summary>Replaces values that proved to be damaged by those of the backup, and keeps a copy of the damaged file.</summary>
    /// <returns>False without a backup, or if it has been read already; the values then stay.</returns>
    public static bool Restore(params ReadOnlySpan<string> keys)
    {
        if (Loaded != State.Sound)
            return false;
        PutAside();
        _isChanged = _isSaveWanted = true;
        Loaded = State.Damaged;
        if (!TryRead(Backup, out Dictionary<string, JsonValue>? values))
            return false;
        foreach (string key in keys)
        {
            _values.Remove(key);
            if (values.TryGetValue(key, out JsonValue? value))
                _values[key] = value;
        }
        Loaded = State.Restored;
        return true;
    }

    internal static void Open(bool isTrial)
    {
        _values = [];
        IsTrial = isTrial;
        _isChanged = _isSaveWanted = _isReady = _keepsBackups = false;
        _nextWrite = 0;
        _warning = long.MaxValue;
        Loaded = State.Sound;
        // The last game has ended before the new file had replaced the old one. Windows does that in two steps, and between
        // them there is no old one.
        if (TryRead(Next, out _values))
        {
            _isReady = true;
            return;
        }
        if (!File.Exists(Place) && !File.Exists(Backup))
            return;
        try
        {
            _values = Read(Place);
        }
        catch (Exception e) when (IsDamage(e))
        {
            Log.Warning($"{Place} is damaged: {e.Message}");
            _isChanged = _isSaveWanted = true;
            if (TryRead(Backup, out _values))
                Loaded = State.Restored;
            else
            {
                Loaded = State.Damaged;
                _values = Salvage();
            }
            PutAside();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Place} can't be read and will not be changed: {e.Message}");
            Loaded = State.Locked;
            TryRead(Backup, out _values);
        }
    }

    /// <summary>Writes the file if that was requested.</summary>
    /// <param name="isLast">The game is quitting, so the write can't be delayed.</param>
    internal static void WriteIfDue(bool isLast)
    {
        if (IsTrial || Loaded == State.Locked || !_isSaveWanted && !_isReady)
            return;
        if (!isLast && Environment.TickCount64 < _nextWrite)
            return;
        try
        {
            if (isLast)
                Files.Retry(static () => Write(isLast: true));
            else
                Write(isLast: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            long now = Environment.TickCount64;
            if (_warning == long.MaxValue)
            {
                Log.Warning($"{Place} can't be written: {e.Message}");
                _warning = now + Patience;
            }
            // A full disk may have room later.
            _nextWrite = now + (_isReady && CanSave ? ShortPause : Pause);
        }
    }

    /// <summary>
    /// Writes a temporary file, flushes it to the disk and then replaces the old one, so that a crash or a power cut
    /// leaves one of them intact.
    /// </summary>
    private static void Write(bool isLast)
    {
        if (_isReady && !File.Exists(Next))
        {
            // Another program has deleted it.
            _isReady = false;
            _isChanged = _isSaveWanted = true;
        }
        // A new file that another program is reading isn't written again at first, because that program would start again,
        // too. If the old one can't be replaced for long, the new one must contain the latest progress in case the game is
        // killed.
        if (_isSaveWanted && (isLast || !_isReady || !CanSave))
        {
            if (_isChanged)
                WriteNext();
            _isSaveWanted = false;
        }
        if (!_isReady)
            return;
        if (_keepsBackups && File.Exists(Place))
            File.Replace(Next, Place, Backup, ignoreMetadataErrors: true);
        else
            File.Move(Next, Place, true);
        _isReady = false;
        _nextWrite = Environment.TickCount64 + Pause;
        _warning = long.MaxValue;
    }

    private static void WriteNext()
    {
        JsonObject whole = new();
        foreach ((string key, JsonValue value) in _values.OrderBy(v => v.Key, StringComparer.Ordinal))
            whole[key] = value.DeepClone();
        _isReady = false;
        // Written through, because on Linux .NET ignores a failed flush, for example to a full network disk. It takes as long
        // as flushing.
        using (FileStream file = File.Create(Next, bufferSize: 0, FileOptions.WriteThrough))
        {
            try
            {
                file.Write(Strict.GetBytes(whole.ToJsonString(Pretty)));
                if (!OperatingSystem.IsLinux())
                    file.Flush(flushToDisk: true);
            }
            catch (IOException)
            {
                // The next start would take it for complete if the system still has it in memory.
                file.SetLength(0);
                throw;
            }
        }
        _isChanged = false;
        _isReady = true;
    }

    private static bool IsDamage(Exception e) =>
        e is JsonException or ArgumentException or FileNotFoundException;

    private static bool TryRead(string file, out Dictionary<string, JsonValue> values)
    {
        try
        {
            values = Read(file);
            return true;
        }
        catch (Exception e) when (IsDamage(e) || e is IOException or UnauthorizedAccessException)
        {
            values = [];
            return false;
        }
    }

    private static Dictionary<string, JsonValue> Read(string file)
    {
        string json = "";
        Files.Retry(() => json = File.ReadAllText(file, Strict));
        return Parse(json);
    }

    private static Dictionary<string, JsonValue> Parse(string json)
    {
        if (JsonNode.Parse(json) is not JsonObject whole)
            throw new JsonException("not an object");
        Dictionary<string, JsonValue> values = [];
        foreach ((string key, JsonNode? value) in whole)
        {
            if (value is JsonValue single)
                values[key] = single;
        }
        return values;
    }

    /// <summary>Each key is on a line of its own, so a damaged line affects no other key.</summary>
    private static Dictionary<string, JsonValue> Salvage()
    {
        Dictionary<string, JsonValue> values = [];
        if (!File.Exists(Place))
            return values;
        foreach (string line in File.ReadLines(Place))
        {
            try
            {
                foreach ((string key, JsonValue value) in Parse("{" + line.Trim().TrimEnd(',') + "}"))
                    values[key] = value;
            }
            catch (Exception e) when (IsDamage(e))
            {
                // The first and last line, and damaged ones.
            }
        }
        return values;
    }

    private static void PutAside()
    {
        if (IsTrial || !File.Exists(Place))
            return;
        try
        {
            File.Move(Place, Place + ".damaged", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged {Place} can't be backed up: {e.Message}");
        }
    }

    private static float ToFloat(JsonValue v) =>
        float.Parse(v.ToJsonString(), NumberStyles.Float, CultureInfo.InvariantCulture);

    private static void Put(string key, JsonValue value)
    {
        if (_values.TryGetValue(key, out JsonValue? old) && JsonNode.DeepEquals(old, value))
            return;
        _values[key] = value;
        _isChanged = true;
    }
}
