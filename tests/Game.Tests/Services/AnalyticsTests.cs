using Engine;
using Game.Meta;
using Utils;
using EventParams = Utils.AnalyticsManager.EventParams;
using Reward = Game.KitItemsListData.Reward;

namespace Game.Tests.Services;

public sealed class AnalyticsTests : GameTest, IAnalyticsTransport
{
    private readonly List<(string Name, Dictionary<string, object?> Data)> _events = [];
    private AnalyticsManager _analytics = null!;

    public AnalyticsTests() => Listen();

    private void Listen()
    {
        _analytics = AnalyticsManager.Instance;
        _analytics.RegisterExternalAnalytic(this);
    }

    void IAnalyticsTransport.TrackEvent(string eventName, Dictionary<string, object?> eventData) =>
        _events.Add((eventName, new(eventData)));

    private string[] Names => [.. _events.Select(e => e.Name)];

    [Fact]
    public void An_event_carries_who_plays_and_whether_it_is_new()
    {
        _analytics.UIElementClick("iconSoftCurrency");
        _analytics.UIElementClick("iconSoftCurrency");
        Assert.Equal([true, false], _events.Select(e => e.Data["firstTime"]));
        Assert.Equal(Account.Instance.PlayerId, _events[0].Data["playerId"]);
        Assert.Equal(
            ("", "", ""),
            (_events[0].Data["clanId"], _events[0].Data["tag"], _events[0].Data["deepLink"])
        );
        Assert.Equal(26, _events[0].Data.Count);
    }

    [Fact]
    public void Masks_add_their_parameters_and_gaps_none()
    {
        Dictionary<string, object?> data = [];
        _analytics.AddEventArgs(data, (EventParams)8);
        Assert.Empty(data);
        _analytics.AddEventArgs(data, (EventParams)15956);
        Assert.Equal(
            "levelId missionType primaryWeapon primaryWeaponLevel secondaryWeapon secondaryWeaponLevel "
                + "firstAbility firstAbilityLevel secondAbility secondAbilityLevel hero heroLevel "
                + "graphicQuality connectType",
            string.Join(' ', data.Keys)
        );
        Assert.Equal("Undefined", data["levelId"]);
    }

    [Fact]
    public void A_report_that_fails_harms_nobody_and_is_tried_again()
    {
        int tries = 0;
        AnalyticsManager.HandleUniqueEvent("once", () => throw new InvalidOperationException($"{++tries}"));
        AnalyticsManager.HandleUniqueEvent("once", () => tries++);
        AnalyticsManager.HandleUniqueEvent("once", () => tries++);
        Assert.Equal(2, tries);
        ExpectError("InvalidOperationException");
    }

    [Fact]
    public void Spent_currency_adds_up_until_the_next_purchase()
    {
        _analytics.CurrencySpent("Hard", 50, "", "", "");
        _analytics.CurrencySpent("Hard", 50, "", "", "");
        Assert.Equal([0, 50], _events.Select(e => e.Data["currencySpentSinceLastPremiumPurchase"]));
        Assert.Equal(100, Prefs.GetInt("HardSpentSinceLastPremiumPurchase"));

        _events.Clear();
        KitData kit = KitsConfig.Instance.kits[0];
        Reward[] gems = [new() { type = KitRewardType.HardCurrency, value = 500 }];
        _analytics.KitPurchasedForVirtual(kit, gems, false);
        _analytics.KitPurchasedForVirtual(kit, gems, false);
        Assert.Equal(0, Prefs.GetInt("HardSpentSinceLastPremiumPurchase"));
        Assert.Equal(1000, Prefs.GetInt("HardEarnedByLastPremiumPurchase"));
        Assert.Equal(
            "kitPurchase FirstTimeKitIsBought CurrencySpent CurrencyEarned kitPurchase CurrencySpent CurrencyEarned",
            string.Join(' ', Names)
        );
    }

    [Fact]
    public void Rewards_without_currency_and_empty_sums_tell_nothing()
    {
        _analytics.CurrencyEarned([new Reward { type = KitRewardType.Avatar, value = 3 }], "Quest");
        _analytics.CurrencyEarned(PriceType.Soft, 0, "Quest");
        _analytics.RouletteAttempt([new() { state = MatchDoneEvent.RouletteResultState.Ignore }], true);
        Assert.Empty(_events);
        _analytics.RouletteAttempt(
            [new(), new(), new() { state = MatchDoneEvent.RouletteResultState.Fail }],
            false
        );
        Assert.Equal(2, Assert.Single(_events).Data["result"]);
    }

    [Fact]
    public void A_battle_only_counts_and_tells_of_first_times_in_the_next_frame()
    {
        WeaponClass weapon = new(1);
        _analytics.TrackKillInBattle(DamageType.Vehicle, weapon, isBot: false, isOnline: false);
        Fight();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            Fight();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Empty(_events);
        Run(0.1f);
        Assert.Equal(["FirstTimeVehicleKill", "FirstTimeRealPlayerKill"], Names);
        Assert.Equal("0", _events[0].Data["isOnlineMatch"]);
        _analytics.TrackKillInBattle(DamageType.Vehicle, weapon, true, isOnline: true);
        Run(0.1f);
        Assert.Equal(("FirstTimeVehicleKill", "1"), (_events[^1].Name, _events[^1].Data["isOnlineMatch"]));

        void Fight()
        {
            _analytics.TrackKillInBattle(DamageType.Vehicle, weapon, false, false);
            _analytics.TrackDeathInBattle();
            DevToDevManager.Instance.AddVehicleActionMetric(1, "Truck", "Exit", default);
        }
    }

    [Fact]
    public void Only_the_time_while_the_window_is_open_is_active()
    {
        MovedClock time = new();
        Start(new() { TimeProvider = time });
        _analytics = AnalyticsManager.Instance;
        Run(0.1f);
        time.Now += TimeSpan.FromSeconds(10);
        App.SetPaused(true);
        time.Now += TimeSpan.FromHours(1);
        App.SetPaused(false);
        time.Now += TimeSpan.FromSeconds(5);
        App.SetPaused(true);
        time.Now += TimeSpan.FromHours(1);
        App.Quit();
        Run(0.03f);
        Assert.Equal(15, Prefs.GetInt("pref_app_active_time"));
    }

    private sealed class MovedClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 12, 0, 0, default);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    [Fact]
    public void The_result_of_an_online_match_is_reported_as_online()
    {
        AnalyticsRecorder amplitude = AnalyticsRecorder.Install<AmplitudeManager>();
        try
        {
            MatchDoneEvent result = new();
            // The match is over when its result is reported.
            ClientManager.Instance.ShowDebugGameResult(result);
            _analytics.MatchStats_Vesk1(result, false, false);
            Assert.Equal(true, Assert.Single(amplitude.Sent).Data!["isOnline"]);
        }
        finally
        {
            AnalyticsRecorder.Remove<AmplitudeManager>();
        }
    }

    [Fact]
    public void Presets_can_be_changed_in_an_offline_battle()
    {
        _analytics.RoundOfflineStarted("Dockyard", LevelData.MissionType.Deathmatch);
        foreach (int preset in new[] { 2, 1, 0, 99, -1 })
            _analytics.ChangedLoadout(preset);
        _analytics.RoundOfflineFinished();
        Assert.Equal(["RoundOfflineStarted", "RoundOfflineFinished"], Names);
        Assert.Equal("Dockyard", _events[1].Data["levelId"]);
        Assert.Contains("fps9999", _events[1].Data.Keys);
        Assert.DoesNotContain("latency50", _events[1].Data.Keys);
    }

    [Theory]
    [InlineData(99, 60, 1, 10, 60, 10)]
    [InlineData(1, 75, 1, -3, 60, 0)]
    [InlineData(0, 0, 0, 0, 0, 0)]
    public void Percentiles_tell_what_so_many_frames_reach(
        int good,
        int goodFps,
        int bad,
        int badFps,
        int half,
        int worst
    )
    {
        AnalyticsManager.PercentilesCalculator fps = new("fps", 0, 60, 1, 50, 99.99f);
        for (int i = 0; i < good; i++)
            fps.AddMeasure(goodFps);
        for (int i = 0; i < bad; i++)
            fps.AddMeasure(badFps);
        Dictionary<string, object?> data = [];
        fps.FillParams(data);
        Assert.Equal((half, worst), (data["fps50"], data["fps9999"]));
    }

    [Fact]
    public void A_low_latency_is_a_good_one()
    {
        AnalyticsManager.PercentilesCalculator latency = new("latency", 5000, 0, 50, 50, 99.9f);
        foreach (int value in new[] { 149, 149, 149, 7000 })
            latency.AddMeasure(value);
        Dictionary<string, object?> data = [];
        latency.FillParams(data);
        Assert.Equal((100, 5000), (data["latency50"], data["latency999"]));
    }

    [Theory]
    [InlineData(9, 20, "40")]
    [InlineData(5, 5, "100")]
    [InlineData(0, 7, "0")]
    [InlineData(0, 0, "0")]
    public void Win_rates_are_rounded_to_tens(int wins, int matches, string text) =>
        Assert.Equal(text, AnalyticsManager.WinRate(wins, matches));
}
