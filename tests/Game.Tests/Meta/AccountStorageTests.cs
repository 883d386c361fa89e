using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Meta;

/// <summary>The saved offline account, and damage to its files between two starts.</summary>
public class AccountStorageTests : GameTest
{
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    private static Account Account => Game.Account.Instance;
    private string KeysFile => Path.Combine(Data, "keys.json");
    private string BackupFile => KeysFile + ".backup";

    private sealed class WrongClock(TimeSpan error) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + error;
    }

    private sealed class StoppedClock : TimeProvider
    {
        private readonly DateTimeOffset _time = new(2031, 5, 6, 7, 8, 9, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => _time;
    }

    private void RestartWith(TimeProvider clock)
    {
        Restart();
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                TimeProvider = clock,
            }
        );
    }

    /// <summary>The warning that the lobby shows after the next start and the first change.</summary>
    /// <param name="isLate">It comes only after some seconds, because the reason may pass by itself.</param>
    private string GetWarning(bool isLate)
    {
        Restart();
        // The player leaves when asked for consent.
        PrelaunchScene.Open();
        Run(0.1f);
        Restart();
        _ = Account;
        // The game ends before the lobby can show it.
        Restart();
        Scenes.Load("Lobby");
        Change(record => record.rating++);
        Run(0.5f);
        if (isLate)
            SpinWait.SpinUntil(
                () =>
                {
                    Run(0.03f);
                    return DialogMessageScreen.IsShown;
                },
                10_000
            );
        return DialogMessageScreen.IsShown
            ? GameUI
                .GetScreen(UIScreens.DialogMessageScreen)!
                .Object.Find("Prompt/Message")!
                .Get<LocalizationText>()!
                .Value
            : "";
    }

    public static TheoryData<string, long, string> Damages =>
        new()
        {
            { "nothing", 2000, "" },
            { "empty", 1000, "The last save was damaged" },
            { "zeroed", 1000, "The last save was damaged" },
            { "cut", 1000, "The last save was damaged" },
            { "account", 1000, "The last save was damaged" },
            { "leagues", 1000, "The last save was damaged" },
            { "both files", 500, "so is its copy" },
            { "both accounts", 500, "so is its copy" },
            { "unreadable", 1000, "can't be saved" },
            { "full disk", 2000, "can't be saved" },
        };

    [Theory]
    [MemberData(nameof(Damages))]
    public void At_most_the_last_save_is_lost_and_the_player_is_told(
        string damage,
        long expectedMoney,
        string expectedWarning
    )
    {
        foreach (long money in new[] { 1000, 2000 })
        {
            Change(record => (record.softCurrency, record.leagueStarPoints) = (money, (int)money / 100));
            Restart();
        }
        string text = File.ReadAllText(KeysFile);
        FileStream? holder = null;
        switch (damage)
        {
            case "empty":
                File.WriteAllText(KeysFile, "");
                break;
            case "zeroed":
                File.WriteAllBytes(KeysFile, new byte[text.Length]);
                break;
            case "cut":
                File.WriteAllText(KeysFile, text[..(text.Length / 2)]);
                break;
            // A flipped bit in the name of a required field.
            case "account":
                Spoil(KeysFile, "_avatar\\u0022:{\\u0022value");
                break;
            case "leagues":
                Spoil(KeysFile, "season\\u0022:{\\u0022value");
                break;
            case "both files":
                File.WriteAllText(KeysFile, "");
                File.WriteAllText(BackupFile, "");
                break;
            case "both accounts":
                Spoil(KeysFile, "_avatar\\u0022:{\\u0022value");
                Spoil(BackupFile, "_avatar\\u0022:{\\u0022value");
                break;
            case "unreadable":
                holder = new(KeysFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
                break;
            case "full disk":
                Directory.CreateDirectory(KeysFile + ".new");
                break;
        }
        string warning = GetWarning(isLate: damage == "full disk");
        Assert.True(warning == expectedWarning || expectedWarning != "" && warning.Contains(expectedWarning));
        Assert.Equal(expectedMoney, Account.SoftCurrency);
        Assert.Equal(expectedMoney == 500 ? 0 : expectedMoney / 100, Account.LeagueStarPoints);
        holder?.Dispose();
        if (damage == "unreadable")
            Assert.Equal(text, File.ReadAllText(KeysFile));

        static void Spoil(string file, string name)
        {
            string text = File.ReadAllText(file);
            Assert.Contains(name, text);
            File.WriteAllText(file, text.Replace(name, name[..^1] + "d"));
        }
    }

    /// <summary>A save file edited by hand: every list has a null entry and every time is out of range.</summary>
    [Theory]
    [InlineData(",null]", "9000000000000000000")]
    [InlineData(",null]", "-5")]
    [InlineData("]", "null")]
    public void An_edited_account_can_still_be_played(string end, string time)
    {
        _ = Account;
        Restart();
        foreach (string key in new[] { "OfflineAccount0.994", "OfflineOffice0.994" })
        {
            string text = Prefs.GetString(key).Replace("]", end).Replace("[,", "[");
            foreach (string name in new[] { "Ticks", "Time", "SavedAt", "Seconds", "_playerId" })
                text = System.Text.RegularExpressions.Regex.Replace(
                    text,
                    $"{name}\":(-?\\d+|\"\")",
                    $"{name}\":{time}"
                );
            Prefs.Set(key, text);
        }
        Prefs.Save();
        Restart();
        KitData chest = KitsConfig.Instance.kits[0];
        int got = 0;
        Account.BuyKitForVirtual(
            chest.id,
            chest.type,
            chest.basePrice,
            rewards => got = rewards.Length,
            null
        );
        Assert.NotEqual(0, got);
        Assert.True(Account.LeagueSeasonEndTime > Clock.Utc.UtcDateTime);
    }

    /// <summary>By how many hours the device's clock is wrong during one session.</summary>
    [Theory]
    [InlineData(40 * 24)]
    [InlineData(10 * 365 * 24)]
    [InlineData(20 * 365 * 24)] // beyond the 32-bit limit in 2038
    [InlineData(-72)]
    public void A_wrong_clock_does_no_lasting_harm(int hours)
    {
        Change(record =>
        {
            record.hardCurrency = 1000;
            record.leagueStarPoints = 500;
            record.leagueReachedRewardsClaimed = [1, 2, 3];
        });
        KitData premium = KitsConfig.Instance.GetKit(PremiumConfig.Instance.premiumKit)!;
        Account.BuyKitForVirtual(premium.id, premium.type, premium.basePrice, null, null);
        DateTime premiumEnd = Account.PremiumExpirationTime;
        LeagueSeasonId own = Account.LeagueCurrentSeason;
        DateTime end = Account.LeagueSeasonEndTime;
        RestartWith(new WrongClock(TimeSpan.FromHours(hours)));
        Account.ClaimDailyReward(null, null);
        Account.ClaimDailyMarathonReward(null, null);
        Change(record =>
            record.completedQuests = [
                .. QuestsConfig
                    .Instance.GetQuestPool(TutorialConfig.Instance.UnlockRegularQuestsAfterPool)!
                    .quests.Select(quest => quest.id.value),
            ]
        );
        // A clock without a battery may start earlier than the last time.
        RestartWith(new WrongClock(TimeSpan.FromHours(Math.Min(hours, 2 * hours))));
        Assert.NotEmpty(Account.GetQuestGroups());
        Change(record => record.rating++);

        Restart();
        Assert.True(Account.HasPremium);
        DateTime now = Clock.Utc.UtcDateTime;
        Assert.Equal(premiumEnd, Account.PremiumExpirationTime, TimeSpan.FromSeconds(5));
        Assert.Equal((own, 500), (Account.LeagueCurrentSeason, Account.LeagueStarPoints));
        Assert.Equal([1, 2, 3], Account.LeagueReachedRewardsClaimed.Select(id => id.value));
        Assert.Equal(end, Account.LeagueSeasonEndTime, TimeSpan.FromSeconds(5));
        Assert.True(Account.NextDailyRewardTime <= now.AddHours(20));
        Assert.True(Account.NextDailyMarathonRewardTime <= now.AddDays(1));
        Assert.True(Account.NextPeriodicRewardTime <= now);
        Assert.All(Account.GetQuestGroups(), group =>
            Assert.InRange(
                Account.GetQuestGroupTimeLeft(group.period).TotalMinutes,
                0,
                QuestsConfig.Instance.GetQuestPeriodData(group.period)!.timeoutMinutes
            )
        );
    }

    /// <summary>Every field gets a different value, so that a field missing from a copy is found.</summary>
    [Fact]
    public void Nothing_is_forgotten_on_the_wire_in_the_model_or_in_the_store()
    {
        StoppedClock clock = new();
        RestartWith(clock);
        Game.Meta.Account record = Account.ToRecord();
        Filler filler = new();
        filler.Fill(record);
        Adapt(record);
        new OfflineServer(record).Renew();
        JsonObject expected = Describe(record);

        MemoryStream sent = new();
        record.List(new Wire(sent));
        Game.Meta.Account received = new();
        received.List(new Wire(sent.ToArray()));
        AssertSame(expected, Describe(received), []);

        Account.Init(record, true);
        string[] notInModel =
        [
            "version",
            "serverTimeUtcSeconds",
            "rateUsEnabledIos",
            "customRateUsEnabledIos",
        ];
        AssertSame(expected, Describe(Account.ToRecord()), notInModel);

        RestartWith(clock);
        AssertSame(
            expected,
            Describe(Account.ToRecord()),
            [.. notInModel, "chestsByRarity", "rouletteRewardAvailable", "instantRewardAvailable"]
        );
    }

    private static JsonObject Describe(Game.Meta.Account record) =>
        JsonSerializer.SerializeToNode(record, Form)!.AsObject();

    private static void AssertSame(JsonObject expected, JsonObject actual, string[] except)
    {
        foreach ((string name, JsonNode? value) in expected)
            if (!except.Contains(name) && !JsonNode.DeepEquals(value, actual[name]))
                Assert.Fail($"{name}: {value} became {actual[name]}");
    }

    /// <summary>Corrects fields that must be consistent with each other.</summary>
    private static void Adapt(Game.Meta.Account record)
    {
        // Primary and secondary weapons are told apart by the catalogue.
        record.primaryWeapons[^1].id = record.primaryWeapons[^2].id;
        record.primaryWeapons = [.. record.primaryWeapons[..^2], record.primaryWeapons[^1]];
        record.secondaryWeapons[^1].id = record.secondaryWeapons[^2].id;
        record.secondaryWeapons = [.. record.secondaryWeapons[..^2], record.secondaryWeapons[^1]];
        // These have no shards, though the network format has a field for them.
        record.avatars[^1].shards =
            record.flags[^1].shards =
            record.vanityItems[^1].shards =
            record.emojiItems[^1].shards =
                0;
        record.heroes[^1].restTimeout = 0;
        record.shopSlots[^1].cfg = "state=active|offerIndex=2";
        record.demoMedal1 = record.demoMedal2 = record.demoMedal3 = record.medals[^1].id;
        record.chestsByRarity = [1, 2, 3, 4, 5, 6];
        record.numShopPropagandaCratesWatched = ShopConfig.Instance.videoAdBonusViewsCount;
        QuestsPeriodData period = QuestsConfig.Instance.GetQuestPeriodData(QuestsPoolData.QuestPeriod.Daily)!;
        Game.Meta.Account.Quest quest = record.quests[^1];
        (quest.id, quest.period) = (
            QuestsConfig.Instance.GetQuestPool(period.questPoolGroups[0])!.quests[0].id.value,
            period.type
        );
        record.quests = [quest];
        Game.Meta.Account.QuestGroup group = record.questGroups[^1];
        (group.period, group.allQuestIds, group.numQuestsAddedByVideoAds) = (period.type, [quest.id], 0);
        record.questGroups = [group];
    }

    private sealed class Filler
    {
        private int _last;

        /// <summary>Adds one record to each list and keeps the account's initial ones.</summary>
        public void Fill(object record)
        {
            foreach (FieldInfo field in record.GetType().GetFields())
                if (
                    field.GetValue(record) is Array { Length: > 0 } list
                    && field.FieldType.GetElementType()!.IsClass
                    && list is not string[]
                )
                {
                    Array longer = Array.CreateInstance(field.FieldType.GetElementType()!, list.Length + 1);
                    list.CopyTo(longer, 0);
                    longer.SetValue(Make(field.FieldType.GetElementType()!), list.Length);
                    field.SetValue(record, longer);
                }
                else
                    field.SetValue(record, Make(field.FieldType));
        }

        private object Make(Type type)
        {
            _last = _last % 100 + 1;
            if (type == typeof(string))
                return "text" + _last;
            if (type == typeof(bool))
                return true;
            if (type == typeof(DateTime))
                return Clock.Local.DateTime.Date.AddDays(1);
            if (type.IsEnum)
                return Enum.ToObject(type, 1);
            if (type.IsArray)
            {
                Array list = Array.CreateInstance(type.GetElementType()!, 1);
                list.SetValue(Make(type.GetElementType()!), 0);
                return list;
            }
            if (type.IsPrimitive)
                return Convert.ChangeType(_last, type);
            object made = Activator.CreateInstance(type)!;
            Fill(made);
            return made;
        }
    }
}
