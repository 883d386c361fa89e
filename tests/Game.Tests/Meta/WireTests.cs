using Game.Meta;

namespace Game.Tests.Meta;

public class WireTests : GameTest
{
    private static string Write(AbstractRequest request) => Convert.ToHexString(request.Serialize());

    private static T Read<T>(string hex)
        where T : IWired, new()
    {
        T record = new();
        record.List(new Wire(Convert.FromHexString(hex)));
        return record;
    }

    private static byte[] Write(IWired record)
    {
        using MemoryStream stream = new();
        record.List(new Wire(stream));
        return stream.ToArray();
    }

    [Fact]
    public void Requests_travel_byte_for_byte()
    {
        (AbstractRequest request, string bytes)[] cases =
        [
            (new PingRequest { id = 7 }, "0207000000"),
            (new ChangeNameRequest { name = "abc" }, "03000000000300616263"),
            (
                new RevertUsedWeaponBlueprintsRequest { weaponId = new(7), weaponBlueprintIds = [3, 9] },
                "52000000000700020003000900"
            ),
            (
                new UpdateClanRequest
                {
                    attribute = UpdateClanRequest.Attribute.EntryPolicy,
                    entryPolicy = ClanInfo.EntryPolicy.Private,
                },
                "38000000000501"
            ),
            (
                new UpdateClanRequest { attribute = UpdateClanRequest.Attribute.MinRating, minRating = 1500 },
                "380000000006DC05"
            ),
            (new UpdateRegionPrioritiesRequest(), "2700000000000000"),
            (
                new UpdateRegionPrioritiesRequest { RegionPriorities = { ["a"] = 70000 }, manual = true },
                "270000000001000100617011" + "01"
            ),
            (new ClaimChestRewardRequest(ItemRarity.Clan), "4A000000006500"),
            (new UpdateAccountByTimerRequest(AccountTimerType.Shop, ""), "560000000004007368" + "6F700000"),
        ];
        Assert.All(cases, item => Assert.Equal(item.bytes, Write(item.request)));
        UpdatePresetsRequest presets = new() { presets = [new(), new(), new()] };
        Assert.Equal(5 + 33, presets.Serialize().Length);
        Assert.Equal(5 + 12, new ChangeSelectedEmojiRequest().Serialize().Length);
    }

    [Fact]
    public void Every_event_of_the_server_is_understood() =>
        Assert.All(Enum.GetValues<EventType>(), type => Assert.Equal(type, Events.Make(type)?.Type));

    [Fact]
    public void Answers_end_where_their_result_says()
    {
        Assert.Equal(12, Read<StartMatchmakingRequest.Response>("000C").estimatedWaitTime);
        Assert.Equal(["a", "b"], Read<StartMatchmakingRequest.Response>("05020001006101" + "0062").names);
        Assert.Null(Read<JoinClanRequest.Response>("02").clan);
        Assert.Equal(9u, Read<JoinClanRequest.Response>("010900000000").membershipVersion);
        Assert.Null(Read<SendGroupInviteRequest.Response>("03").groupInfo);
        Assert.False(Read<GetMatchReadyDataRequest.Response>("00").hasResult);
        Assert.Equal(200, (int)Read<SendClanInviteRequest.Response>("C8").result);
        Assert.Null(Read<GetLostMatchResultRequest.Response>(new string('0', 32)).matchResultData);

        // A failed roulette draw has no rewards.
        MatchDoneEvent.RouletteResult roulette = Read<MatchDoneEvent.RouletteResult>(
            "011027" + "00000CFEFFFF000000000500000000"
        );
        Assert.Equal((1f, -0.05f), (roulette.chance, roulette.chanceDelta));

        // Heroes are listed separately from the kit's other rewards.
        TestKitRequest.Response kit = Read<TestKitRequest.Response>("0300" + "060300" + "0A03000500" + "13");
        Assert.Equal((3, 2), (kit.rewardsRaw.Length, kit.rewards.Length));
        Assert.Equal((3, 5), (kit.rewards[0].heroId.value, kit.rewards[0].value));
    }

    [Fact]
    public void Records_have_their_lengths()
    {
        PlayerData.Preset preset = new();
        Assert.Equal(33, Write(preset).Length);
        preset.FirstAbility!.Upgrades = [new(), new(), new()];
        preset.SecondAbility!.Upgrades = [new() { Level = 200 }];
        Assert.Equal(41, Write(preset).Length);
        Assert.Equal(
            [18, 20, 22],
            Enum.GetValues<HeroData.MissionState>()
                .Select(state => Write(new Game.Meta.Account.Hero { missionState = state }).Length)
        );
        Assert.Equal(3, Write(new Game.Meta.Account.Ability()).Length);
        Assert.Equal(
            11,
            Write(new Game.Meta.Clan.ClanMission { state = Game.Meta.Clan.ClanMission.State.Failed }).Length
        );
    }

    [Fact]
    public void An_account_survives_the_road_and_nothing_else_is_let_in()
    {
        Game.Account account = Game.Account.Instance;
        byte[] sent = Write(account.ToRecord());
        Game.Meta.Account got = Read<Game.Meta.Account>(Convert.ToHexString(sent));
        Assert.Equal(sent, Write(got));
        got.version = 5;
        got.heroes[0].shards = 1000;
        account.Init(got, true);
        Assert.True(account.IsNewHero(new(got.heroes[0].id)));
        got.version = 4;
        got.name = "old";
        account.Init(got, true);
        Assert.Equal("Commander", account.Name);

        Random random = new(1);
        for (int i = 0; i < 3000; i++)
        {
            byte[] broken = [.. sent.Take(random.Next(sent.Length))];
            for (int n = random.Next(8); n > 0 && broken.Length > 0; n--)
                broken[random.Next(broken.Length)] = (byte)random.Next(256);
            try
            {
                new Game.Meta.Account().List(new Wire(broken));
            }
            catch (Exception e) when (e is IOException or InvalidDataException) { }
        }
    }
}
