using Game.Meta;
using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using Role = Game.Meta.ClanMember.Role;

namespace Game.UI;

// Sample clans, one of which the player can join.
internal sealed partial class SampleServer
{
    private const int HomeClan = 13;

    private static readonly string[] ClanNames =
    [
        "Night Shift",
        "Lost Property",
        "Crane Operators",
        "The Auditors",
        "Second Breakfast",
        "Ferry Folk",
        "Wet Paint",
        "Duty Free",
        "Loose Change",
        "Fog Horns",
        "Pigeon Post",
        "Low Tide",
        "Spare Keys",
        "Kettle Club",
        "Last Orders",
        "Sunday Drivers",
    ];

    private readonly List<ClanInvitesEvent.Invite> _invites;
    private Meta.Clan? _own;
    private uint _membershipVersion = 1;

    private SampleServer()
    {
        Clans = [.. ClanNames.Select(MakeClan)];
        _invites =
        [
            .. new[] { 2, 5 }.Select(i => new ClanInvitesEvent.Invite
            {
                inviter = SamplePlayers.Get(i),
                clan = Preview(Clans[i]),
            }),
        ];
    }

    private static ClansConfig Rules => ClansConfig.Instance;

    /// <summary>Sorted by rank.</summary>
    public List<ClanInfo> Clans { get; }

    /// <summary>Makes the player the leader of a clan.</summary>
    public void Admit()
    {
        Clans[HomeClan].members[0].role = Role.Advanced;
        Enter(Clans[HomeClan], Role.Leader);
        Clan.Init(_own, _membershipVersion, true);
    }

    private static ClanInfo MakeClan(string name, int place) =>
        new()
        {
            clanId = name,
            name = name,
            tag = name.Replace(" ", "")[..4].ToUpperInvariant(),
            tagColor = place % 4,
            country = place == HomeClan ? Account.Instance.CountryCode : SamplePlayers.GetCountry(place),
            iconId = SamplePlayers.Pick(GameDataConfig.Instance.clanIcons, place).id.value,
            flagId = SamplePlayers.Pick(GameDataConfig.Instance.clanFlags, place).id.value,
            entryPolicy = place % 5 == 4 ? ClanInfo.EntryPolicy.Private : ClanInfo.EntryPolicy.Public,
            minRating = place % 3 * 500,
            message = "Missions before lunch, matches after. Bring your own mug.",
            clanPoints = 98_400 - 5_730 * place,
            capacity = Rules.defaultMembersLimitValue,
            members =
            [
                .. Enumerable
                    .Range(0, 19 - place % 8)
                    .Select(i => new ClanMember
                    {
                        info = SamplePlayers.Get(i),
                        role =
                            i == 0 ? Role.Leader
                            : i < 3 ? Role.Advanced
                            : Role.Rookie,
                        progressPoints = 120 + i * 331 % 900,
                    }),
            ],
        };

    private static ClanPreviewInfo Preview(ClanInfo clan) =>
        new()
        {
            clanId = clan.clanId,
            name = clan.name,
            tag = clan.tag,
            tagColor = clan.tagColor,
            country = clan.country,
            iconId = clan.iconId,
            entryPolicy = clan.entryPolicy,
            minRating = clan.minRating,
            clanPoints = clan.clanPoints,
            capacity = clan.capacity,
            membersCount = clan.members.Length,
        };

    private void Enter(ClanInfo clan, Role role)
    {
        clan.members =
        [
            .. clan.members,
            new()
            {
                info = SamplePlayers.Own,
                role = role,
                progressPoints = 640,
            },
        ];
        _membershipVersion++;
        _invites.Clear();
        _own = new()
        {
            clanInfo = clan,
            clanCurrency = 2600,
            softCurrency = 1800,
            doublers = 4,
            missionSlotsCount = 1,
            missionsTimeout = 86_400,
            shopTimeout = 20_000,
            shopItems =
            [
                .. Rules.clanShopItems.Select(item => new Meta.Clan.ShopItem
                {
                    itemId = item.id,
                    price = item.basePrice,
                }),
            ],
        };
    }

    private bool AnswerAboutClans(AbstractRequest request)
    {
        switch (request, request.GetResponse())
        {
            case (_, ClansResponse answer):
                string query = (request as SearchClansRequest)?.query ?? "";
                answer.clans =
                [
                    .. Clans
                        .Where(clan => clan.name.Contains(query, StringComparison.OrdinalIgnoreCase))
                        .Select(Preview),
                ];
                return true;
            case (GetClanInfoRequest asked, GetClanInfoRequest.Response answer):
                answer.clanInfo = Find(asked.clanId);
                return true;
            case (JoinClanRequest asked, JoinClanRequest.Response answer):
                Enter(Find(asked.clanId), Role.Rookie);
                (answer.clan, answer.membershipVersion) = (_own, _membershipVersion);
                return true;
            case (RespondToClanInviteRequest asked, RespondToClanInviteRequest.Response answer):
                _invites.RemoveAll(invite => invite.clan.clanId == asked.clanId);
                if (asked.accept)
                    Enter(Find(asked.clanId), Role.Rookie);
                (answer.accept, answer.invites) = (asked.accept, [.. _invites]);
                (answer.clan, answer.membershipVersion) = (_own, _membershipVersion);
                return true;
            case (ChangeClanMemberRoleRequest asked, ChangeClanMemberRoleRequest.Response answer):
                if (asked.role == Role.Leader)
                    FindMember(Account.Instance.PlayerId).role = Role.Advanced;
                FindMember(asked.memberId).role = asked.role;
                (answer.clan, answer.membershipVersion) = (_own, _membershipVersion);
                return true;
            default:
                return ChangeClan(request);
        }
    }

    /// <summary>Handles requests whose response contains the player's updated clan.</summary>
    private bool ChangeClan(AbstractRequest request)
    {
        switch (request)
        {
            case CreateClanRequest asked:
                ClanInfo founded = new() { clanId = asked.name, capacity = Rules.defaultMembersLimitValue };
                Sign(founded, asked);
                Clans.Add(founded);
                Enter(founded, Role.Leader);
                return Respond(asked);
            case UpdateClanRequest asked:
                Sign(_own!.clanInfo, asked, asked.attribute);
                return Respond(asked);
            case KickClanMemberRequest asked:
                Dismiss(asked.memberId);
                return Respond(asked);
            case LeaveClanRequest asked:
                Dismiss(Account.Instance.PlayerId);
                _own = null;
                _membershipVersion++;
                return RespondWithAccount(asked);
            case BuyClanTagColorRequest asked:
                _own!.clanCurrency -= Rules.tagColors[asked.color].price;
                _own.clanInfo.tagColor++;
                return Respond(asked);
            case BuyClanCapacityIncreaseRequest asked:
                _own!.clanCurrency -= Rules.shopMembersLimitLevelPrices[_own.shopCapacityLevel];
                _own.shopCapacityLevel++;
                _own.clanInfo.capacity += Rules.membersLimitIncrement;
                return Respond(asked);
            case BuyClanMissionSlotRequest asked:
                _own!.clanCurrency -= QuestsConfig.Instance.clanMissionsPools[_own.missionSlotsCount].price;
                _own.missionSlotsCount++;
                return Respond(asked);
            case BuyClanShopItemRequest asked:
                _own!.clanCurrency -= Clan.GetClanShopItemPrice(asked.itemId);
                _own.itemIds = [.. _own.itemIds, asked.itemId];
                return Respond(asked);
            case DonateToIncreaseClanCapacityRequest asked:
                _own!.softCurrency += Rules.donationMembersLimitLevels[0].portionPriceValue;
                return RespondWithAccount(asked);
            default:
                return false;
        }
    }

    private bool Respond<TResult>(AbstractRequest<ClanResponse<TResult>> request)
        where TResult : struct, Enum => Respond((ClanResponse<TResult>)request.GetResponse());

    private bool RespondWithAccount<TResult>(AbstractRequest<ClanAccountResponse<TResult>> request)
        where TResult : struct, Enum
    {
        ClanAccountResponse<TResult> answer = (ClanAccountResponse<TResult>)request.GetResponse();
        answer.account = Account.Instance.ToRecord();
        return Respond(answer);
    }

    private bool Respond<TResult>(ClanResponse<TResult> answer)
        where TResult : struct, Enum
    {
        (answer.clan, answer.membershipVersion) = (_own, _membershipVersion);
        return true;
    }

    private ClanInfo Find(string clanId) => Clans.First(clan => clan.clanId == clanId);

    private ClanMember FindMember(string playerId) =>
        _own!.clanInfo.members.First(member => member.info.playerId == playerId);

    private void Dismiss(string playerId) =>
        _own!.clanInfo.members = [.. _own.clanInfo.members.Except([FindMember(playerId)])];

    /// <param name="only">The attribute to update; null for all.</param>
    private static void Sign<TResult>(
        ClanInfo clan,
        ClanSignatureRequest<TResult> signature,
        Attribute? only = null
    )
        where TResult : struct, Enum
    {
        if (only is null or Attribute.Country)
            clan.country = signature.country;
        if (only is null or Attribute.Name)
            clan.name = signature.name;
        if (only is null or Attribute.Tag)
            clan.tag = signature.tag;
        if (only is null or Attribute.IconId)
            clan.iconId = signature.iconId.value;
        if (only is null or Attribute.FlagId)
            clan.flagId = signature.flagId.value;
        if (only is null or Attribute.EntryPolicy)
            clan.entryPolicy = signature.entryPolicy;
        if (only is null or Attribute.MinRating)
            clan.minRating = signature.minRating;
        if (only is null or Attribute.Message)
            clan.message = signature.message;
    }
}
