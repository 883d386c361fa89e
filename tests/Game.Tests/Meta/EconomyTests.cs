using Rule = Game.OffersConfig.Offer.Rule;
using RuleType = Game.OffersConfig.Offer.Rule.Type;

namespace Game.Tests.Meta;

public class EconomyTests : GameTest
{
    [Fact]
    public void Levels_and_divisions_begin_where_the_tables_say()
    {
        PlayerProgressionConfig config = PlayerProgressionConfig.Instance;
        (int experience, int level)[] levels = [(-5, 0), (0, 1), (39, 1), (40, 2), (792, 10), (999999, 195)];
        Assert.All(levels, item => Assert.Equal(item.level, config.GetLevel(item.experience)));
        Assert.Equal((11480, 0), (config.GetExperience(42), config.GetExperience(999)));
        Assert.Equal([0, 1, 7, 7], new[] { 499, 500, 3500, 9999 }.Select(config.GetRatingLevel));
    }

    [Fact]
    public void Stars_lead_through_the_leagues()
    {
        LeagueConfig config = new()
        {
            leagues =
            [
                new()
                {
                    id = new(1),
                    SubLeagues =
                    [
                        new()
                        {
                            id = new(1),
                            numStars = 2,
                            numPointsForStar = 10,
                        },
                        new()
                        {
                            id = new(2),
                            numStars = 3,
                            numPointsForStar = 5,
                        },
                    ],
                },
                new()
                {
                    id = new(2),
                    SubLeagues =
                    [
                        new()
                        {
                            id = new(3),
                            numStars = 4,
                            numPointsForStar = 5,
                        },
                    ],
                },
            ],
        };
        (int points, int part, int stars)[] cases =
        [
            (0, 1, 0),
            (19, 1, 1),
            (20, 2, 0),
            (34, 2, 2),
            (35, 3, 0),
        ];
        Assert.All(cases, item =>
        {
            LeagueConfig.LeagueStateData state = config.GetLastSubLeagueState(item.points)!;
            Assert.Equal((item.part, item.stars), (state.subLeagueId.value, state.numStarsInSubLeague));
        });
        Assert.Equal((2, 0), (config.GetSubLeagueStars(new(1), 20), config.GetSubLeagueStars(new(2), 20)));
        Assert.Null(config.GetLastSubLeagueState(-1));
        IEnumerable<LeagueConfig.RangeInt> ranges = config
            .leagues.SelectMany(l => l.SubLeagues)
            .Select(config.GetSubLeagueStarRange);
        Assert.Equal([(0, 2), (3, 5), (6, 9)], ranges.Select(range => (range.minStars, range.maxStars)));
    }

    [Fact]
    public void Slots_remember_in_a_text()
    {
        Shop.SlotData slot = new();
        slot.SetData("sale_1", "TimeToReRoll=900|ItemIndices=3;x;5|purchased=|nonsense|a=1|a=2");
        Assert.Equal((900, 7), (slot.GetInt("TimeToReRoll"), slot.GetInt("ItemIndices", 7)));
        Assert.Equal([3, 5], slot.GetListOfInts("ItemIndices"));
        Assert.Empty(slot.GetListOfInts("purchased"));
        slot.SetInt("b", 1);
        slot.SetInt("a", 3);
        Assert.Equal("TimeToReRoll=900|ItemIndices=3;x;5|purchased=|a=3|b=1", slot.GetDataForOnlineSaving());
    }

    [Fact]
    public void The_server_can_replace_the_offers_of_a_slot()
    {
        int told = ShopOfferConfig.Instance.offers[^1].id.value;
        LaunchParams.Init(offline: false, server: false);
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.shopSlots = [new() { id = "sale_1", cfg = $"local_ids={told}|local_flags=1" }];
        Account.Instance.Init(record, true);
        ShopManager.Instance.UpdateData();
        ShopManager.GetItemsOfCategory(EShopCategory.Sale, out List<ShopItem> cards);
        Assert.Equal(told, cards.Single().itemData.cachedOfferId);
    }

    [Fact]
    public void The_shop_has_cards_and_saves_what_they_remember()
    {
        ShopManager shop = ShopManager.Instance;
        shop.UpdateData();
        Assert.True(ShopManager.GetItemsOfCategory(EShopCategory.Chests, out List<ShopItem> chests));
        Assert.Equal((6, EShopItemType.DailyBonus), (chests.Count, chests[0].itemType));
        ShopManager.GetItemsOfCategory(EShopCategory.DailyOffers, out List<ShopItem> daily);
        Assert.True(daily[0].hasDiscount && shop.IsActiveOffer(daily[0].itemData.cachedOfferId));
        Assert.NotEqual(0, shop.GetNumberOfSlotsToSave());
        shop.SaveShopDataChanges(null, () => Assert.Fail("not saved"));
        Assert.Equal(0, shop.GetNumberOfSlotsToSave());
        Assert.NotNull(Account.Instance.GetShopSlotData("dailyoffers_1"));

        shop.OnItemPurchased(daily[0]);
        Restart();
        ShopManager.Instance.UpdateData();
        ShopManager.GetItemsOfCategory(EShopCategory.DailyOffers, out daily);
        Assert.True(daily[0].showAlreadyPurchasedOverlay);
    }

    [Fact]
    public void Badges_are_earned_again_and_again()
    {
        List<PatchId> told = [];
        PlayerPatchState self = new("a", TeamId.GANG, new int[PlayerPatchState.CountersCount], told.Add);
        PlayerPatchState other = new("b", TeamId.SWAT, new int[PlayerPatchState.CountersCount], null);
        List<BattleManager.Player> players =
        [
            new()
            {
                id = "a",
                teamId = TeamId.GANG,
                patchState = self,
            },
            new()
            {
                id = "b",
                teamId = TeamId.SWAT,
                patchState = other,
            },
            new()
            {
                id = "c",
                teamId = TeamId.SWAT,
                patchState = new("c", TeamId.SWAT, new int[PlayerPatchState.CountersCount], null),
            },
        ];
        self.RoundStarted();
        // Three kills, each within the time limit since the last, then two more for five in one life.
        foreach (int time in new[] { 1000, 3500, 4600, 20000, 30000 })
            self.Kill(players, "b", DamageType.AssaultRifle, time);
        Assert.Equal(["FirstIn", "ThreeInATray", "OnARoll"], told.Select(id => id.GetName()));
        Assert.Equal(5, self.GetCounter(PatchCounterId.KillStreak));

        self.Die(players, players[1], DamageType.Pistol, 31000);
        self.Revive();
        self.Kill(players, "b", DamageType.Pistol, 40000);
        Assert.Equal("ReturnedToSender", told[^1].GetName());
        // A new life begins a new row.
        foreach (int time in new[] { 50000, 60000, 70000, 80000 })
            self.Kill(players, "gone", DamageType.Pistol, time);
        Assert.Equal("OnARoll", told[^1].GetName());
        self.RoundOver(TeamId.GANG, players);
        other.RoundOver(TeamId.GANG, players);
        Assert.Equal("PaidInFull", told[^1].GetName());
        Assert.Equal(["Noted"], other.Patches.Select(id => id.GetName()));
    }

    [Fact]
    public void Offers_pause_after_they_were_made()
    {
        // The offer can't be shown without a lobby.
        ExpectError("cannot open ShopScreen");
        ExpectError("cannot open MainScreen");
        OffersConfig.Offer.Context context = new()
        {
            type = OffersConfig.Offer.Context.Type.NotEnoughCurrencyToBuy,
        };
        OffersConfig config = OffersConfig.Instance;
        config.TryShowOffer(context);
        Assert.True(config.offers[0].HasCooldown);
        Assert.True(config.GetCooldowns(context.type)[0].HasCooldown);
        Assert.False(
            new OffersConfig.Offer.Trigger
            {
                rulesOperator = OffersConfig.Offer.Trigger.RulesOperator.Any,
            }.IsTriggered(new())
        );
    }

    [Fact]
    public void Every_reward_reads_its_own_bytes_and_no_more()
    {
        (KitItemsListData.Reward reward, string bytes)[] cases =
        [
            (new() { type = KitRewardType.ItemsList }, "00"),
            (new() { type = KitRewardType.SoftCurrency, value = 70000 }, "01" + "70110100"),
            (new() { type = KitRewardType.HardCurrency, value = 5 }, "02" + "05000000"),
            (
                new()
                {
                    type = KitRewardType.Weapon,
                    weaponId = new(3),
                    weaponShards = 9,
                },
                "04" + "0300" + "0900"
            ),
            (new() { type = KitRewardType.Ability, abilityId = new(3) }, "05" + "0300"),
            (new() { type = KitRewardType.Hero, heroId = new(3) }, "06" + "0300"),
            (new() { type = KitRewardType.Flag, flagId = new(3) }, "07" + "0300"),
            (new() { type = KitRewardType.VanityItem, vanityItemId = new(3) }, "08" + "0300"),
            (new() { type = KitRewardType.Emoji, emojiItemId = new(3) }, "09" + "0300"),
            (
                new()
                {
                    type = KitRewardType.HeroShards,
                    heroId = new(3),
                    value = 9,
                },
                "0A" + "0300" + "0900"
            ),
            (new() { type = KitRewardType.WeaponSkin, skinId = new(3) }, "0B" + "0300"),
            (new() { type = KitRewardType.Avatar, avatarId = new(3) }, "0C" + "0300"),
            (new() { type = KitRewardType.HeroSkin, heroSkinId = new(3) }, "0D" + "0300"),
            (new() { type = KitRewardType.ClubPass }, "0F"),
            (new() { type = KitRewardType.ClanMissionsProgress, value = 9 }, "10" + "0900"),
            (new() { type = KitRewardType.ClanPointDoublers, value = 9 }, "11" + "0900"),
            (new() { type = KitRewardType.EventCurrency, value = 9 }, "12" + "09000000"),
            (new() { type = KitRewardType.NoItem }, "13"),
            (new() { type = KitRewardType.EquipItem, equipItemId = new(3) }, "14" + "0300"),
            (
                new()
                {
                    type = KitRewardType.WeaponBlueprint,
                    weaponBlueprintId = new(3),
                    count = 9,
                },
                "15" + "0300" + "0900"
            ),
            (
                new()
                {
                    type = KitRewardType.PremiumPass,
                    premiumPassMinutes = 9,
                    premiumPassRarity = ItemRarity.Epic,
                },
                "16" + "09000000" + "03"
            ),
            (
                new()
                {
                    type = KitRewardType.KitRewardSource,
                    kitSourceKitId = new(3),
                    kitSourceNumRewards = 9,
                },
                "17" + "03000000" + "0900"
            ),
            (new() { type = (KitRewardType)99 }, "63"),
        ];
        string all = string.Concat(cases.Select(item => item.bytes));
        KitItemsListData.Reward[] read = [];
        new Game.Meta.Wire(Convert.FromHexString($"{cases.Length:X2}00{all}")).Rewards(ref read);
        Assert.Equal(cases.Select(item => item.reward), read);
    }

    [Fact]
    public void Rewards_are_split_by_their_kits_and_shown_once_a_kind()
    {
        static KitItemsListData.Reward Make(KitRewardType type, int value = 0, int id = 0) =>
            new()
            {
                type = type,
                value = value,
                heroId = new(type == KitRewardType.HeroShards ? id : 0),
                avatarId = new(type == KitRewardType.Avatar ? id : 0),
                kitSourceKitId = new(type == KitRewardType.KitRewardSource ? id : 0),
            };
        KitItemsListData.Reward[] rewards =
        [
            Make(KitRewardType.SoftCurrency, 1),
            Make(KitRewardType.KitRewardSource, id: 7),
            Make(KitRewardType.SoftCurrency, 20),
            Make(KitRewardType.Avatar, id: 4),
            Make(KitRewardType.HeroShards, 3, 1),
            Make(KitRewardType.SoftCurrency, 30),
            Make(KitRewardType.HeroShards, 5, 2),
            Make(KitRewardType.Avatar, id: 4),
            Make(KitRewardType.HeroShards, 4, 1),
            Make(KitRewardType.KitRewardSource, id: 8),
        ];
        List<KitItemsListData.KitReward> kits = KitItemsListData.GetKitItemSourceRewards(rewards);
        Assert.Equal([(7, 7), (8, 0)], kits.Select(kit => (kit.KitId.value, kit.Rewards.Count)));
        Assert.Equal(
            [(KitRewardType.SoftCurrency, 50), (KitRewardType.Avatar, 0), (KitRewardType.HeroShards, 7)],
            RewardsList
                .CombineRewardsByTypeStep(kits[0].Rewards)
                .Take(3)
                .Select(reward => (reward.type, reward.value))
        );
        Assert.Equal(5, RewardsList.CombineRewardsByTypeStep(kits[0].Rewards).Count);
    }

    [Fact]
    public void Offers_are_made_by_rules()
    {
        HeroId mira = GameDataConfig.Instance.heroes[0].id;
        WeaponId own = Account.Instance.Presets[0].primaryWeaponId;
        AbilityId ability = Account.Instance.Presets[0].firstAbilityId;
        Game.Meta.Account record = Account.Instance.ToRecord();
        (record.realPurchasesCount, record.totalSoftCurrency, record.totalHardCurrency) = (2, 300, 20);
        record.kits = [new() { id = 3, wasPurchased = true }];
        Game.Meta.Account.Hero hero = Array.Find(record.heroes, known => known.id == mira.value)!;
        (hero.level, hero.shards) = (2, 6);
        Account.Instance.Init(record, false);
        int spent = GameDataConfig.Instance.GetHero(mira)!.upgrades[0].requiredShards;
        Game.Meta.MatchDoneEvent match = new()
        {
            team = TeamId.GANG,
            winners = TeamId.GANG,
            deaths =
            [
                .. new[] { 1, 1, 1, 2, 2 }.Select(id => new Game.Meta.MatchDoneEvent.Death
                {
                    damageType = id == 1 ? DamageType.Knife : DamageType.Pistol,
                    heroId = new(id),
                }),
            ],
        };
        OffersConfig.Offer.Context context = new()
        {
            matchDoneEvent = match,
            weaponId = own,
            heroId = mira,
        };

        (Rule rule, bool isPassed)[] cases =
        [
            (Between(RuleType.PurchasesCount, 2, 3), true),
            (Between(RuleType.PurchasesCount, 3, 9), false),
            (Between(RuleType.SoftCurrencyEarned, 300, 300), true),
            (Between(RuleType.HardCurrencyEarned, 20, 20), true),
            (new() { type = RuleType.HasKit, kitId = new(3) }, true),
            (new() { type = RuleType.HasKit, kitId = new(4) }, false),
            (new() { type = RuleType.HasWeapon, weaponId = own }, true),
            (new() { type = RuleType.HasWeaponInPreset, weaponId = own }, true),
            (new() { type = RuleType.HasAbility, abilityId = ability }, true),
            (new() { type = RuleType.HasHero, heroId = mira }, true),
            (Of(Between(RuleType.HeroLevel, 2, 2)), true),
            (Between(RuleType.HeroLevel, 0, 9), false),
            (Of(Between(RuleType.HeroShards, 6 + spent, 6 + spent)), true),
            (Between(RuleType.AbilitiesCount, 1, 999), true),
            (Between(RuleType.HeroesCount, 0, 0), false),
            (Killed(DamageType.Knife, 59, 61), true),
            (Killed(DamageType.Pistol, 40, 40), true),
            (Killed(DamageType.None, 100, 100), true),
            (Between(RuleType.HeroDeath, 100, 100), true),
            (new() { type = RuleType.LastMatchResult, victory = true }, true),
            (new() { type = RuleType.WeaponClick }, true),
            (new() { type = RuleType.AbilityClick }, false),
            (new() { type = RuleType.HeroClick }, true),
            (new() { type = RuleType.HeroClick, heroId = new(999) }, false),
            (new() { type = RuleType.AbilityClick, invert = true }, true),
        ];
        foreach ((Rule rule, bool isPassed) in cases)
            Assert.True(rule.IsPassed(context) == isPassed, $"{rule.type} should be {isPassed}");
        Assert.False(Killed(DamageType.None, 0, 100).IsPassed(new()));

        static Rule Between(RuleType type, int least, int most) =>
            new()
            {
                type = type,
                comparisonType = Rule.ComparisonType.Between,
                minComparisonValue = least,
                maxComparisonValue = most,
            };

        Rule Of(Rule rule)
        {
            rule.heroId = mira;
            return rule;
        }

        static Rule Killed(DamageType damage, int least, int most)
        {
            Rule rule = Between(RuleType.DamageTypeDeath, least, most);
            rule.damageType = damage;
            return rule;
        }
    }

    [Fact]
    public void Offers_of_a_group_and_a_window_take_turns()
    {
        const OffersConfig.Offer.Context.Type Place = OffersConfig.Offer.Context.Type.ShopScreen;
        OffersConfig config = new()
        {
            saleOffersCooldowns =
            [
                new()
                {
                    offerType = OffersConfig.Offer.Type.NewSalePrice,
                    maxNumberOfOffers = 2,
                    cooldown = new() { id = 50, cooldown = 1000 },
                },
            ],
            offers =
            [
                Make(1, "pair"),
                Make(2, "pair"),
                Make(3, ""),
                Make(4, ""),
                Make(5, "", propability: 0),
            ],
        };
        for (int i = 0; i < 9; i++)
            config.TryShowOffer(new() { type = Place });
        int[] shown = [.. config.offers.Where(offer => offer.HasCooldown).Select(offer => offer.id)];
        Assert.Equal(2, shown.Length);
        Assert.False(shown.Contains(1) && shown.Contains(2));
        Assert.DoesNotContain(5, shown);

        static OffersConfig.Offer Make(int id, string group, float propability = 1) =>
            new()
            {
                id = id,
                groupId = group,
                type = OffersConfig.Offer.Type.NewSalePrice,
                showFullscreen = false,
                propability = propability,
                rewardKitId = OffersConfig.Instance.offers[0].rewardKitId,
                triggers = [new() { type = Place }],
            };
    }
}
