using Game.Meta;

namespace Game;

/// <summary>Rules of clans: permissions, prices and request intervals.</summary>
public sealed partial class ClansConfig : ConfigSingleton<ClansConfig>, IChecked
{
    private const string CLAN_MISSIONS_COUNT = "CLAN_MISSIONS_COUNT";
    private const string CLAN_MISSIONS_TIME = "CLAN_MISSIONS_TIME";

    /// <summary>Permissions of a clan role.</summary>
    public struct ClanMemberPermissionSet
    {
        public ClanMember.Role role;

        /// <summary>Change the role of other members.</summary>
        public bool changeRole;
        public bool kick;
        public bool invite;
        public bool clanName;
        public bool clanTag;
        public bool clanIcon;
        public bool clanFlag;
        public bool clanMinRating;
        public bool clanEntryPolicy;
        public bool clanMessage;
        public bool clanCountry;

        /// <summary>Donate to raise the member limit.</summary>
        public bool clanMembersLimit;
    }

    public struct ClanEntryPolicyPermissionSet()
    {
        public ClanInfo.EntryPolicy entryPolicy;
        public ClanMemberPermissionSet[] permissionSets = [];
    }

    public struct ClanEntryPolicySet()
    {
        public ClanInfo.EntryPolicy entryPolicy;
        public string nameLocalizationKey = "";
        public string descriptionLocalizationKey = "";
    }

    /// <summary>A level of the member limit that is reached by donations.</summary>
    public struct MembersLimitLevel
    {
        public PriceType priceType;
        public int requiredPriceValue;

        /// <summary>Amount of a single donation.</summary>
        public int portionPriceValue;
    }

    /// <summary>Number and end time of the missions that the player was last notified about.</summary>
    public record struct ClanMissionsPref(int count, int time);

    public struct WakeUpPrice
    {
        public ItemRarity rarity;
        public int hardPrice;
    }

    // Maximum text lengths in characters.
    public int clanNameCharsLimit;
    public int clanTagCharsLimit;
    public int clanMessageCharsLimit;

    [Authored]
    private ClanEntryPolicyPermissionSet[] _entryPolicyPermissionSets = [];

    [Authored]
    private ClanEntryPolicySet[] _entryPolicySets = [];

    public int defaultMembersLimitValue;

    /// <summary>Number of members that each level adds to the limit.</summary>
    public int membersLimitIncrement;

    /// <summary>Indexed by the level reached; higher levels use the last entry.</summary>
    public MembersLimitLevel[] donationMembersLimitLevels = [];

    /// <summary>Prices in clan currency, indexed by the level to buy; higher levels use the last entry.</summary>
    public int[] shopMembersLimitLevelPrices = [];

    /// <summary>Represents a missing flag.</summary>
    public ClanFlagId emptyClanFlag;
    public ClanIconId[] freeClanIcons = [];
    public ClanFlagId[] freeClanFlags = [];

    /// <summary>Prices for ending a hero's rest after a mission.</summary>
    public WakeUpPrice[] wakeUpPrices = [];

    /// <summary>Number of messages requested on joining; 0 for no history.</summary>
    public int chatHistoryMessagesCount = 50;

    /// <summary>Reward multiplier for players with premium.</summary>
    public float clubPassClanMissionRewardMult = 2;

    // In seconds: intervals between requests for the clan and for its missions, and the time after which no more
    // requests are sent.
    public int clanUpdateInterval = 15;
    public int clanMissionsUpdateInterval = 30;
    public int clanMissionsUpdateTimeout = 600;

    /// <summary>No permissions if the role is not configured.</summary>
    public ClanMemberPermissionSet GetPermissionSet(ClanInfo.EntryPolicy entryPolicy, ClanMember.Role role)
    {
        foreach (ClanEntryPolicyPermissionSet policy in _entryPolicyPermissionSets)
            if (policy.entryPolicy == entryPolicy)
                foreach (ClanMemberPermissionSet set in policy.permissionSets)
                    if (set.role == role)
                        return set;
        return new() { role = role };
    }

    public ClanEntryPolicySet GetEntryPolicySet(ClanInfo.EntryPolicy entryPolicy)
    {
        foreach (ClanEntryPolicySet set in _entryPolicySets)
            if (set.entryPolicy == entryPolicy)
                return set;
        return new() { entryPolicy = entryPolicy };
    }

    public int GetWakeUpPrice(ItemRarity rarity) =>
        Array.Find(wakeUpPrices, price => price.rarity == rarity).hardPrice;

    public static ClanMissionsPref GetClanMissionsPrefs() =>
        Prefs.Has(CLAN_MISSIONS_COUNT) && Prefs.Has(CLAN_MISSIONS_TIME)
            ? new(Prefs.GetInt(CLAN_MISSIONS_COUNT), Prefs.GetInt(CLAN_MISSIONS_TIME))
            : default;

    public static void UpdateClanMissionsPrefs(int count, int time)
    {
        Prefs.Set(CLAN_MISSIONS_COUNT, count);
        Prefs.Set(CLAN_MISSIONS_TIME, time);
        Prefs.Save();
    }
}
