using Engine;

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
            var state = config.GetLastSubLeagueState(item.points)!;
            Assert.Equal((item.part, item.stars), (state.subLeagueId.value, state.numStarsInSubLeague));
        });
        Assert.Equal((2, 0), (config.GetSubLeagueStars(new(1), 20), config.GetSubLeagueStars(new(2), 20)));
        Assert.Null(config.GetLastSubLeagueState(-1));
        var ranges = config.leagues.SelectMany(l => l.SubLeagues).Select(config.GetSubLeagueStarRange);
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
        // Three within the time that each prolongs, then two more for five in one life.
        foreach (int time in new[] { 1000, 3500, 4600, 20000, 30000 })
            self.Kill(players, "b", DamageType.AssaultRifle, time);
        Assert.Equal(["FirstIn", "ThreeInATray", "OnARoll"], told.Select(id => id.GetName()));
        Assert.Equal(0, self.GetCounter(PatchCounterId.KillStreak));

        self.Die(players, players[1], DamageType.Pistol, 31000);
        self.Revive();
        self.Kill(players, "b", DamageType.Pistol, 40000);
        Assert.Equal("ReturnedToSender", told[^1].GetName());
        self.Kill(players, "gone", DamageType.Pistol, 50000);
        self.RoundOver(TeamId.GANG, players);
        other.RoundOver(TeamId.GANG, players);
        Assert.Equal("PaidInFull", told[^1].GetName());
        Assert.Equal(["Noted"], other.Patches.Select(id => id.GetName()));
    }

    [Fact]
    public void Offers_pause_after_they_were_made()
    {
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
}
