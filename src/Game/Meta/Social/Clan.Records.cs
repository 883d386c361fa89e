using Game.Meta;

namespace Game;

// Conversion of the server's clan records.
public static partial class Clan
{
    /// <summary>
    /// Two sets of missions with the same size are considered equal if they end within a day of each other.
    /// </summary>
    private const int SameMissionsSeconds = 86400;

    private static readonly DateTime MissionsEpoch = new(2019, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Editable properties of a clan, for creating or updating it.</summary>
    public record struct ClanSignature
    {
        public string? country;
        public string? name;
        public string? tag;
        public ClanIconId iconId;
        public ClanFlagId flagId;
        public Meta.ClanInfo.EntryPolicy entryPolicy;
        public int minRating;
        public string? message;
    }

    public sealed class ClanMission
    {
        public ClanMissionId id;
        public Meta.Clan.ClanMission.State state;
        public int progress;
        public int requiredProgress;

        /// <summary>Seconds after <see cref="initTime"/>.</summary>
        public long completionTimeout;
        public DateTime initTime;
        public DateTime completionTime;
        public uint usedDoublers;
    }

    public sealed class ClanShopItem
    {
        public int itemId;

        /// <summary>Price in clan currency.</summary>
        public int price;
    }

    private static List<ClanMission> _clanMissions = [];
    private static List<ClanShopItem> _clanShopItems = [];

    /// <summary>True if a record with these versions is newer than the current one.</summary>
    public static bool ShouldUpdateData(uint membershipVersion, long? clanVersion) =>
        membershipVersion > MembershipVersion
        || membershipVersion == MembershipVersion
            && (IsEmpty || clanVersion is not { } version || version >= Version);

    /// <param name="clan">Null if the player is no longer in a clan.</param>
    public static void Init(Meta.Clan? clan, uint membershipVersion, bool callOnChanged)
    {
        if (!ShouldUpdateData(membershipVersion, clan?.version))
            return;
        MembershipVersion = membershipVersion;
        IsEmpty = clan == null;
        _clanMissions = [];
        _clanShopItems = [];
        MissionsTimeout = 0;
        if (clan != null)
            Take(clan);
        CheckMissionsOnUpdate();
        if (callOnChanged)
            onChanged?.Invoke();
    }

    private static void Take(Meta.Clan clan)
    {
        ClanInfo = clan.clanInfo;
        Version = clan.version;
        Doublers = clan.doublers;
        SoftCurrency = clan.softCurrency;
        HardCurrency = clan.hardCurrency;
        ClanCurrency = clan.clanCurrency;
        DonationCapacityLevel = clan.donationCapacityLevel;
        ShopCapacityLevel = clan.shopCapacityLevel;
        MissionSlotsCount = clan.missionSlotsCount;
        MissionsTimeout = clan.missionsTimeout;
        MissionsExpirationTime = Now.AddSeconds(MissionsTimeout);
        ShopTimeout = clan.shopTimeout;
        ShopExpirationTime = Now.AddSeconds(ShopTimeout);
        Role = Array.Find(ClanInfo.members, member => member.info.playerId == Account.Instance.PlayerId)?.role
            ?? ClanMember.Role.Rookie;
        InitItems(clan);
        InitMissions(clan.clanMissions);
        InitShopItems(clan.shopItems);
        SerializeClanId(ClanInfo.clanId);
    }

    /// <summary>Applies changed missions. The caller raises <see cref="onChanged"/>.</summary>
    public static void Init(ClanMissionsChangedEvent changed)
    {
        if (!ShouldUpdateData(changed.membershipVersion, changed.clanVersion))
            return;
        InitMissions(changed.missions);
        MissionsTimeout = changed.missionsTimeout;
        MissionsExpirationTime = Now.AddSeconds(MissionsTimeout);
        CheckMissionsOnUpdate();
    }

    public static void InitMissions(Meta.Clan.ClanMission[] missions)
    {
        DateTime now = Now;
        _clanMissions =
        [
            .. missions.Select(mission => new ClanMission
            {
                id = new(mission.id),
                state = mission.state,
                progress = mission.progress,
                requiredProgress = mission.requiredProgress,
                completionTimeout = mission.completionTimeout,
                initTime = now,
                completionTime = In(now, mission.completionTimeout),
                usedDoublers = (uint)mission.usedDoublers,
            }),
        ];
    }

    /// <summary>Clamped to the maximum date, because the server may send any number.</summary>
    private static DateTime In(DateTime now, long seconds) =>
        seconds < (DateTime.MaxValue - now).TotalSeconds
            ? now.AddSeconds(Math.Max(seconds, 0))
            : DateTime.MaxValue;

    public static void InitShopItems(Meta.Clan.ShopItem[] items) =>
        _clanShopItems = [
            .. items.Select(item => new ClanShopItem { itemId = item.itemId, price = item.price }),
        ];

    /// <summary>Detects a new set of missions, also compared with the last session.</summary>
    public static void CheckMissionsOnUpdate()
    {
        int end = (int)(Now.AddSeconds(MissionsTimeout) - MissionsEpoch).TotalSeconds;
        ClansConfig.ClanMissionsPref last = ClansConfig.GetClanMissionsPrefs();
        if (last.count == _clanMissions.Count && Math.Abs((long)last.time - end) <= SameMissionsSeconds)
            return;
        ClansConfig.UpdateClanMissionsPrefs(_clanMissions.Count, end);
        HasNewClanMissions = true;
    }
}
