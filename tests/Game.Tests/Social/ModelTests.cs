using Game.Meta;

namespace Game.Tests.Social;

public class ModelTests : SocialTest
{
    private void AnswerFriends(string[] friends, params string[] inviters) =>
        Answer(
            RequestType.ListFriends,
            new ListFriendsRequest.Response
            {
                listFriendsInfo = new()
                {
                    friends = [.. friends.Select(id => Player(id))],
                    inviters = [.. inviters.Select(id => Player(id))],
                },
            }
        );

    [Fact]
    public void Many_who_ask_for_friends_at_once_share_one_answer()
    {
        AnswerFriends(["a", "b"], "c");
        List<int> heard = [];
        for (int i = 0; i < 3; i++)
            Friends.Instance.ListFriends(list => heard.Add(list.friends.Length), null);
        RunUntil(() => heard.Count == 3);
        Friends.Instance.ListFriends(list => heard.Add(list.friends.Length), null);
        Assert.Equal([2, 2, 2, 2], heard);
        Assert.True(Friends.Instance.IsAlreadyFriend("b"));
        Assert.False(Friends.Instance.IsAlreadyFriend("B"));

        // A removed friend disappears from the cached list; pending requests stay.
        Answer(RequestType.RemoveFriend, new RemoveFriendRequest.Response { listFriends = [Player("a")] });
        Friends.Instance.RemoveFriend("b", left => heard.Add(left.Length), null);
        RunUntil(() => heard.Count == 5);
        Friends.Instance.ListFriends(list => heard.Add(list.friends.Length), null);
        Assert.Equal((1, 1, 1), (heard[^1], Friends.Instance.FriendsCount, Friends.Instance.InvitersCount));
        Assert.Single(Asked, type => type == RequestType.ListFriends);

        Run(3.1f);
        Friends.Instance.ListFriends(list => heard.Add(list.friends.Length), null);
        RunUntil(() => heard.Count == 7);
        Assert.Equal(2, Asked.Count(type => type == RequestType.ListFriends));
    }

    [Fact]
    public void News_of_a_squad_count_only_if_they_are_new_and_of_this_squad()
    {
        Group group = Group.Instance;
        int changes = 0;
        Action<GroupInfo?> count = _ => changes++;
        group.onChanged += count;
        void Tell(GroupInfo squad) => group.HandleMetaServerEvent(new GroupChangedEvent { group = squad });

        Tell(Squad(6, "a", "me"));
        Tell(Squad(7, "a", "me", "b"));
        Tell(Squad(7, "a", "me"));
        GroupInfo other = Squad(9, "x", "me");
        other.groupId = "h";
        Tell(other);
        Assert.Equal((2, 3, "a"), (changes, group.Size, group.LeaderId));
        Assert.Equal(
            (true, false, true),
            (group.IsAlreadyMember("b"), group.IsAlreadyMember("a"), group.IsAlreadyGroup("a"))
        );

        group.KickGroup("h");
        Assert.Equal(3, group.Size);
        group.KickGroup("g");
        Tell(Squad(8, "a", "me"));
        Assert.Equal((0, ""), (group.Size, group.LeaderId));

        // An accepted request joins a squad; a declined one changes nothing.
        SendGroupInviteRequest.ResultType? result = null;
        Answer(
            RequestType.SendGroupInvite,
            new SendGroupInviteRequest.Response
            {
                result = SendGroupInviteRequest.ResultType.GroupMembersLimitExceeded,
                groupInfo = Squad(1, "me", "b"),
            }
        );
        group.SendGroupInvite("c", (got, _) => result = got, null);
        RunUntil(() => result != null);
        Answer(
            RequestType.KickGroupMember,
            new GroupResponse<KickGroupMemberRequest.ResultType>
            {
                result = KickGroupMemberRequest.ResultType.NotPermitted,
                groupInfo = Squad(2, "me"),
            }
        );
        bool answered = false;
        group.KickGroupMember("b", (_, _) => answered = true, null);
        RunUntil(() => answered);
        Assert.Equal((2, "me"), (group.Size, group.LeaderId));
        group.onChanged -= count;
    }

    private static Game.Meta.Clan MakeClan(string id, long version, params int[] items) =>
        new()
        {
            clanInfo = new()
            {
                clanId = id,
                name = "<b>Kettles",
                tag = "K",
                members = [new() { info = Player("me"), role = ClanMember.Role.Advanced }],
            },
            version = version,
            clanCurrency = 100,
            itemIds = items,
            missionsTimeout = 600,
            clanMissions =
            [
                new()
                {
                    id = 5,
                    state = Game.Meta.Clan.ClanMission.State.HasHeroes,
                    completionTimeout = 60,
                },
            ],
            shopItems = [new() { itemId = 3, price = 250 }, new() { itemId = 999, price = 1 }],
        };

    [Fact]
    public void A_clan_is_joined_with_all_it_owns_and_old_records_are_dropped()
    {
        ClansConfig config = ClansConfig.Instance;
        ClansConfig.ClanShopItem flag = config.clanShopItems.First(i =>
                i.type == ClansConfig.ClanShopItem.Type.ClanFlag
            ),
            icon = config.clanShopItems.First(i => i.type == ClansConfig.ClanShopItem.Type.ClanIcon);
        Answer(
            RequestType.JoinClan,
            new JoinClanRequest.Response { membershipVersion = 4, clan = MakeClan("k", 10, flag.id, 999) }
        );
        bool joined = false;
        Clan.JoinClan("k", () => joined = true, null);
        RunUntil(() => joined);
        Assert.Equal((false, ClanMember.Role.Advanced, 100), (Clan.IsEmpty, Clan.Role, Clan.ClanCurrency));
        Assert.True(Clan.IsNewClanFlag(flag.clanFlagId));
        Assert.False(Clan.IsNewClanIcon(config.freeClanIcons[0]));
        Assert.True(
            Clan.HasItem(config.freeClanIcons[0].value, ClansConfig.ClanShopItem.Type.ClanIcon, default)
        );
        Assert.Equal(
            "<color=#FFFFFFFF>[K]</color>" + Game.Account.Instance.Name,
            Game.Account.Instance.FormattedName
        );
        Assert.Equal(250, Clan.GetClanShopItemPrice(3));
        Assert.Equal([3], Clan.GetClanShopItems().Select(item => item.id));

        // Seen is seen, also when the record comes again with something more.
        Clan.SetClanFlagIsNotNew(flag.clanFlagId);
        void Tell(uint membership, Game.Meta.Clan? clan) =>
            Clan.HandleMetaServerEvent(new ClanChangedEvent { membershipVersion = membership, clan = clan });
        Tell(4, MakeClan("k", 11, flag.id, icon.id));
        Assert.Equal(
            (false, true),
            (Clan.IsNewClanFlag(flag.clanFlagId), Clan.IsNewClanIcon(icon.clanIconId))
        );
        Tell(4, MakeClan("k", 10));
        Tell(3, null);
        Assert.Equal((11, false), (Clan.Version, Clan.IsEmpty));

        // A failed response has no clan, and must not clear the current one.
        Answer(
            RequestType.ChangeClanMemberRole,
            new ChangeClanMemberRoleRequest.Response
            {
                result = ChangeClanMemberRoleRequest.ResultType.NotPermitted,
            }
        );
        ChangeClanMemberRoleRequest.ResultType? refusal = null;
        Clan.ChangeClanMemberRank("x", ClanMember.Role.Rookie, null, result => refusal = result);
        RunUntil(() => refusal != null);
        Assert.False(Clan.IsEmpty);

        // On the first visit to a clan, nothing in it counts as new.
        Tell(5, null);
        Assert.True(Clan.IsEmpty);
        Tell(6, MakeClan("other", 1, flag.id));
        Assert.False(Clan.IsNewClanFlag(flag.clanFlagId));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(86300, false)]
    [InlineData(86500, true)]
    public void Missions_that_end_another_day_are_new(int later, bool isNew)
    {
        Clan.Init(MakeClan("k", 1), 1, false);
        Clan.MarkClanMissionsAsNotNew();
        Clan.Init(
            new ClanMissionsChangedEvent
            {
                membershipVersion = 1,
                clanVersion = 2,
                missionsTimeout = (uint)(600 + later),
                missions = [new() { id = 7 }],
            }
        );
        Assert.Equal(isNew, Clan.HasNewClanMissions);
        Assert.NotNull(Clan.GetClanMission(new(7)));
    }

    [Fact]
    public void Heroes_add_to_missions_by_what_they_are_good_at_and_their_level()
    {
        ClanMissionData mission = QuestsConfig.Instance.clanMissionsPools[0].clanMissions[0];
        Assert.Same(mission, QuestsConfig.Instance.GetClanMission(mission.id));
        Assert.Equal(10, mission.minProgressPointsValue);
        HeroData best = GameDataConfig.Instance.heroes.MaxBy(hero => mission.GetHeroOVM(hero.id))!,
            own = GameDataConfig.Instance.heroes.First(hero =>
                mission.GetHeroOVM(hero.id) == 12 && Game.Account.Instance.GetHeroLevel(hero.id) == 1
            );
        Assert.Equal((int)mission.GetOperatorPower(best.id, 16), mission.maxProgressPointsValue);
        Assert.Equal(12, mission.GetHeroProgressPower(own), 3);
        Assert.InRange(mission.GetHeroProgressPowerNormalized(own), 0.001f, 0.999f);
    }
}
