using Game.Meta;

namespace Game;

/// <summary>The rules of clans: who may do what, what it costs, and how often the server is asked.</summary>
public sealed partial class ClansConfig : ConfigSingleton<ClansConfig>, IChecked
{
    private const string CLAN_MISSIONS_COUNT = "CLAN_MISSIONS_COUNT";
    private const string CLAN_MISSIONS_TIME = "CLAN_MISSIONS_TIME";

    /// <summary>What a member may do, or change.</summary>
    public struct ClanMemberPermissionSet
    {
        public ClanMember.Role role;

        /// <summary>Of others.</summary>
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

        /// <summary>Give for more places.</summary>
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

    /// <summary>More places for members, for what they give together.</summary>
    public struct MembersLimitLevel
    {
        public PriceType priceType;
        public int requiredPriceValue;

        /// <summary>Given at a time.</summary>
        public int portionPriceValue;
    }

    /// <summary>How many missions the player was last told of, and when they end.</summary>
    public record struct ClanMissionsPref(int count, int time);

    public struct WakeUpPrice
    {
        public ItemRarity rarity;
        public int hardPrice;
    }

    // The longest texts, in characters.
    public int clanNameCharsLimit;
    public int clanTagCharsLimit;
    public int clanMessageCharsLimit;

    [Authored]
    private ClanEntryPolicyPermissionSet[] _entryPolicyPermissionSets = [];

    [Authored]
    private ClanEntryPolicySet[] _entryPolicySets = [];

    public int defaultMembersLimitValue;

    /// <summary>The places that a level adds.</summary>
    public int membersLimitIncrement;

    /// <summary>By the level reached; the last one goes on.</summary>
    public MembersLimitLevel[] donationMembersLimitLevels = [];

    /// <summary>In clan currency, by the level bought; the last one goes on.</summary>
    public int[] shopMembersLimitLevelPrices = [];

    /// <summary>Stands for none.</summary>
    public ClanFlagId emptyClanFlag;
    public ClanIconId[] freeClanIcons = [];
    public ClanFlagId[] freeClanFlags = [];

    /// <summary>For a hero that rests after a mission.</summary>
    public WakeUpPrice[] wakeUpPrices = [];

    /// <summary>Asked for at once; 0 for no history.</summary>
    public int chatHistoryMessagesCount = 50;

    /// <summary>For those with premium.</summary>
    public float clubPassClanMissionRewardMult = 2;

    // Seconds between two questions about the clan and about its missions, and after which nobody asks any more.
    public int clanUpdateInterval = 15;
    public int clanMissionsUpdateInterval = 30;
    public int clanMissionsUpdateTimeout = 600;

    /// <summary>Nothing for a role that the rules don't name.</summary>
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
