using Game.Meta;

namespace Game;

/// <summary>The player's clan, as last received from the server, and all requests about clans.</summary>
public static partial class Clan
{
    /// <summary>Raised when the clan or its missions have changed.</summary>
    public static event Action? onChanged;
    public static event Action? onInvitesChanged;

    /// <summary>
    /// True if the player has no clan. The other properties then still contain the last clan's values.
    /// </summary>
    public static bool IsEmpty { get; private set; } = true;
    public static Meta.ClanInfo? ClanInfo { get; private set; }

    /// <summary>
    /// Incremented when the player joins or leaves a clan; <see cref="Version"/> with every change of the clan.
    /// </summary>
    public static uint MembershipVersion { get; private set; }
    public static long Version { get; private set; }

    /// <summary>Items that double a mission's reward.</summary>
    public static long Doublers { get; private set; }
    public static long SoftCurrency { get; private set; }
    public static long HardCurrency { get; private set; }
    public static long ClanCurrency { get; private set; }

    /// <summary>Determined by the members' donations.</summary>
    public static int DonationCapacityLevel { get; private set; }
    public static int ShopCapacityLevel { get; private set; }
    public static int MissionSlotsCount { get; private set; }

    /// <summary>In seconds from the arrival of the record, like <see cref="ShopTimeout"/>.</summary>
    public static uint MissionsTimeout { get; private set; }
    public static DateTime MissionsExpirationTime { get; private set; }
    public static uint ShopTimeout { get; private set; }
    public static DateTime ShopExpirationTime { get; private set; }
    public static ClanMember.Role Role { get; private set; }

    /// <summary>True until the player has viewed them.</summary>
    public static bool HasNewClanMissions { get; private set; }

    /// <summary>Invitations from clans; empty if the player is in a clan.</summary>
    public static ClanInvitesEvent.Invite[] Invites { get; private set; } = [];

    private static DateTime Now => Clock.Utc.UtcDateTime;

    static Clan() =>
        App.Resetting += () =>
        {
            onChanged = onInvitesChanged = null;
            _clanMissions = [];
            _clanShopItems = [];
            _firtGetMyClanMissionsTime = _lastGetMyClanMissionsTime = null;
            Clear();
        };

    /// <summary>Called when another player logs in on this device.</summary>
    public static void Clear()
    {
        IsEmpty = true;
        MembershipVersion = 0;
        Invites = [];
        _lastGetMyClanTime = null;
        onChanged?.Invoke();
        onInvitesChanged?.Invoke();
    }

    public static bool IsClanMember(string playerId) =>
        !IsEmpty
        && ClanInfo != null
        && Array.Exists(ClanInfo.members, member => member.info.playerId == playerId);

    public static void HandleMetaServerEvent(AbstractEvent told)
    {
        switch (told)
        {
            case ClanChangedEvent changed:
                Init(changed.clan, changed.membershipVersion, true);
                break;
            case ClanInvitesEvent invited:
                if (IsEmpty)
                    SetInvites(invited.invites);
                break;
            case ClanKickEvent kicked:
                Init(kicked.clan, kicked.membershipVersion, true);
                Account.Instance.Init(kicked.account, true);
                break;
            case ClanMissionsChangedEvent changed:
                Init(changed);
                onChanged?.Invoke();
                Account.Instance.Init(changed.account, true);
                break;
        }
    }

    private static void SetInvites(ClanInvitesEvent.Invite[] invites)
    {
        Invites = invites;
        onInvitesChanged?.Invoke();
    }
}
