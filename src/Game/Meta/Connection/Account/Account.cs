namespace Game;

/// <summary>
/// The model of the local player's account. UI code reads it, subscribes to <see cref="OnChanged"/>, and changes it
/// only through its methods.
/// </summary>
public partial class Account
{
    protected Record stored = new();

    /// <summary>Version of the server's last record.</summary>
    private long _version = -1;

    private int _levelBasedOnExperience;
    private int _levelBasedOnExperienceRef = -1;
    private readonly Dictionary<string, Shop.SlotData> _shopSlotCache = [];
    private readonly Dictionary<ItemRarity, int> _chestsByRarity = [];
    protected bool _wasAvatarChanged;

    public string PlayerId
    {
        get => stored._playerId;
        internal set => stored._playerId = value;
    }
    public string Name => stored._name;

    /// <summary>State according to the server's last record.</summary>
    public bool HasPremium => stored._hasPremium;

    /// <summary>Compares the expiration time with the clock, without waiting for the server.</summary>
    public bool HasPremiumLocal => stored._premiumExpirationTicks > Clock.Utc.UtcDateTime.Ticks;

    public int Rating => stored._rating;
    public int Keys => stored._keys;
    public int Experience => stored._experience;
    public AvatarId AvatarCurrent => stored._avatar;
    public string InstallTime => stored._installTime;
    public int AccountAgeDays => stored._accountAgeDays;
    public int RealPurchasesCount => stored._realPurchasesCount;
    public int NameChanges => stored._nameChanges;

    public string CountryCode
    {
        get => stored._countryCode;
        set
        {
            stored._countryCode = value;
            OnChanged?.Invoke();
        }
    }

    public long SoftCurrency => stored._softCurrency;
    public long HardCurrency => stored._hardCurrency;
    public long EventCurrency => stored._eventCurrency;
    public long WeaponUpgradePoints => stored._weaponUpgradePoints;
    public long SoftCurrencySpent => stored._softCurrencySpent;
    public long HardCurrencySpent => stored._hardCurrencySpent;
    public long EventCurrencySpent => stored._eventCurrencySpent;
    public long TotalSoftCurrency => stored._totalSoftCurrency;
    public long TotalHardCurrency => stored._totalHardCurrency;
    public long TotalEventCurrency => stored._totalEventCurrency;

    public int RoundsCount => stored._roundsCount;
    public int MatchesCount => stored._matchesCount;
    public int WinsCount => stored._winsCount;
    public int LosesCount => stored._losesCount;
    public int TotalKills => stored._totalKills;
    public int PrimaryWeaponKills => stored._primaryWeaponKills;
    public int SecondaryWeaponKills => stored._secondaryWeaponKills;
    public int ExplosiveKills => stored._explosiveKills;
    public int PhysicsKills => stored._physicsKills;
    public int MeleeKills => stored._meleeKills;
    public int VehicleKills => stored._vehicleKills;
    public int Assists => stored._assists;
    public int MoneySpent => stored._moneySpent;
    public int MoneySpentDynamic => stored._moneySpentDynamic;

    public int ClaimedPeriodicRewards => stored._claimedPeriodicRewards;
    public int ClaimedDailyRewards => stored._claimedDailyRewards;
    public int ClaimedDailyMarathonRewards => stored._claimedDailyMarathonRewards;
    public int ClaimedFirstDailyRewards => stored._claimedFirstDailyRewards;
    public int ClaimedEventRewards => stored._claimedEventRewards;
    public int ClaimedVideoRewards => stored._claimedVideoRewards;
    public bool CanShowSystemRateUs => stored._rateUsEnabled;
    public bool CanShowCustomRateUs => stored._customRateUsEnabled;

    /// <summary>Levels whose reward was claimed.</summary>
    public ushort[] ClaimedLevelupRewards => stored._claimedLevelupRewards;
    public int VictoryChestsAvailable => stored._victoryChests;
    public int VictoryPointsAvailable => stored._victoryPoints;
    public int VictoryPointsRequiredForChest => FreeRewardsConfig.Instance.numVictoryPointsForChest;
    public IReadOnlyDictionary<ItemRarity, int> ChestsByRarity => _chestsByRarity;

    public List<Shop.SlotData> ShopSlots => stored._shopSlots;
    public List<ShopOfferOverride> ShopOfferOverrides => stored._shopOfferOverrides;
    public List<ShopOfferNotificationsInfo> ShopOfferNotifications => stored._shopOfferNotifications;
    public int VideoAdBonusProgress => stored._videoAdBonusProgress;
    public bool CanClaimVideoAdBonus => stored._canClaimVideoAdBonus;
    public int ShopNotificationsUpdateCounter => stored._shopNotificationsUpdateCounter;
    public int DisplayOfferUpdateCounter => stored._displayOfferUpdateCounter;
    public int DailyOfferUpdateCounter => stored._dailyOfferUpdateCounter;
    public int ShownInstantAdsCounter => stored._shownInstantAdsCounter;

    public bool HasNewsToRead => stored._hasNewsToRead;
    public bool IsTutorialScenePassed => stored._isTutorialScenePassed;
    public bool IsMetaTutorialFinished => stored._isMetaTutorialFinished;
    public bool RouletteRewardAvailable { get; set; }
    public bool InstantRewardAvailable { get; set; }

    public int WinStreak
    {
        get => stored._winStreak;
        set => stored._winStreak = value;
    }

    public List<Hero> Heroes => stored._heroes;
    public List<EmojiItem> AvailableEmoji => _emojiItems;

    /// <summary>Defaults to the emojis that every player owns.</summary>
    public List<EmojiId> SelectedEmoji =>
        _selectedEmoji.Count > 0
            ? _selectedEmoji
            : _selectedEmoji = [
                .. EmojiConfig
                    .Instance.groups.SelectMany(group => group.emoji)
                    .Where(emoji => emoji.giveAtStart)
                    .Select(emoji => emoji.id),
            ];

    public List<Preset> Presets => stored._presets;
    public int ActivePreset => stored._activePreset;
    public List<EquipItem> EquipItems => stored._equipItems;

    public int AccountLevel
    {
        get
        {
            if (Experience != _levelBasedOnExperienceRef)
            {
                _levelBasedOnExperienceRef = Experience;
                _levelBasedOnExperience = PlayerProgressionConfig.Instance.GetLevel(Experience);
            }
            return _levelBasedOnExperience;
        }
    }

    public bool IsMaximumAccountLevel() => AccountLevel >= PlayerProgressionConfig.Instance.MaxPlayerLevel;

    /// <summary>With the clan's tag in front, if the player has a clan.</summary>
    public string FormattedName =>
        Clan.IsEmpty || Clan.ClanInfo is not { } clan
            ? ClansConfig.FixString(Name)
            : ClansConfig.FormatName(Name, clan.tag, clan.tagColor);

    /// <summary>If a key exists twice, the later slot is returned.</summary>
    public Shop.SlotData? GetShopSlotData(string slotId)
    {
        if (_shopSlotCache.Count == 0)
            foreach (Shop.SlotData slot in stored._shopSlots)
                _shopSlotCache[slot.SlotKey] = slot;
        return _shopSlotCache.GetValueOrDefault(slotId);
    }

    public void DebugAddLocalMatchCount() => stored._matchesCount++;
}
