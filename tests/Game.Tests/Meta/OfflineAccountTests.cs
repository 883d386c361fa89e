using System.Text.Json;
using Engine;
using Counter = Game.QuestData.Counter;

namespace Game.Tests.Meta;

public class OfflineAccountTests : GameTest
{
    private static HeroId Hero(string name) => new(AbstractEnum.GetElementValueByName<HeroIdEnum>(name));

    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    private static Account Account => Game.Account.Instance;

    [Fact]
    public void A_new_player_has_what_is_free_and_finds_everything_again()
    {
        Assert.Equal("Commander", Account.Name);
        Assert.Equal((500, 50, 1), (Account.SoftCurrency, Account.HardCurrency, Account.AccountLevel));
        Assert.Equal(3, Account.Presets.Count);
        Assert.All(Account.Presets, preset => Assert.Equal(1, Account.GetHeroLevel(preset.heroId)));
        Assert.All(Account.Presets, preset =>
            Assert.Equal(1, Account.GetWeaponLevel(preset.primaryWeaponId))
        );
        Assert.False(Account.IsHeroUnlocked(Hero("Brennick")));

        WeaponId weapon = Account.Presets[0].primaryWeaponId;
        Account.BuyWeapon(weapon, default, PriceType.Soft, 1, 0, null, null);
        Assert.True(Account.WasWeaponUpgraded(weapon));
        Assert.False(Account.WasWeaponUpgraded(weapon));
        Account.UnlockHero(Hero("Mira"), 4, 150, null, null);
        Account.ChangeName("A name much too long", null, null);
        Account.UpdatePresets(2, Account.Presets, null, null);
        Assert.Equal(400, Account.SoftCurrency);
        int quests = Account.GetQuestIds().Count;

        Restart();
        Assert.Equal((400, "A name much t"), (Account.SoftCurrency, Account.Name));
        Assert.Equal((2, 2), (Account.GetWeaponLevel(weapon), Account.GetHeroLevel(Hero("Mira"))));
        Assert.Equal((2, 2), (Account.ActivePreset, LocalSettings.Instance.ActivePreset));
        Assert.Equal(quests, Account.GetQuestIds().Count);
        Assert.Equal(2, ClientManager.Instance.GetPreset(0).primaryWeapon.level);
    }

    [Fact]
    public void The_stored_record_keeps_its_form()
    {
        Account.Save();
        string text = Prefs.GetString("OfflineAccount0.994");
        Assert.StartsWith("{\"_premiumExpirationTicks\":0,\"_playerId\":\"", text);
        Assert.Contains("\"_avatar\":{\"value\":1}", text);
        Assert.Contains("\"_medalDemoSlot1\":{\"id\":{\"value\":0},\"grade\":{\"value\":0}", text);
        Assert.DoesNotContain("wasUpgraded", text);
    }

    /// <summary>In older accounts the inventory also counted equipped items.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_piece_of_equipment_is_worn_once_and_comes_back_when_it_is_taken_off(bool isOldAccount)
    {
        ExpectError("ChangeHeroEquipItemRequest failed");
        ExpectError("SellEquipItemRequest failed");
        EquipItemData hat = EquipConfig.Instance.items.First(item => item.minHeroLevel <= 1);
        HeroId first = Account.Presets[0].heroId,
            second = Account.Presets[1].heroId;
        Change(record => record.equipItems = [new() { id = hat.id.value, count = 1 }]);
        Assert.True(PutOn(first, hat.id));
        Assert.False(PutOn(second, hat.id));
        if (isOldAccount)
        {
            Change(record => record.equipItems[0].count = 1);
            string office = Prefs.GetString("OfflineOffice0.994");
            Prefs.Set("OfflineOffice0.994", office.Replace(",\"isWornApart\":true", ""));
            Prefs.Save();
        }
        Restart();
        Assert.False(PutOn(second, hat.id) || Sell());
        Assert.True(PutOn(first, default) && PutOn(second, hat.id) && PutOn(second, default) && Sell());
        Assert.Equal((0, 500 + hat.softSellPrice), (Account.EquipItems[0].count, Account.SoftCurrency));

        static bool PutOn(HeroId hero, EquipItemId item)
        {
            bool isDone = false;
            Account.ChangeHeroEquipItems(hero, item, default, default, default, () => isDone = true, null);
            return isDone;
        }

        bool Sell()
        {
            bool isDone = false;
            Account.SellEquipItems(hat.id, hat.softSellPrice, () => isDone = true, null);
            return isDone;
        }
    }

    [Fact]
    public void The_shop_stays_still_while_its_offers_last()
    {
        Account.UpdateAccountByTimer(Game.Meta.AccountTimerType.Shop, null, null);
        ShopManager.Instance.UpdateData();
        Assert.False(ShopManager.Instance.ShouldUpdateShopByTimeout());
    }

    [Fact]
    public void Chests_are_paid_opened_and_counted()
    {
        ExpectError("NotEnoughHardCurrency");
        KitData chest = KitsConfig.Instance.kits[0];
        List<KitItemsListData.Reward> got = [];
        Account.BuyKitForVirtual(chest.id, chest.type, chest.basePrice, got.AddRange, null);
        Assert.Equal(2, got.Count);
        Assert.Equal(
            250 + got.Where(reward => reward.type == KitRewardType.SoftCurrency).Sum(reward => reward.value),
            Account.SoftCurrency
        );
        foreach (
            KitItemsListData.Reward shards in got.Where(reward => reward.type == KitRewardType.HeroShards)
        )
            Assert.True(Account.GetHeroShards(shards.heroId) >= shards.value);

        // It completes the first quests.
        Assert.True(Account.HasReadyQuests(QuestsPoolData.QuestPeriod.Tutorial));
        QuestId ready = Account.GetQuestIds().Find(Account.IsReadyQuest);
        long before = Account.SoftCurrency;
        Account.ClaimQuestReward(ready, null, null);
        Assert.Equal(before + 200, Account.SoftCurrency);
        Assert.False(Account.HasReadyQuests(QuestsPoolData.QuestPeriod.Tutorial));

        bool isRefused = false;
        Account.BuyKitForVirtual(new(5), KitData.Type.Hard, 400, null, _ => isRefused = true);
        Assert.True(isRefused);
        Assert.Equal(50, Account.HardCurrency);
    }

    [Fact]
    public void A_kit_for_new_players_is_sold_once()
    {
        ExpectError("AlreadyPurchased");
        KitData kit = Array.Find(KitsConfig.Instance.kits, kit => kit.isOneTime)!;
        int price = kit.GetActualVirtualPrice(),
            sold = 0,
            refused = 0;
        Change(record => record.softCurrency = record.hardCurrency = 2 * price);
        for (int i = 0; i < 2; i++)
            Account.BuyKitForVirtual(kit.id, kit.type, price, _ => sold++, _ => refused++);
        Assert.Equal((1, 1), (sold, refused));
    }

    [Fact]
    public void A_match_pays_and_raises_the_level()
    {
        int changes = 0;
        Game.Account.OnChanged += () => changes++;
        Win();

        Assert.True(changes > 0);
        Assert.InRange(Account.SoftCurrency, 560, 680);
        Assert.InRange(Account.Experience, 50, 100);
        Assert.Equal((2, 1, 1), (Account.AccountLevel, Account.WinsCount, Account.WinStreak));
        Assert.Equal(15, Account.LeagueStarPoints);
        Assert.Equal(25, Account.Rating);
        Assert.Equal(10, Game.Meta.MatchDoneEvent.LatestMatchResult.players.Length);

        bool isPaid = false;
        Account.ClaimLevelupReward(2, rewards => isPaid = rewards.Length == 1, null);
        Assert.True(isPaid);
        Account.ClaimLevelupReward(2, _ => Assert.Fail("twice"), null);

        Restart();
        Assert.Equal((15, 25), (Account.LeagueStarPoints, Account.Rating));
    }

    [Fact]
    public void Heroes_cost_no_gold_and_their_shards_add_up()
    {
        HeroData mira = GameDataConfig.Instance.GetHero(Hero("Mira"))!;
        Change(record => record.heroes.First(hero => hero.id == mira.id.value).shards = 4);
        HeroData.UpgradeData first = Account.GetHeroUpgrade(mira, 1)!;
        Assert.Equal((4, 0), (first.requiredShards, first.requiredSoftCurrency));

        Account.UnlockHero(mira.id, first.requiredShards, first.requiredSoftCurrency, null, null);
        Assert.Equal((500, 4), (Account.SoftCurrency, Account.GetHeroShards(mira.id)));
        Assert.Equal(4 + mira.upgrades[2].requiredShards, Account.GetHeroUpgrade(mira, 2)!.requiredShards);
    }

    [Fact]
    public void A_league_pays_once_it_is_passed_and_again_only_to_whom_a_new_season_set_back()
    {
        SubLeagueData[] parts = [.. LeagueConfig.Instance.leagues.SelectMany(league => league.SubLeagues)];
        Change(record => record.leagueStarPoints = 59);
        Win();
        Assert.Equal(parts[1].id, Account.CurrentSubLeague);
        Assert.False(Account.IsLeagueReachedRewardAvailable(parts[1].id));
        Account.ClaimSubLeagueReachedReward(parts[0].id, null, _ => Assert.Fail("refused"));
        Assert.Equal([parts[0].id], Account.LeagueReachedRewardsClaimed);

        Change(record => record.currentLeagueSeasonTimeLeft = 0);
        Restart();
        Assert.Equal((0, parts[1].id), (Account.LeagueStarPoints, Account.SeasonFinishReward.subLeague));
        Assert.Empty(Account.LeagueReachedRewardsClaimed);
    }

    [Fact]
    public void A_match_is_not_blamed_for_the_end_of_the_season()
    {
        Change(record => (record.leagueStarPoints, record.currentLeagueSeasonTimeLeft) = (400, 0));
        Win();
        Assert.NotEqual(0, Account.SeasonFinishReward.season.value);
        Assert.Equal(
            Account.LeagueStarPoints,
            Game.Meta.MatchDoneEvent.LatestMatchResult.previousAccount.leagueStarPoints + 15
        );
    }

    [Fact]
    public void The_free_chest_comes_once_a_day()
    {
        int opened = 0;
        Account.ClaimDailyReward(_ => opened++, null);
        Restart();
        Account.ClaimDailyReward(_ => opened++, null);
        Assert.Equal(1, opened);

        Change(record => record.secondsUntilDailyReward = 0);
        Account.ClaimDailyReward(_ => opened++, null);
        Assert.Equal((2, 2), (opened, Account.ClaimedDailyRewards));
    }

    [Fact]
    public void A_defeat_costs_points()
    {
        Change(record => (record.leagueStarPoints, record.rating) = (400, 600));
        Win();
        (int points, int rating) = (Account.LeagueStarPoints, Account.Rating);
        Restart();
        Play(TeamId.SWAT);
        Assert.InRange(Account.LeagueStarPoints, points - 15, points - 1);
        Assert.InRange(Account.Rating, rating - 30, rating - 1);
    }

    [Fact]
    public void Premium_doubles_all_that_a_match_pays_until_it_runs_out()
    {
        KitData premium = KitsConfig.Instance.GetKit(PremiumConfig.Instance.premiumKit)!;
        Change(record => record.hardCurrency = 2 * premium.basePrice);
        // The second begins when the first ends.
        Assert.Equal(2 * BuyAndGetDays(), BuyAndGetDays(), 0.01);
        Win();
        Game.Meta.MatchDoneEvent result = Game.Meta.MatchDoneEvent.LatestMatchResult;
        int gold = result.rewards.Sum(line => line.softCurrency),
            experience = result.rewards.Sum(line => line.experience);
        foreach (Game.Meta.MatchDoneEvent.PatchReward badge in result.patchRewards)
        {
            PatchData row = PatchesConfig.Instance.GetPatch(badge.patchId)!;
            gold += row.softCurrencyReward * badge.amount;
            experience += row.experience * badge.amount;
        }
        Assert.Equal((500 + 2 * gold, 2 * experience), (Account.SoftCurrency, Account.Experience));

        Change(record => record.premiumExpirationTimerSeconds = 0);
        Restart();
        Assert.False(Account.HasPremium);

        double BuyAndGetDays()
        {
            Account.BuyKitForVirtual(premium.id, premium.type, premium.basePrice, null, _ =>
                Assert.Fail("refused")
            );
            return (Account.PremiumExpirationTime - Clock.Utc.UtcDateTime).TotalDays;
        }
    }

    [Fact]
    public void Nothing_is_drawn_twice_for_nothing()
    {
        KitData chest = KitsConfig.Instance.kits[0];
        Change(record => record.softCurrency = 200 * chest.basePrice);
        List<KitItemsListData.Reward> got = [];
        for (int i = 0; i < 200; i++)
            Account.BuyKitForVirtual(chest.id, chest.type, chest.basePrice, got.AddRange, null);
        ILookup<KitRewardType, KitItemsListData.Reward> kinds = got.ToLookup(reward => reward.type);
        Assert.Distinct(kinds[KitRewardType.Avatar].Select(reward => reward.avatarId));
        Assert.Equal(kinds[KitRewardType.SoftCurrency].Sum(reward => reward.value), Account.SoftCurrency);
    }

    [Fact]
    public void A_finished_quest_waits_for_its_player()
    {
        Change(record => record.completedQuests = [1, 2, 3]);
        Restart();
        Game.Meta.Account.QuestGroup daily = Daily(Account.ToRecord());
        int done = daily.allQuestIds[1];
        Change(record =>
        {
            record.quests.Single(quest => quest.id == done).ready = true;
            Daily(record).finishTimestamp = Clock.Local.DateTime.AddMinutes(-1);
        });
        Restart();
        int[] next = Daily(Account.ToRecord()).allQuestIds;
        Assert.Equal((4, 4), (next.Length, next.Distinct().Count()));
        int got = 0;
        Account.ClaimQuestReward(new(done), rewards => got = rewards.Length, null);
        Assert.NotEqual(0, got);
        Assert.Equal(3, Daily(Account.ToRecord()).allQuestIds.Length);

        static Game.Meta.Account.QuestGroup Daily(Game.Meta.Account record) =>
            record.questGroups.Single(group => group.period == QuestsPoolData.QuestPeriod.Daily);
    }

    [Fact]
    public void Shards_go_to_heroes_who_can_use_them_and_else_there_is_gold()
    {
        HeroData[] heroes = GameDataConfig.Instance.heroes;
        HeroData last = heroes.First(hero => hero.rarity == ItemRarity.Legendary);
        KitData parcel = KitsConfig.Instance.kits.First(kit => kit.id.GetName() == "ShardParcel");
        Change(record =>
        {
            record.hardCurrency = 1_000_000;
            record.heroes =
            [
                .. heroes
                    .Where(hero => hero != last)
                    .Select(hero => new Game.Meta.Account.Hero
                    {
                        id = hero.id.value,
                        level = hero.upgrades.Length,
                    }),
            ];
        });
        ILookup<KitRewardType, KitItemsListData.Reward> got = Buy(40);
        Assert.NotEmpty(got[KitRewardType.HeroShards]);
        Assert.All(got[KitRewardType.HeroShards], reward => Assert.Equal(last.id, reward.heroId));
        Assert.Equal(
            15 * KitRewardsConvertationConfig.Instance.heroToCurrency,
            got[KitRewardType.SoftCurrency].First().value
        );

        Change(record => record.heroes.Single(hero => hero.id == last.id.value).shards = 1_000_000);
        Assert.Empty(Buy(10)[KitRewardType.HeroShards]);
        // The shop doesn't offer what is of no use.
        ShopManager.Instance.UpdateData();
        ShopManager.GetItemsOfCategory(EShopCategory.DailyOffers, out List<ShopItem> daily);
        Assert.DoesNotContain(daily, item =>
            !item.showAlreadyPurchasedOverlay && ShopManager.HasOnlyUselessShards(item.currentKit!.id)
        );

        ILookup<KitRewardType, KitItemsListData.Reward> Buy(int times)
        {
            List<KitItemsListData.Reward> all = [];
            for (int i = 0; i < times; i++)
                Account.BuyKitForVirtual(parcel.id, parcel.type, parcel.basePrice, all.AddRange, null);
            return all.ToLookup(reward => reward.type);
        }
    }

    /// <summary>The content check reports all other quests.</summary>
    [Fact]
    public void Quests_that_the_content_check_allows_make_progress()
    {
        Counter.Type[] kinds = Enum.GetValues<Counter.Type>();
        QuestsPoolData pool = QuestsConfig.Instance.questsPools[0];
        pool.quests =
        [
            .. pool.quests,
            .. kinds.Select(kind => new QuestData
            {
                id = IdOf(kind),
                counters =
                [
                    new()
                    {
                        type = kind,
                        threshold = 99,
                        buyItemModifier = new() { anyItem = true },
                        questPeriodCompletedModifier = new() { type = QuestsPoolData.QuestPeriod.Tutorial },
                    },
                ],
            }),
        ];
        QuestsConfig.Instance.RebuildCaches();
        Change(record =>
            record.quests = [
                .. record.quests,
                .. kinds.Select(kind => new Game.Meta.Account.Quest { id = IdOf(kind).value }),
            ]
        );
        KitData chest = KitsConfig.Instance.kits[0];
        Account.BuyKitForVirtual(chest.id, chest.type, chest.basePrice, null, null);
        Account.ClaimQuestReward(Account.GetQuestIds().Find(Account.IsReadyQuest), null, null);
        Play(TeamId.GANG, battle =>
        {
            Game.Character hero = battle.LocalCharacter!;
            BattleManager.Player player = hero.Player!,
                enemy = battle.Players.First(other => other.teamId != player.teamId);
            BattleHistory history = battle.History;
            history.LogKill(hero, player, enemy.ActiveAvatar, enemy, DamageType.Physics);
            history.LogAssist(hero, player, enemy.ActiveAvatar, enemy);
            history.LogAbilityUsed(hero, player, hero.firstAbility.Ability!.Id.value);
            history.LogItemDelivered(hero, player);
            history.LogControlPointSideChanged(hero, player);
            history.LogTimeSpentOnZoneControlPoint(player.id, 1);
            history.LogMoneyCaseHeld(hero, player, 1000);
            history.LogEnterControllable(hero, player, new(1));
        });
        Assert.Equal(
            kinds.Where(OfflineServer.Counts),
            kinds.Where(kind => Account.GetQuest(IdOf(kind))!.progress > 0)
        );

        static QuestId IdOf(Counter.Type kind) => new(1000 + (int)kind);
    }

    /// <summary>The content check reports all other rewards.</summary>
    [Fact]
    public void Rewards_that_the_content_check_allows_reach_the_account()
    {
        KitData chest = KitsConfig.Instance.kits[0];
        KitItemsListData list = KitsConfig.Instance.GetKitItemsListData(chest.itemsListId)!;
        KitItemsListId other = KitsConfig.Instance.kits[1].itemsListId;
        string nothing = Open(KitRewardType.NoItem);
        KitRewardType[] kinds = Enum.GetValues<KitRewardType>();
        Assert.Equal(
            kinds.Where(OfflineServer.Gives),
            kinds.Where(kind => kind == KitRewardType.NoItem || Open(kind) != nothing)
        );

        string Open(KitRewardType kind)
        {
            list.items =
            [
                new()
                {
                    type = kind,
                    minValue = 1,
                    weaponShards = 1,
                    itemsList = other,
                    equipItemId = EquipConfig.Instance.items[0].id,
                },
            ];
            Game.Meta.Account record = Account.ToRecord();
            record.kits = [new() { id = chest.id.value, count = 1 }];
            Assert.True(
                new OfflineServer(record).TryAnswer(new Game.Meta.OpenKitRequest { kitId = chest.id })
            );
            return JsonSerializer.Serialize(record, Fields);
        }
    }

    private void Win() => Play(TeamId.GANG);

    private void Play(TeamId winner, Action<BattleManager>? before = null)
    {
        ClientManager session = ClientManager.Instance;
        EnterDockyard();
        RunUntil(() => session.State == ClientState.Playing);
        before?.Invoke(BattleManager.Instance);
        BattleManager.Instance.DebugFinishBattle(winner);
        RunUntil(() => session.State != ClientState.Playing);
    }
}
