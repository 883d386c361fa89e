using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using AwsTools;
using Engine;
using Utils.GameLift;

namespace Game.Tests.Meta;

public class ReportTests : GameTest
{
    protected override bool IsRealTime => true;

    [Fact]
    public void Own_looks_stand_in_by_turns()
    {
        Dictionary<int, string> cache = [],
            own =
                new()
                {
                    [11] = "a",
                    [12] = "b",
                    [13] = "c",
                };
        OptimizationContext.Substitute(cache, [12, 40, 41], own, [11, 12, 13]);
        OptimizationContext.Substitute(cache, [50], [], []);
        Assert.Equal(
            new()
            {
                [12] = "b",
                [40] = "b",
                [41] = "c",
            },
            cache
        );
    }

    [Fact]
    public void Regions_are_ranked_in_bands()
    {
        Dictionary<string, int> ranked = RegionPrioritiesCalculator.CalculatePriorities([
            ("d", 200),
            ("a", 50),
            ("b", 90),
            ("c", 91),
        ]);
        Assert.Equal([1, 1, 2, 4], new[] { "a", "b", "c", "d" }.Select(name => ranked[name]));
    }

    [Fact]
    public void Regions_are_measured_over_IPv4_only()
    {
        RegionPrioritiesConfig config = new()
        {
            regions =
            [
                new() { name = "old", pingServerHostName = "127.0.0.1" },
                new() { name = "new", pingServerHostName = "::1" },
            ],
        };
        Assert.Equal("127.0.0.1:8080", Assert.Single(config.Regions["old"]).ToString());
        Assert.Empty(config.Regions["new"]);
    }

    [Fact]
    public void Commands_are_put_together_by_sender()
    {
        List<string> heard = [];
        bool stops = false;
        bool Hear(string command, IPEndPoint _)
        {
            heard.Add(command);
            return stops;
        }
        IPEndPoint here = new(IPAddress.Loopback, 1);
        CmdCollector collector = new();
        collector.AddString("]x[he", here, Hear);
        collector.AddString("lp]", here, Hear);
        stops = true;
        collector.AddString("x[a][b]y", here, Hear);
        Assert.Equal(["help", "a"], heard);
        collector.AddString("", here, Hear);
        Assert.Equal("b", heard[^1]);
    }

    [Fact]
    public async Task A_command_is_answered_over_udp()
    {
        UdpConnectionServer server = null!;
        server = UdpConnectionServer.RunServer("127.0.0.1", 0, (command, sender) =>
        {
            server.Reply($"{command}!", sender);
            return false;
        });
        using UdpConnectionServer running = server;
        using UdpClient client = new("127.0.0.1", server.Port);
        foreach (byte[] part in new byte[][] { [(byte)'[', 200], [(byte)'a', (byte)']'] })
            await client.SendAsync(part);
        UdpReceiveResult answer = await client.ReceiveAsync().WaitAsync(TimeSpan.FromSeconds(30));
        Assert.Equal("?a!"u8, answer.Buffer);
        Assert.ThrowsAny<Exception>(() => UdpConnectionServer.RunServer("127.0.1", 0, (_, _) => false));
    }

    [Fact]
    public void A_proxy_tells_its_port()
    {
        using TcpListener proxy = new(IPAddress.Loopback, 0);
        proxy.Start();
        byte[] asked = new byte[6];
        Task served = Task.Run(async () =>
        {
            using TcpClient client = await proxy.AcceptTcpClientAsync();
            await client.GetStream().ReadExactlyAsync(asked);
            // In two segments, as TCP may deliver it.
            await client.GetStream().WriteAsync(new byte[] { 0x90 });
            await Task.Delay(30);
            await client.GetStream().WriteAsync(new byte[] { 0x1F });
        });
        (string, int)? got = null;
        GameServerProxy.Instance.RetrieveProxyPort(
            "10.1.2.3",
            7777,
            "127.0.0.1",
            ((IPEndPoint)proxy.LocalEndpoint).Port,
            (address, port) => got = (address, port),
            () => Assert.Fail("refused")
        );
        RunUntil(() => got != null);
        Assert.Equal(("127.0.0.1", 8080), got);
        Assert.Equal("0A010203611E", Convert.ToHexString(asked));
    }

    [Fact]
    public void A_result_is_written_as_the_backend_reads_it()
    {
        MatchResultsData result = new()
        {
            PlayerPatches = [],
            BattleHistory = [],
            MatchId = "m",
            MatchMakerConfig = "",
            Winners = TeamId.SWAT,
            Rounds =
            [
                new()
                {
                    Winners = TeamId.SWAT,
                    Players =
                    [
                        new()
                        {
                            PlayerId = "p",
                            Tag = "",
                            Name = "n",
                            CountryCode = "00",
                            Lifes = [new() { Preset = Loadout(), DamageIncome = 12 }],
                        },
                    ],
                },
            ],
        };
        string json = result.ToJson();
        Assert.StartsWith(
            "{\"player_patches\":[],\"battle_history\":[],\"match_id\":\"m\",\"match_maker_config\":\"\",\"level_id\":0,\"secret\":null,\"winners\":\"swat\"",
            json
        );
        Assert.Contains("\"damage_income\":12.0,", json);
        Assert.Contains("\"group_id\":null", json);
        result.MatchId = null;
        Assert.Throws<JsonException>(result.ToJson);

        static PlayerData.Preset Loadout() =>
            new()
            {
                Hero = new(),
                PrimaryWeapon = new(),
                SecondaryWeapon = new(),
                FirstAbility = new(),
                SecondAbility = new(),
            };
    }

    [Fact]
    public void A_match_is_read_from_its_document_and_its_players_are_written_alike()
    {
        const string Player = """
            {"player_id":"p","group_id":null,"team":"swat","tag":"","tag_color":200,"name":"n","country_code":"AT",
            "avatar_id":1,"flag_id":2,"rating":3,"experience":4,"active_preset":0,"presets":[{
            "primary_weapon":{"id":5,"level":6,"skin_id":7},"secondary_weapon":{"id":0,"level":0,"skin_id":0},
            "first_ability":{"id":8,"upgrades":[{"id":1,"level":2}]},"second_ability":{"id":0,"upgrades":[]},
            "hero":{"id":9,"level":1,"skin_id":0},"item_slot_1":11,"item_slot_2":null,"item_slot_3":null,
            "item_slot_4":null,"vanity_item_hat":12}],"patch_counters":[{"id":13,"value":14}]}
            """;
        string document =
            $$"""{"match_id":"m","match_maker_config":"c","level_id":3,"secret":null,"players":[{{Player}}],"bots":[]}""";
        GameSessionData match = GameSessionData.Read(document);
        Assert.Equal(("m", 3, null, 0), (match.MatchId, match.LevelId, match.Secret, match.Bots.Count));
        Assert.Equal(
            Player.ReplaceLineEndings(""),
            JsonSerializer.Serialize(Assert.Single(match.Players), ReportJson.Messages)
        );

        Assert.Equal(
            "",
            GameSessionData.Read(document.Replace("\"tag\":\"\"", "\"tag\":null")).Players[0].Tag
        );
        (string Text, string Bad, string Problem)[] cases =
        [
            ("\"swat\"", "\"zombie\"", "only swat and gang strings but got zombie of type String"),
            ("\"group_id\":null", "\"group_id\":7", "only null or string but got 7 of type Number"),
            ("\"name\":\"n\",", "", "name"),
            ("\"name\":\"n\"", "\"name\":null", "name"),
        ];
        foreach ((string text, string bad, string problem) in cases)
        {
            Exception e = Assert.ThrowsAny<Exception>(() =>
                GameSessionData.Read(document.Replace(text, bad))
            );
            Assert.Contains(problem, e.Message, StringComparison.OrdinalIgnoreCase);
        }
    }

    [Fact]
    public void Errors_are_written_ever_more_seldom()
    {
        ExpectError("same");
        using ErrorDebugContext trail = new();
        trail.Start(true);
        for (int i = 0; i < 5; i++)
            Log.Error("same");
        Log.Warning("nothing");
        Assert.Equal(3, trail.ResultLog.Split('|').Length);
        Assert.StartsWith("[0s, Idle] Error: Error: same", trail.ResultLog);
    }
}
