/*
 * Sends gameplay events to Amplitude together with a snapshot of the player's state. The tutorial,
 * level and match methods hand a name and their own values to Send, which gathers the snapshot
 * through PrepareUserProperties, lays the values over it and passes the result to the service. A
 * failure while gathering is reported and leaves the snapshot empty, so the event still goes out.
 * The snapshot is read during the call, so Account and the other singletons must already hold the
 * state that the event is meant to show.
 */
namespace Game;

/// <summary>Analytics service that receives the player's state with each event.</summary>
public sealed class AmplitudeManager : AnalyticsWrapper<AmplitudeManager>
{
    /// <summary>Result of a match.</summary>
    public readonly record struct MatchOutcome(
        bool againstBots,
        int botsCount,
        int assists,
        int deaths,
        int deltaMMR,
        int deltaScore,
        int disconnectsCount,
        bool isOnline,
        int kills,
        string levelId,
        ulong matchId,
        int matchTime,
        int presetChangesCount,
        bool win,
        int squadSize,
        string winnerTeam,
        LevelData.MissionType gameMode
    );

    protected override ServicesConfig.Endpoint Endpoint => ServicesConfig.Instance.amplitude;
    protected override string ServiceName => "Amplitude";

    public Dictionary<string, object?> PrepareUserProperties()
    {
        // One exception anywhere in the collection discards the whole snapshot: the caller gets an
        // empty dictionary, not a partial one.
        try
        {
            return CollectUserProperties();
        }
        catch (Exception e)
        {
            EventDataCollectFailMetric("UserPropertiesCollection", e);
            return [];
        }
    }

    private static Dictionary<string, object?> CollectUserProperties()
    {
        Account account = Account.Instance;
        (int topLevel, string topName, ItemRarity topRarity) = (0, "", ItemRarity.Common);
        // Heroes at level 0 affect neither maximum. Level and rarity are tracked apart, so they
        // may come from different heroes. The strict comparison keeps the first hero on a tie:
        // levels 3, 5, 5 give level 5 and the second hero's name. With no hero above level 0 the
        // results stay 0, an empty name and Common.
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
        {
            int level = account.GetHeroLevel(hero.id);
            if (level > topLevel)
                (topLevel, topName) = (level, hero.id.GetName() ?? "");
            if (level > 0 && hero.rarity > topRarity)
                topRarity = hero.rarity;
        }
        return new()
        {
            ["timestamp"] = Clock.Utc.ToUnixTimeSeconds(),
            ["softBalance"] = account.SoftCurrency,
            ["softCurrencyEarned"] = account.TotalSoftCurrency,
            ["softCurrencySpent"] = account.SoftCurrencySpent,
            ["hardBalance"] = account.HardCurrency,
            ["hardCurrencyEarned"] = account.TotalHardCurrency,
            ["hardCurrencySpent"] = account.HardCurrencySpent,
            ["name"] = account.Name,
            ["mmr"] = account.Rating,
            ["league"] = account.CurrentLeague.GetName(),
            ["subLeague"] = account.CurrentSubLeague.GetName(),
            ["friendsCount"] = Friends.Instance.FriendsCount,
            ["currentGraphicsPreset"] = $"{GraphicsQualityManager.GetCurrentQualityPreset()}",
            ["advertiserId"] = IronSourceManager.AdvertiserId,
            ["accountLevel"] = account.AccountLevel,
            ["appActiveTime"] = AnalyticsManager.Instance.ActiveTime,
            ["hasPremium"] = account.HasPremium,
            ["matchCount"] = account.MatchesCount,
            ["matchWin"] = account.WinsCount,
            ["maxHeroLevel"] = topLevel,
            ["maxHeroName"] = topName,
            ["maxHeroRarity"] = $"{topRarity}",
        };
    }

    private void Send(string eventName, params ReadOnlySpan<(string key, object? value)> extra)
    {
        // Checked before the snapshot is built, so a disabled service costs no collection work.
        // IsSending must imply a non-null Service, because the call below does not test for it.
        if (!IsSending)
            return;
        Dictionary<string, object?> data = PrepareUserProperties();
        // Event values are written last and by indexer, so a key that also exists in the snapshot
        // is replaced, where Add would throw.
        foreach ((string key, object? value) in extra)
            data[key] = value;
        Service!.Send(eventName, data);
        Logger.Log($"Amplitude: Sent event {eventName}");
    }

    public void EventTutorialStart() => Send("TutorialStart");

    public void EventTutorialFinish() => Send("TutorialFinish");

    /// <summary>
    /// Passes no level of its own: the new level reaches the event through accountLevel, so the
    /// account must be updated first.
    /// </summary>
    public void EventLevelUp() => Send("LevelUp");

    /// <param name="matchmakingTime">In seconds.</param>
    public void EventMatchStarted(
        bool isOnline,
        string levelId,
        ulong matchId,
        int matchmakingTime,
        LevelData.MissionType gameMode,
        int squadSize,
        string region
    ) =>
        Send(
            "MatchStarted",
            ("isOnline", isOnline),
            ("levelId", levelId),
            ("matchId", matchId),
            ("matchmakingTime", matchmakingTime),
            ("gameMode", $"{gameMode}"),
            ("squadSize", squadSize),
            ("region", region)
        );

    /// <summary>
    /// The average FPS is not part of the outcome; it is read from DevToDevManager during this
    /// call.
    /// </summary>
    public void EventMatchFinished(MatchOutcome match) =>
        Send(
            "MatchFinished",
            ("againstBots", match.againstBots),
            ("botsCount", match.botsCount),
            ("assists", match.assists),
            ("deaths", match.deaths),
            ("deltaMMR", match.deltaMMR),
            ("deltaScore", match.deltaScore),
            ("disconnectsCount", match.disconnectsCount),
            ("isOnline", match.isOnline),
            ("kills", match.kills),
            ("levelId", match.levelId),
            ("matchId", match.matchId),
            ("matchTime", match.matchTime),
            ("presetChangesCount", match.presetChangesCount),
            ("win", match.win),
            ("squadSize", match.squadSize),
            ("winnerTeam", match.winnerTeam),
            ("averageFps", DevToDevManager.Instance.AverageFps),
            ("gameMode", $"{match.gameMode}")
        );

    public void EventDataCollectFailMetric(string eventName, Exception failure) =>
        ReportFailure(eventName, failure);

    public void CheckEvent_DebugOnly()
    {
        Logger.Log("Amplitude: Check event started");
        // Goes straight to the service, without the IsSending check or the player snapshot. With
        // no service the event is skipped, yet both log lines are still written.
        Service?.Send("Test Event", new() { ["Test 1"] = "A", ["Test 2"] = 100 });
        Logger.Log("Amplitude: Check event completed");
    }
}
