/*
 * Keeps the account between sessions as JSON in Prefs and provides the single instance. The first
 * access to Instance creates the account, loads the record with a backup as second try, then
 * either adds free items or fills a new account, and saves a new one at once. Later changes go
 * through Update, which saves and then notifies listeners. Reading tolerates edited or damaged
 * text: nulls are removed, times are bounded, and a failure is reported as a return value. Two
 * converters keep ids and missing objects in the shape the format expects.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game;

// Storage of the account between sessions.
public partial class Account
{
    /// <summary>
    /// The record and its parts consist of public fields, which System.Text.Json skips unless
    /// IncludeFields is set. Read-only properties are left out because they could not be read back.
    /// </summary>
    protected static readonly JsonSerializerOptions _json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new IdAsObject() },
    };

    /// <summary>The serialized account. Names and order of the fields are part of the format.</summary>
    protected sealed class Record
    {
        /// <summary>
        /// UTC ticks, like the other fields whose names end in Ticks. As a long it is also subject
        /// to the clamping in Bound.
        /// </summary>
        public long _premiumExpirationTicks;
        public string _playerId = "";
        public string _name = "";
        public bool _hasPremium;
        /// <summary>
        /// Bound treats amounts like times because it goes by type: a stored −5 is loaded as 0.
        /// </summary>
        public long _softCurrency;
        public long _hardCurrency;
        public long _eventCurrency;
        public long _weaponUpgradePoints;
        public int _experience;
        public bool _rateUsEnabled;
        public bool _customRateUsEnabled;
        public ushort[] _claimedLevelupRewards = [];
        public int _victoryChests;
        public int _victoryPoints;
        public List<Shop.SlotData> _shopSlots = [];
        public List<ShopOfferOverride> _shopOfferOverrides = [];
        public List<ShopOfferNotificationsInfo> _shopOfferNotifications = [];
        public int _videoAdBonusProgress;
        public bool _canClaimVideoAdBonus;
        public long _nextShopNotificationsUpdateTicks;
        public int _shopNotificationsUpdateCounter;
        public long _nextDisplayOfferUpdateTicks;
        public int _displayOfferUpdateCounter;
        public long _nextDailyOfferUpdateTicks;
        public int _dailyOfferUpdateCounter;
        public long _serverUtcDateTimeSavedAt;
        /// <summary>
        /// Seconds, not ticks, and therefore limited further by Bound to the range of uint.
        /// </summary>
        public long _serverUtcTimeStampSeconds;
        public int _rating;
        public bool _hasNewsToRead;
        public bool _isTutorialScenePassed;
        public bool _isMetaTutorialFinished;
        public long _nextPeriodicRewardTimeTicks;
        public long _nextDailyRewardTimeTicks;
        public long _nextDailyMarathonRewardTimeTicks;
        public long _nextEventRewardTimeTicks;
        public long _nextKeysResetTimeTicks;
        public int _keys;
        public string _countryCode = "00";
        public AvatarId _avatar;
        public string[] _manualPriorityRegions = [];
        public int _roundsCount;
        public int _matchesCount;
        public int _winsCount;
        public int _losesCount;
        public int _totalKills;
        public int _primaryWeaponKills;
        public int _secondaryWeaponKills;
        public int _explosiveKills;
        public int _physicsKills;
        public int _meleeKills;
        public int _vehicleKills;
        public int _assists;
        public int _moneySpent;
        public int _moneySpentDynamic;
        public long _softCurrencySpent;
        public long _hardCurrencySpent;
        public long _eventCurrencySpent;
        public long _totalSoftCurrency;
        public long _totalHardCurrency;
        public long _totalEventCurrency;
        /// <summary>
        /// Kept as text. If it is empty or unreadable, ToRecord sends the current time instead.
        /// </summary>
        public string _installTime = "";
        public int _accountAgeDays;
        public int _realPurchasesCount;
        public int _claimedPeriodicRewards;
        public int _claimedDailyRewards;
        public int _claimedDailyMarathonRewards;
        public int _claimedFirstDailyRewards;
        public int _claimedEventRewards;
        public int _claimedVideoRewards;
        public int _nameChanges;
        public long _leagueSeasonEndTime;
        public long _leagueSeasonStartTime;
        public List<WeaponStats> _weaponStats = [];
        public List<Weapon> _weapons = [];
        public List<WeaponSkin> _weaponSkins = [];
        public List<Ability> _abilities = [];
        public List<Hero> _heroes = [];
        public List<HeroSkin> _heroSkins = [];
        public int _activePreset;
        public List<Preset> _presets = [];
        public List<Avatar> _avatars = [];
        public List<Flag> _flags = [];
        public List<Kit> _kits = [];
        public List<Patch> _patches = [];
        public List<Quest> _quests = [];
        public List<Medal> _medals = [];

        /// <summary>
        /// An empty slot is null in memory but must not be null in the text, so the converter
        /// writes a default medal.
        /// </summary>
        [JsonConverter(typeof(AbsentAsDefaults<Medal>))]
        public Medal? _medalDemoSlot1;

        [JsonConverter(typeof(AbsentAsDefaults<Medal>))]
        public Medal? _medalDemoSlot2;

        [JsonConverter(typeof(AbsentAsDefaults<Medal>))]
        public Medal? _medalDemoSlot3;
        public List<EquipItem> _equipItems = [];
        public List<QuestGroup> _questGroups = [];
        public List<int> _completedQuests = [];
        public long _lastClaimInstantAdsRewardTicks;
        public int _shownInstantAdsCounter;
        public int _winStreak;
    }

    /// <summary>
    /// Null before the first access and again after App.Resetting.
    /// </summary>
    private static Account? _instance;

    /// <summary>True if there was a stored record.</summary>
    private bool _isKnown;

    /// <summary>
    /// Static, so subscriptions belong to no particular account object. They are dropped on a
    /// reset, and listeners then have to subscribe again.
    /// </summary>
    public static event Action? OnChanged;
    public static event Action? OnPlayerIdChanged;

    /// <summary>
    /// Runs once per process and registers the reset. The handler does not save, so changes that
    /// were not saved before a reset are lost.
    /// </summary>
    static Account() =>
        App.Resetting += () =>
        {
            _instance = null;
            OnChanged = OnPlayerIdChanged = null;
        };

    /// <summary>
    /// Loaded or created on first access. Assigned before its initialization, because that accesses the instance again.
    /// </summary>
    public static Account Instance
    {
        // The steps depend on each other: loading decides _isKnown, which selects between
        // GiveFreeItems and Fill, and Begin runs only after the content is complete. Code called
        // from these steps that reads Instance gets the partly initialized account.
        get
        {
            if (_instance != null)
                return _instance;
            // The mode is read only here, so switching between offline and online takes effect
            // after a reset.
            _instance = LaunchParams.Offline ? new OfflineAccount() : new Account();
            _instance.Load();
            _instance.InitCaches();
            // A known account only receives free items; running Fill on it is avoided because that
            // is meant for an account without a record.
            if (_instance._isKnown)
                _instance.GiveFreeItems();
            else
                _instance.Fill();
            _instance.MarkUselessWeapons();
            _instance.Begin();
            // Stores a new account immediately, so that the next start finds a record. A known one
            // is not written again here.
            if (!_instance._isKnown)
                _instance.Save();
            // Comes last, after a damaged record may have been replaced and a new one saved.
            Prefs.KeepBackups();
            return _instance;
        }
    }

    /// <summary>
    /// Lets callers test for an account without triggering the load. It is already true while the
    /// getter is still initializing.
    /// </summary>
    public static bool IsInstanceCreated => _instance != null;

    /// <summary>Offline and online accounts are stored separately.</summary>
    public static string PREF_KEY => (LaunchParams.Offline ? "Offline" : "") + "Account0.994";

    /// <summary>
    /// Store puts the text into Prefs, and only then is Prefs itself saved. In the other order the
    /// latest state would be missing from that save.
    /// </summary>
    public void Save()
    {
        Store();
        Prefs.Save();
    }

    /// <summary>
    /// Overridable separately from Save, so a derived account can store more or elsewhere and still
    /// share the final Prefs.Save.
    /// </summary>
    protected virtual void Store() => Prefs.Set(PREF_KEY, JsonSerializer.Serialize(stored, _json));

    /// <summary>Reads the record written by <see cref="Store"/>.</summary>
    /// <returns>False if the record is damaged. As much as possible has been read.</returns>
    protected virtual bool Restore()
    {
        Record? record = null;
        // If nothing is stored, this is true and the record stays null: the result is whole, but
        // _isKnown remains false and a new account is filled.
        bool isWhole = TryRead(PREF_KEY, ref record);
        if (record == null)
            return isWhole;
        // Done before the record is assigned, so the account never works with times out of range.
        Bound(record);
        stored = record;
        _isKnown = true;
        return isWhole;
    }

    /// <summary>Called after the account was loaded or created.</summary>
    protected virtual void Begin() { }

    /// <summary>Saves the account and raises <see cref="OnChanged"/>.</summary>
    public void Update()
    {
        // Saving comes first, so an exception in a listener cannot prevent it.
        Save();
        OnChanged?.Invoke();
    }

    /// <summary>
    /// Raises the event without saving, unlike Update; the same holds for the next two methods.
    /// </summary>
    public static void ForceOnChangedFromOfferView() => OnChanged?.Invoke();

    public static void ForceOnChangedFromEquipNow() => OnChanged?.Invoke();

    public static void ForceOnChangedFromClan() => OnChanged?.Invoke();

    private void Load()
    {
        // The backup is tried only if the first Restore fails, and the second Restore then reads
        // what Prefs has put back. If there is no usable backup, the result stays false and the
        // warning check learns of it.
        bool isWhole = Restore() || Prefs.Restore(PREF_KEY, OfflineAccount.ServerKey) && Restore();
        StorageWarning.Check(isWhole, _isKnown);
    }

    /// <param name="record">Not changed if nothing is stored or the record is damaged.</param>
    private protected static bool TryRead<T>(string key, ref T? record)
        where T : class
    {
        // A missing key is not an error, so a first start does not look like damage.
        if (!Prefs.Has(key))
            return true;
        // ArgumentException is caught as well, since JsonObject throws it for duplicate property
        // names. Other exceptions pass through to the caller.
        try
        {
            // The text search is only a quick filter; a name containing these letters merely costs
            // an extra parse. If the whole document is null, the text becomes empty, Deserialize
            // throws, and the record counts as damaged.
            string text = Prefs.GetString(key);
            // The game never writes null, but a player may have edited the file.
            if (text.Contains("null"))
                text = WithoutNulls(JsonNode.Parse(text))?.ToJsonString() ?? "";
            // Assigned only after the whole text was read, so a failure leaves the caller's value
            // as it was.
            record = JsonSerializer.Deserialize<T>(text, _json);
            return true;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            Logger.LogWarning($"Can't read the stored record {key}: {e.Message}");
            return false;
        }
    }

    /// <summary>Removes null properties, which then get their default value, and null list elements.</summary>
    private static JsonNode? WithoutNulls(JsonNode? node)
    {
        // Works from the inside out on a copy made by ToArray, because removing while enumerating
        // would throw. For example, {"a":null,"b":[1,null]} becomes {"b":[1]}.
        if (node is JsonObject record)
            foreach ((string key, JsonNode? value) in record.ToArray())
                if (WithoutNulls(value) == null)
                    record.Remove(key);
        if (node is JsonArray list)
            list.RemoveAll(item => WithoutNulls(item) == null);
        // Null only if the node itself was null, which is how the calling level knows what to
        // remove.
        return node;
    }

    /// <summary>
    /// Clamps times to the valid date range; others would throw when they are displayed. All other values are far below
    /// the limit.
    /// </summary>
    private static void Bound(Record record)
    {
        // Goes through the fields by reflection, so a new long field is bounded without further
        // code. Only values that are out of range are written back.
        foreach (FieldInfo field in typeof(Record).GetFields())
            if (
                field.GetValue(record) is long value
                && value != Math.Clamp(value, 0, DateTime.MaxValue.Ticks)
            )
                field.SetValue(record, Math.Clamp(value, 0, DateTime.MaxValue.Ticks));
        // The loop has already raised negative values to 0, so only the upper limit is left to
        // apply.
        record._serverUtcTimeStampSeconds = Math.Min(record._serverUtcTimeStampSeconds, uint.MaxValue);
    }

    /// <summary>Only in this record, ids are serialized as objects.</summary>
    private sealed class IdAsObject : JsonConverterFactory
    {
        /// <summary>
        /// Limited to value types that implement IId; everything else keeps the default handling.
        /// </summary>
        public override bool CanConvert(Type type) => type.IsValueType && type.IsAssignableTo(typeof(IId));

        /// <summary>
        /// The id type is known only at run time, so the generic converter has to be built by
        /// reflection.
        /// </summary>
        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

        private sealed class Converter<T> : JsonConverter<T>
            where T : IId, new()
        {
            public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
            {
                using JsonDocument found = JsonDocument.ParseValue(ref reader);
                // Accepts {"value":7} and returns id 7. A bare 7 or {"value":7.5} ends in a
                // JsonException, which TryRead turns into a damaged record.
                return
                    found.RootElement.ValueKind == JsonValueKind.Object
                    && found.RootElement.TryGetProperty("value", out JsonElement value)
                    && value.TryGetInt32(out int id)
                    ? new() { value = id }
                    : throw new JsonException($"{found.RootElement} is not a valid {type.Name}");
            }

            public override void Write(Utf8JsonWriter writer, T id, JsonSerializerOptions options)
            {
                // Must match what Read accepts, including the property name.
                writer.WriteStartObject();
                writer.WriteNumber("value", id.value);
                writer.WriteEndObject();
            }
        }
    }

    /// <summary>Serializes null as a record with default values, because the format has no null.</summary>
    private sealed class AbsentAsDefaults<T> : JsonConverter<T>
        where T : class, new()
    {
        /// <summary>
        /// Without this, the serializer would write null itself and not call Write.
        /// </summary>
        public override bool HandleNull => true;

        /// <summary>
        /// A null in the text also becomes an object with default values.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<T>(ref reader, options) ?? new();

        /// <summary>
        /// The converter is attached to single fields and is not part of the options, so this inner
        /// call uses the normal handling of T and does not recurse.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value ?? new(), options);
    }
}
