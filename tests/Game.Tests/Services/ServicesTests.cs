using System.Net;
using Engine;
using Ostrel;
using Ostrel.JSON;
using Utils;
using Reward = Game.KitItemsListData.Reward;
using Status = Game.Meta.VideoAdItemNotificationEvent.Status;

namespace Game.Tests.Services;

public sealed class ServicesTests : GameTest
{
    /// <summary>An HTTP server that receives the events of a service.</summary>
    private sealed class EventServer : IDisposable
    {
        private readonly HttpListener _server = new();

        public EventServer()
        {
            Endpoint = new() { address = $"http://localhost:{NetworkUtils.GetFreePort()}/", key = "k3y" };
            _server.Prefixes.Add(Endpoint.address);
            _server.Start();
        }

        public ServicesConfig.Endpoint Endpoint { get; }

        /// <summary>The events come in two batches if the test took so long that the first were sent by themselves.</summary>
        public async Task<List<Dictionary<string, object?>>> Receive(int count)
        {
            List<Dictionary<string, object?>> events = [];
            _ = Task.Run(AnalyticsPost.Flush);
            while (events.Count < count)
            {
                HttpListenerContext got = await _server.GetContextAsync().WaitAsync(TimeSpan.FromSeconds(30));
                Assert.Equal("Bearer k3y", got.Request.Headers["Authorization"]);
                string body = await new StreamReader(got.Request.InputStream).ReadToEndAsync();
                got.Response.Close();
                events.AddRange(((List<object?>)Json.Deserialize(body)!).Cast<Dictionary<string, object?>>());
            }
            return events;
        }

        public void Dispose() => _server.Close();
    }

    public override void Dispose()
    {
        AnalyticsRecorder.Remove<DevToDevManager>();
        AnalyticsRecorder.Remove<AmplitudeManager>();
        AnalyticsRecorder.Remove<AppMetricaManager>();
        IronSourceManager.Service = null;
        base.Dispose();
    }

    [Fact]
    public void Without_keys_services_say_and_do_nothing()
    {
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Logged.Clear();
        DevToDevManager.DebugBlackScreen2("Event 1");
        AppMetricaManager.Instance.AddTutorialMetric("Start");
        AmplitudeManager.Instance.EventLevelUp();
        _ = (FacebookManager.Instance, IronSourceManager.Instance, HelpshiftManager.Instance);
        _ = (MaintenanceManager.Instance, VideoAdManager.Instance, LocalPushNotificationsManager.Instance);
        OstrelManager.Instance.InitOstrel();
        OstrelManager.Instance.SocialLogin(() => Assert.Fail("Nobody can log in"));
        OstrelManager.Instance.AddMetric(OstrelManager.Metric.LevelUp, 1);
        OstrelManager.Instance.PlanNotificationForDailyReward();
        AnalyticsManager.AnyShopPurchaseWithGold();
        Run(0.1f);
        Assert.Empty(Logged);
        Assert.False(
            OstrelManager.IsOn || DevToDevManager.Instance.IsOn || IronSourceManager.IsRewardedVideoAvailable
        );
    }

    [Fact]
    public async Task Events_leave_the_machine_with_consent_only()
    {
        ExpectError("it needs https");
        using EventServer server = new();
        Assert.Null(AnalyticsPost.Open(server.Endpoint));
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Assert.Null(AnalyticsPost.Open(new() { address = "http://example.com/", key = "k3y" }));

        IAnalyticsService service = AnalyticsPost.Open(server.Endpoint)!;
        service.SetUser("mira");
        for (int i = 0; i < 250; i++)
            service.Send($"Event{i}", new() { ["map"] = "Dockyard" });
        service.Send("TooLong", new() { ["text"] = new string('x', 10000) });
        List<Dictionary<string, object?>> events = await server.Receive(200);
        Assert.Equal(200, events.Count);
        Assert.Equal(("Event249", "mira"), (events[^1]["event"], events[^1]["user"]));
        Assert.DoesNotContain(Logged, entry => entry.Text.Contains("k3y"));
    }

    /// <summary>Services are notified of the player id only when it changes, not at every start.</summary>
    [Fact]
    public async Task Events_belong_to_the_player_of_the_last_run()
    {
        using EventServer server = new();
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        AnalyticsPost.Open(server.Endpoint)!.Send("First");
        Assert.Equal(UserUtils.DeviceId, (await server.Receive(1))[0]["user"]);

        LaunchParams.Init(offline: false, server: false);
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.playerId = "mira";
        Account.Instance.Init(record, true);
        Restart();
        IAnalyticsService service = AnalyticsPost.Open(server.Endpoint)!;
        service.Send("Early");
        LaunchParams.Init(offline: false, server: false);
        Account.Instance.Init(record, true);
        service.Send("Later");
        Assert.Equal(["mira", "mira"], (await server.Receive(2)).Select(sent => sent["user"]));
    }

    [Fact]
    public async Task The_publisher_gets_metrics_and_players_and_plans_three_notifications()
    {
        using EventServer server = new();
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        ServicesConfig.Instance.publisher = server.Endpoint;
        try
        {
            OstrelManager manager = OstrelManager.Instance;
            manager.InitOstrel();
            manager.AddMetric(OstrelManager.Metric.DebugMetric, 1);
            Game.Meta.Account record = Account.Instance.ToRecord();
            record.playerId = "mira";
            record.currentLeagueSeasonTimeLeft = 50 * 3600;
            Account.Instance.Init(record, true);
            List<Dictionary<string, object?>> events = await server.Receive(3);
            Assert.Equal(["metric", "registration", "login"], events.Select(sent => sent["event"]));
            Assert.Equal(259841L, ((Dictionary<string, object?>)events[0]["parameters"]!)["id"]);
            Assert.Equal("mira", events[^1]["user"]);

            manager.PlanNotificationForDailyReward();
            manager.PlanNotificationForDailyMarathon();
            manager.PlanNotificationForSeasonEnding();
            OstrelNotificationCenter
                .getInstance()
                .getPendingNotificationsWithCompletionHandler(pending =>
                {
                    Assert.Equal(["101", "102", "103"], pending.Select(plan => plan.Identifier));
                    Assert.Equal(86400, pending[1].Trigger!.TimeInterval);
                    Assert.InRange(pending[2].Trigger!.TimeInterval, 7000, 7200);
                    Assert.All(pending, plan => Assert.NotEmpty(plan.Title!));
                });
        }
        finally
        {
            ServicesConfig.Instance.publisher = new();
        }
    }

    [Fact]
    public void Screens_are_reported_in_detail_while_a_player_is_new()
    {
        AnalyticsRecorder service = AnalyticsRecorder.Install<AppMetricaManager>();
        _ = AppMetricaManager.Instance;
        service.Take();
        const string Opened = "TutorialMeta-ScreenOpened: UiScreen PlayerTotalBattleCount Wins";
        string heroes = string.Concat(TutorialConfig.WatchedHeroes.Select(hero => $" heroId_{hero.value}")),
            quests = string.Concat(TutorialConfig.WatchedQuests.Select(quest => $" questId_{quest.value}"));
        (UIScreens Screen, string? Detail)[] cases =
        [
            (UIScreens.ShopScreen, null),
            (UIScreens.MainScreen, "TutorialMeta-StartScreenFirstTime: SinceTutorialFinish"),
            (
                UIScreens.PrematchScreen,
                "TutorialMeta-PrematchScreen: PlayerTotalBattleCount Wins SincePlayButton"
            ),
            (
                UIScreens.PostmatchScreen,
                "TutorialMeta-PostmatchScreen: PlayerTotalBattleCount Kills Deaths Wins SinceBattleFinish"
            ),
            (
                UIScreens.CollectionScreen,
                $"TutorialMeta-CollectionScreen: PlayerTotalBattleCount{heroes} Preset 0 Preset 1 Preset 2"
            ),
            (UIScreens.QuestScreen, $"TutorialMeta-QuestScreen: PlayerTotalBattleCount{quests}"),
        ];
        Run(1);
        TutorialTimeHistory.RecordTime("TutorialFinishTime");
        foreach ((UIScreens screen, string? detail) in cases)
        {
            AnalyticsManager.Instance.ProcessTutorialMetrics(screen);
            string[] expected = detail == null ? [Opened] : [Opened, detail];
            Assert.Equal(expected.Select(Sort), service.Take().Select(Sort));
        }

        TutorialTimeHistory.RecordTime(UIScreens.PostmatchScreen);
        foreach ((float wait, string group) in new[] { (1f, "0-2"), (2f, "2-5"), (4f, "5-10"), (5f, "∞") })
        {
            Run(wait);
            AnalyticsManager.Instance.ProcessTutorialMetrics(UIScreens.MainScreen);
            Assert.Equal(
                ("TutorialMeta-StartScreen", group),
                (service.Sent[^1].Name, service.Sent[^1].Data!["SincePostmatch"])
            );
        }

        static string Sort(string line) => string.Join(' ', line.Split(' ').Order());
    }

    [Fact]
    public void An_event_that_cannot_be_gathered_is_told_as_such()
    {
        ExpectError("Event data collection fail: no league");
        AnalyticsRecorder service = AnalyticsRecorder.Install<DevToDevManager>();
        DevToDevManager.Instance.Add("Broken", _ => throw new InvalidOperationException("no league"));
        DevToDevManager.Instance.AddRewardMetric(
            "Quest",
            [new() { type = KitRewardType.SoftCurrency, value = 50 }, new() { type = KitRewardType.NoItem }],
            default
        );
        Assert.Equal(["EventDataCollectFail", "Reward", "Reward"], service.Sent.Select(e => e.Name));
        Assert.StartsWith("no league / ", (string)service.Sent[0].Data!["Error"]!);
        Assert.Equal(
            [(50, "Gold", "Other"), (-1, "Other", "Other")],
            service
                .Sent.Skip(1)
                .Select(e =>
                    ((int)e.Data!["Delta"]!, (string)e.Data["Currency"]!, (string)e.Data["TypeSpecific"]!)
                )
        );
    }

    [Fact]
    public void Events_of_matches_carry_the_state_of_the_player()
    {
        AnalyticsRecorder service = AnalyticsRecorder.Install<AmplitudeManager>();
        AmplitudeManager.Instance.EventMatchStarted(
            true,
            "Dockyard",
            7,
            12,
            LevelData.MissionType.Deathmatch,
            2,
            "eu"
        );
        Dictionary<string, object?> data = Assert.Single(service.Sent).Data!;
        Assert.Equal(29, data.Count);
        Assert.Equal(("Dockyard", 7ul, "Deathmatch"), (data["levelId"], data["matchId"], data["gameMode"]));
        HeroData top = GameDataConfig.Instance.heroes.MaxBy(hero => Account.Instance.GetHeroLevel(hero.id))!;
        Assert.Equal(top.id.GetName(), data["maxHeroName"]);
    }

    [Theory]
    [InlineData("Truck(Clone)", "Truck")]
    [InlineData("Truck (3)(Clone)", "Truck")]
    [InlineData(" (3)", " (3)")]
    public void Vehicles_are_told_by_the_name_of_their_kind(string name, string kind) =>
        Assert.Equal(kind, DevToDevManager.VehicleName(name));

    [Theory]
    [InlineData("2026-12-30 08:59:59", 0, "2026-12-30 09:00:00")]
    [InlineData("2026-12-30 09:00:00", 0, "2026-12-30 09:00:00")]
    [InlineData("2026-12-30 20:59:59", 7200, "2026-12-30 22:59:59")]
    [InlineData("2026-12-31 21:30:00", 7200, "2027-01-01 09:00:00")]
    public void Nobody_is_woken_by_a_reward(string now, long delay, string expected)
    {
        DateTimeOffset start = new(DateTime.Parse(now), TimeSpan.Zero);
        Assert.Equal(
            DateTime.Parse(expected),
            start.AddSeconds(OstrelManager.ShiftToMorning(start, delay)).DateTime
        );
    }

    [Fact]
    public void A_planned_notification_comes_once_and_a_newer_plan_replaces_it()
    {
        OstrelNotificationCenter center = OstrelNotificationCenter.getInstance();
        center.removeAllPendingNotifications();
        center.addNotification(OstrelNotification.Create("Old", "", 101, 0L));
        center.addNotification(OstrelNotification.Create("New", "", 101, 3600L));
        center.findPendingNotificationWithIdentifier("101", found =>
        {
            Assert.Equal(("New", "default", 3600L), (found!.Title, found.Sound, found.Trigger!.TimeInterval));
            Assert.Equal(60, (found.Trigger.FireDate!.Value - Clock.Utc.UtcDateTime).TotalMinutes, 1.0);
        });
        center.findPendingNotificationWithIdentifier("no number", Assert.Null);
        center.addNotification(
            OstrelNotification.Create(
                "Here",
                "",
                5,
                OstrelNotificationTrigger.TriggerWithLocation(default, true, false, false)
            )
        );
        center.getPendingNotificationsWithCompletionHandler(pending => Assert.Single(pending));
        center.removeAllPendingNotifications();
    }

    [Fact]
    public void Support_learns_who_asks_in_his_language()
    {
        Assert.Equal("pt", HelpshiftManager.Locale(TextsManager.Language.Brazil));
        Dictionary<string, object?> map = HelpshiftManager.GetCustomDataConfigMap();
        Assert.Equal(["new user"], (string[])map["hs-tags"]!);
        Dictionary<string, object?> data = (Dictionary<string, object?>)map["hs-custom-metadata"]!;
        Assert.Equal((15, "0.00%"), (data.Count, data["Winrate"]));

        TestDesktop window = new();
        Window = window;
        Restart();
        Account.Instance.PlayerId = "Ada & Bo";
        HelpshiftManager.Instance.Install(new SupportSite("https://help.example/"));
        HelpshiftManager.Instance.ShowFAQs();
        string address = Assert.Single(window.Opened);
        Assert.StartsWith(
            "https://help.example/en/faq?hs-tags=new%20user&Player%20Id=Ada%20%26%20Bo&Nickname=",
            address
        );
        Assert.DoesNotContain(UserUtils.DeviceId, address);
    }

    [Fact]
    public void Maintenance_is_switched_from_afar_and_stays_without_a_word()
    {
        ServicesConfig.Instance.remoteSettings = "https://skirmaro.example/settings";
        try
        {
            MaintenanceManager manager = MaintenanceManager.Instance;
            foreach (string json in new[] { "{\"maintenance\": true}", "{}", "no json", "[1]" })
            {
                RemoteSettings.Apply(json);
                Assert.True(manager.HasMaintenance, json);
            }
            RemoteSettings.Apply("{\"maintenance\": false}");
            Assert.False(manager.HasMaintenance);
        }
        finally
        {
            ServicesConfig.Instance.remoteSettings = "";
        }
    }

    /// <summary>Music resumes however the video ends.</summary>
    [Fact]
    public void A_watched_video_brings_its_reward_and_an_interrupted_one_nothing()
    {
        FakeVideoAds ads = new();
        IronSourceManager.Service = ads;
        ServicesConfig.Instance.adsKey = "k3y";
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Prefs.Set("IronSource_LastUsedPlayerId", "mira");
        _ = IronSourceManager.Instance;
        ServicesConfig.Instance.adsKey = "";
        Assert.True(IronSourceManager.IsRewardedVideoAvailable);
        Assert.Equal("mira", ads.User);
        VideoAdManager videos = VideoAdManager.Instance;
        Reward[] prize = [new() { type = KitRewardType.SoftCurrency, value = 50 }];
        Mixer.Set("music", -12);
        int got = 0;

        videos.ShowStoreRewardedVideo(rewards => got += rewards.Length, false);
        Assert.Equal(("STORE", -80), (ads.Placement, Mixer.Get("music")));
        ads.End();
        ads.Close();
        Assert.Equal(-12, Mixer.Get("music"));
        videos.OnItemNotification(Status.Ok, prize);
        Assert.Equal(1, got);

        videos.ShowStoreRewardedVideo(rewards => got += rewards.Length, false);
        ads.Close();
        Assert.Equal(-12, Mixer.Get("music"));
        videos.OnItemNotification(Status.Ok, prize);
        videos.ShowStoreRewardedVideo(rewards => got += rewards.Length, false);
        ads.Fail();
        Assert.Equal((1, -12), (got, Mixer.Get("music")));
    }

    [Fact]
    public void Records_for_services_are_whole_but_their_text_shows_no_secret()
    {
        ExpectError("Login failed");
        OstrelServiceParams service = OstrelServiceParams.initWithAppId("123", "s3cret");
        OstrelExternalSDKParams outside = new()
        {
            AppsFlyerParams = OstrelAppsFlyerParams.initWithKeyAndID("s3cret", ""),
        };
        OstrelAuthenticationCredential credential = new()
        {
            UserIdentifier = "mira",
            AccessToken = new() { AccessToken = "s3cret", TokenSecret = "s3cret" },
        };
        Assert.Equal("s3cret", service.ToDictionary()["appSecret"]);
        Assert.DoesNotContain("s3cret", $"{service}{outside}{credential}{credential.AccessToken}");

        Logged.Clear();
        OstrelManager.OnLogin(null, new OstrelError(), () => Assert.Fail("Nobody logged in"));
        Assert.Equal("", OstrelManager.SocialUserId);
    }

    [Fact]
    public void Tokens_are_read_leniently_and_expire()
    {
        OstrelAuthenticationAccessToken token = OstrelAuthenticationAccessToken.objectFromDictionary(
            (Dictionary<string, object?>?)
                Json.Deserialize(
                    "{\"userId\":\"mira\",\"accessToken\":5,\"authorizedScopes\":[\"email\",\"wall\",\"?\"],\"socialId\":\"7\"}"
                )
        )!;
        Assert.Equal(
            ("mira", null, OstrelAuthenticationNetwork.GoogleGames),
            (token.UserId, token.AccessToken, token.SocialId)
        );
        Assert.Equal(
            [
                OstrelAuthenticationScope.FacebookEmail,
                OstrelAuthenticationScope.KindlenetWall,
                (OstrelAuthenticationScope)(-1),
            ],
            token.AuthorizedScopes
        );
        Assert.True(token.isExpired());
        token.ExpirationDate = 0;
        Assert.False(token.isExpired());
        // Beyond the 32-bit limit in 2038.
        token.ExpirationDate = 4e9;
        Assert.False(token.isExpired());
    }

    [Fact]
    public void Json_keeps_what_it_is_given()
    {
        Assert.Equal("{\"a\" : 1}", Json.Serialize(new Dictionary<string, object?> { ["a"] = 1 }));
        Assert.Equal(
            "\n{\n    \"a\" : 1\n}",
            Json.Serialize(new Dictionary<string, object?> { ["a"] = 1 }, true)
        );
        Assert.Equal("{}", Json.Serialize(new Dictionary<string, object?>()));
        Assert.Equal(
            "[\"\\u00fc\\n\\\"\",true,null,0.5]",
            Json.Serialize(new object?[] { "ü\n\"", true, null, 0.5f })
        );
        Assert.Equal(
            [1L, 2.5, "x\ty", true, null, 1e5, 1e20],
            (List<object?>)Json.Deserialize("[1, 2.5, \"x\\ty\", true, null, 1e5, 100000000000000000000]")!
        );
        Assert.Null(Json.Deserialize("{\"a\":"));
        Assert.Null(Json.Deserialize(new string('[', 100000)));
    }
}
