using System.Text;
using Game.Meta;

namespace Game.Tests.Social;

/// <summary>All requests about clans, friends and squads: their serialization, and the parsing of the response.</summary>
public class RequestTests : SocialTest
{
    /// <param name="Ask">Sends the request; calls its argument on success.</param>
    /// <param name="Answer">A successful response.</param>
    /// <param name="Body">The request's expected fields: strings, and numbers of their serialized size.</param>
    private sealed record Case(
        RequestType Type,
        Action<Action> Ask,
        AbstractResponse Answer,
        params object[] Body
    );

    private void Check(params Case[] cases)
    {
        foreach (Case item in cases)
        {
            Answer(item.Type, item.Answer);
            bool isDone = false;
            item.Ask(() => isDone = true);
            RunUntil(() => isDone);
            Assert.Equal(item.Type, Asked[^1]);
            Assert.Equal(Convert.ToHexString(Write(item.Body)), Convert.ToHexString(LastBody));
        }
    }

    private static byte[] Write(object[] values)
    {
        MemoryStream body = new();
        BinaryWriter writer = new(body);
        foreach (object value in values)
            switch (value)
            {
                case string text:
                    writer.Write((ushort)text.Length);
                    writer.Write(Encoding.ASCII.GetBytes(text));
                    break;
                case bool flag:
                    writer.Write(flag);
                    break;
                case byte small:
                    writer.Write(small);
                    break;
                case ushort id:
                    writer.Write(id);
                    break;
                case int number:
                    writer.Write(number);
                    break;
            }
        return body.ToArray();
    }

    private static ClanResponse<T> InClan<T>()
        where T : struct, Enum => new() { membershipVersion = 1, clan = MakeClan() };

    private ClanAccountResponse<T> InClanWithAccount<T>()
        where T : struct, Enum =>
        new()
        {
            membershipVersion = 1,
            clan = MakeClan(),
            account = _record,
        };

    private static Game.Meta.Clan MakeClan() =>
        new()
        {
            clanInfo = new()
            {
                clanId = "k",
                tagColor = 2,
                members = [new() { info = Player("me") }],
            },
            missionSlotsCount = 3,
            shopCapacityLevel = 4,
            donationCapacityLevel = 5,
        };

    [Fact]
    public void A_clan_is_founded_led_supplied_and_left()
    {
        Clan.ClanSignature signature = new()
        {
            country = "EE",
            name = "Kettles",
            tag = "KET",
            iconId = new(3),
            flagId = new(4),
            entryPolicy = ClanInfo.EntryPolicy.Private,
            minRating = 1500,
            message = "hi",
        };
        ClansResponse clans = new() { clans = [new() { clanId = "k" }] };
        ushort hero = (ushort)GameDataConfig.Instance.heroes[0].id.value,
            mission = (ushort)QuestsConfig.Instance.clanMissionsPools[0].clanMissions[0].id.value;
        int item = ClansConfig.Instance.clanShopItems[0].id;
        Check(
            new(
                RequestType.CreateClan,
                done => Clan.CreateClan(signature, done, null),
                InClan<CreateClanRequest.ResultType>(),
                ["EE", "Kettles", "KET", (ushort)3, (ushort)4, (byte)1, (ushort)1500, "hi"]
            ),
            new(
                RequestType.SearchClans,
                done => Clan.SearchClans("EE", "ket", _ => done(), null),
                clans,
                "EE",
                "ket"
            ),
            new(
                RequestType.GetClanRecommendations,
                done => Clan.GetClanRecommendations("EE", _ => done(), null),
                clans,
                "EE"
            ),
            new(
                RequestType.GetClanLeaderboard,
                done => Clan.GetClanLeaderboard("", _ => done(), null),
                clans,
                ""
            ),
            new(
                RequestType.GetClanInfo,
                done => Clan.GetClanInfo("k", _ => done(), null),
                new GetClanInfoRequest.Response { clanInfo = new() },
                "k"
            ),
            new(
                RequestType.RespondToClanInvite,
                done => Clan.RespondToClanInvite("k", true, done, null),
                new RespondToClanInviteRequest.Response
                {
                    accept = true,
                    membershipVersion = 1,
                    clan = MakeClan(),
                },
                "k",
                true
            ),
            new(
                RequestType.SendClanInvite,
                done => Clan.SendClanInvite("p", done, null),
                new SendClanInviteRequest.Response(),
                "p"
            ),
            new(
                RequestType.ChangeClanMemberRole,
                done => Clan.ChangeClanMemberRank("p", ClanMember.Role.Rookie, done, null),
                new ChangeClanMemberRoleRequest.Response { membershipVersion = 1, clan = MakeClan() },
                "p",
                (byte)2
            ),
            new(
                RequestType.KickClanMember,
                done => Clan.KickClanMember("p", done, null),
                InClan<KickClanMemberRequest.ResultType>(),
                "p"
            ),
            new(
                RequestType.UpdateClan,
                done => Clan.UpdateClan(UpdateClanRequest.Attribute.FlagId, signature, done, null),
                InClan<UpdateClanRequest.ResultType>(),
                (byte)4,
                (ushort)4
            ),
            new(
                RequestType.DonateToIncreaseClanCapacity,
                done => Clan.DonateToIncreaseClanCapacity(9, PriceType.Soft, 1, done, null),
                InClanWithAccount<DonateToIncreaseClanCapacityRequest.ResultType>(),
                (byte)5
            ),
            new(
                RequestType.BuyClanCapacityIncrease,
                done => Clan.BuyClanCapacityIncrease(9, 1, done, null),
                InClan<ClanShopBuyDefaultItemResultType>(),
                (byte)5
            ),
            new(
                RequestType.BuyClanMissionSlot,
                done => Clan.BuyClanMissionSlot(9, 1, done, null),
                InClan<ClanShopBuyDefaultItemResultType>(),
                (byte)4
            ),
            new(
                RequestType.BuyClanTagColor,
                done => Clan.BuyClanTagColor(9, 1, done, null),
                InClan<ClanShopBuyDefaultItemResultType>(),
                (byte)3
            ),
            new(
                RequestType.BuyClanShopItem,
                done => Clan.BuyClanShopItem(item, 1, done, null),
                InClan<BuyClanShopItemRequest.ClanShopBuyDynamicItemResultType>(),
                item
            ),
            new(
                RequestType.SendHeroToClanMission,
                done => Clan.SendHeroToClanMission(new(hero), new(mission), done, null),
                InClanWithAccount<SendHeroToClanMissionRequest.ResultType>(),
                hero,
                mission
            ),
            new(
                RequestType.TakeHeroFromClanMission,
                done => Clan.TakeHeroFromClanMission(new(hero), new(mission), done, null),
                new TakeHeroFromClanMissionRequest.Response
                {
                    membershipVersion = 1,
                    clan = MakeClan(),
                    account = _record,
                },
                hero,
                mission
            ),
            new(
                RequestType.ClaimClanMissionReward,
                done => Clan.ClaimClanMissionReward(new(mission), done, null),
                InClanWithAccount<ClaimClanMissionRewardRequest.ResultType>(),
                mission
            ),
            new(
                RequestType.WakeUpHero,
                done => Clan.WakeUpHero(new(hero), done, null),
                new ResultResponse<WakeUpHeroRequest.ResultType> { account = _record },
                hero
            )
        );
        Assert.False(Clan.IsEmpty);
        Check(
            new Case(
                RequestType.LeaveClan,
                done => Clan.LeaveClan(true, done, null),
                new ClanAccountResponse<LeaveClanRequest.ResultType>
                {
                    membershipVersion = 2,
                    account = _record,
                },
                true
            )
        );
        Assert.True(Clan.IsEmpty);
    }

    [Fact]
    public void Friends_are_found_and_squads_change()
    {
        Friends friends = Friends.Instance;
        Group group = Group.Instance;
        Check(
            new(
                RequestType.SearchPlayers,
                done => friends.SearchPlayers("Mir", _ => done(), null),
                new SearchPlayersRequest.Response { accountInfo = [Player("a")] },
                "Mir"
            ),
            new(
                RequestType.SendFriendInvite,
                done => friends.SendFriendInvite("a", _ => done(), null),
                new SendFriendInviteRequest.Response(),
                "a"
            ),
            new(
                RequestType.RespondToFriendInvite,
                done => friends.RespondToFriendInvite("b", true, (_, _) => done(), null),
                new RespondToFriendInviteRequest.Response
                {
                    listFriendsInfo = new() { friends = [Player("a"), Player("b")] },
                },
                "b",
                true
            ),
            new(
                RequestType.RespondToGroupInvite,
                done => group.RespondToGroupInvite("g", true, (_, _) => done(), null),
                new RespondToGroupInviteRequest.Response { accept = true, groupInfo = Squad(1, "a", "me") },
                "g",
                true
            ),
            new(
                RequestType.ChangeGroupLeader,
                done => group.ChangeGroupLeader("me", (_, _) => done(), null),
                new GroupResponse<ChangeGroupLeaderRequest.ResultType> { groupInfo = Squad(2, "me", "a") },
                "me"
            )
        );
        Assert.Equal((2, 2, "me"), (friends.FriendsCount, group.Size, group.LeaderId));
        Check(new Case(RequestType.LeaveGroup, done => group.LeaveGroup(done, null), new EmptyResponse()));
        Assert.Equal(0, group.Size);
    }

    /// <summary>Fields after the result code are only present on success, so a failed response ends there.</summary>
    [Fact]
    public void Refusals_end_where_they_should()
    {
        (AbstractResponse answer, string body)[] cases =
        [
            (new JoinClanRequest.Response(), "02"),
            (new JoinClanRequest.Response(), "01" + "07000000" + "00"),
            (new ChangeClanMemberRoleRequest.Response(), "01"),
            (new RespondToClanInviteRequest.Response(), "00" + "0000"),
            (new RespondToClanInviteRequest.Response(), "01" + "03" + "0000"),
            (new GetClanInfoRequest.Response(), "00"),
            (new SendGroupInviteRequest.Response(), "03"),
            (new RespondToGroupInviteRequest.Response(), "00"),
            (new RespondToGroupInviteRequest.Response(), "01" + "02"),
            (new RespondToFriendInviteRequest.Response(), "01" + "0000" + "0000"),
            (new ListFriendsRequest.Response(), "0000" + "0000"),
        ];
        foreach ((AbstractResponse answer, string body) in cases)
        {
            answer.List(new Wire(Convert.FromHexString(body)));
            MemoryStream again = new();
            answer.List(new Wire(again));
            Assert.Equal(body, Convert.ToHexString(again.ToArray()));
        }
    }
}
