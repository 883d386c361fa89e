using System.Numerics;
using Engine;
using Game.UI2;

namespace Game.Tests;

public class ShopScreenTests : ClickedTest
{
    [Fact]
    public void The_row_follows_the_wheel_and_its_buttons_follow_the_row()
    {
        Open(UIScreens.ShopScreen);
        Assert.True(Find("Kinds/Sale").Get<Toggle>()!.IsOn);
        Desktop.Move(TestDesktop.Middle(Shown<ShopCard>()[0].Object));
        Desktop.Turn(new(0, -100));
        Run(1);
        Assert.True(Find("Kinds/Gold").Get<Toggle>()!.IsOn);

        // A category near the end can't be scrolled to the front, but is selected all the same.
        Click("Top/Hard");
        Assert.True(Find("Kinds/Ionites").Get<Toggle>()!.IsOn);
    }

    [Fact]
    public void The_row_stops_where_the_player_moves_it()
    {
        Open(UIScreens.ShopScreen);
        UiRect row = Find("Strip").Get<UiRect>()!;
        Desktop.ClickMiddle(Find("Kinds/Gold"));
        Run(0.15f);
        Desktop.Move(Desktop.Size / 2);
        Desktop.Turn(new(0, 1));
        Run(1);
        float stopped = row.AnchoredPosition.X;
        Click("Kinds/Gold");
        Run(1);
        Assert.InRange(stopped, row.AnchoredPosition.X + 300, -300);
    }

    [Fact]
    public void The_purse_opens_the_shop_also_after_it_was_left_before_its_answer()
    {
        GameUI.OpenScreen(UIScreens.ShopScreen);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.5f);
        Click("Purse/Hard");
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        Assert.True(Find("Kinds/Ionites").Get<Toggle>()!.IsOn);
    }

    /// <summary>The server's balance is lower than the one on this device.</summary>
    [Fact]
    public void Whoever_is_short_of_gems_is_led_to_them()
    {
        UIManager.Instance.NotEnoughCurrencyToBuy("kit_common_chest", PriceType.Hard, isUpgrade: false);
        Run(0.3f);
        Confirm();
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        Assert.True(Find("Kinds/Ionites").Get<Toggle>()!.IsOn);
    }

    [Theory]
    [InlineData(TextsManager.Language.English)]
    [InlineData(TextsManager.Language.Arabic)]
    public void Offers_in_the_lobby_turn_by_themselves_and_by_hand(TextsManager.Language language)
    {
        LocalSettings.Instance.Language = language;
        ShopOfferId second = AddSmallSale();
        Open(UIScreens.ShopScreen);
        Open(UIScreens.MainScreen);
        UiRect pages = Find("Pages").Get<UiRect>()!;
        float width = Find("Sales").Get<UiRect>()!.Width;
        Assert.Equal((3, 0f), (pages.Object.Children.Count(card => card.IsActive), pages.AnchoredPosition.X));
        Assert.Equal([true, true, false, false], Find("Crumbs").Children.Select(crumb => crumb.IsActive));

        Run(6);
        Assert.Equal(-width, pages.AnchoredPosition.X, 1f);
        Run(6);
        Assert.Equal(0, pages.AnchoredPosition.X, 1f);

        Vector2 at = TestDesktop.Middle(Find("Sales")) + new Vector2(40, -20);
        Desktop.Move(at);
        Desktop.Press();
        Run(0.1f);
        float before = pages.Object.Position.X;
        Desktop.Move(at - new Vector2(60, 0));
        Run(0.1f);
        Assert.Equal(before - 60, pages.Object.Position.X, 1f);
        Desktop.Release();
        Run(0.1f);
        Assert.Equal(-width, pages.AnchoredPosition.X, 1f);

        Desktop.Click(at);
        Run(0.5f);
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        Assert.Equal(
            second.GetName(),
            Screen
                .GetBelow<WhatsInsidePopup>()!
                .Object.GetBelow<ShopOfferCard>()!
                .Item!.currentKit!.id.GetName()
        );
    }

    /// <summary>Adds a half-height card to the first category.</summary>
    private static ShopOfferId AddSmallSale()
    {
        ShopOfferId offer = ShopOfferConfig
            .Instance.offers.First(o => o.id.GetName() == "ShardParcelToday")
            .id;
        ShopConfig.Instance.saleOffers =
        [
            ShopConfig.Instance.saleOffers[0],
            new()
            {
                ItemCategory = EShopCategory.Sale,
                slotId = 2,
                orderInCategory = 1,
                offers = [new() { offerId = offer }],
            },
        ];
        return offer;
    }

    [Fact]
    public void A_small_card_without_a_neighbour_stands_with_the_next_small_one()
    {
        AddSmallSale();
        Open(UIScreens.ShopScreen);
        Assert.Equal(
            [EShopCategory.Sale, EShopCategory.DisplayOffer, EShopCategory.DisplayOffer, EShopCategory.Sale],
            Shown<ShopCard>().Take(4).Select(card => card.Item!.itemCategory)
        );
        float start = LeftOf(0);
        Click("Kinds/DisplayOffer");
        Assert.Equal(start, LeftOf(1), 1f);

        static float LeftOf(int place)
        {
            SceneObject card = Shown<ShopCard>()[place].Object;
            return card.ToWorld(new(card.Get<UiRect>()!.Rect.Min, 0)).X;
        }
    }

    [Fact]
    public void What_a_season_pays_is_only_shown()
    {
        Open(UIScreens.LeaguesScreen);
        LeaguesScreen.ShowInside(
            LeagueScreenReward.GetShopItems(LeagueConfig.Instance.GetSubLeague(new(1))!.endSeasonReward)
        );
        Run(0.5f);
        Assert.Equal("OK", Find("Kit/Buy").GetBelow<Text>()!.Value);
        Click("Kit/Buy");
        Run(0.5f);
        Assert.False(Find("Inside").IsActive);
    }

    [Fact]
    public void A_card_of_shards_tells_how_far_the_hero_is()
    {
        HeroData hero = GameDataConfig.Instance.heroes[0];
        RewardCard card = Assets.Get<RewardCard>("menu/reward").Clone(Screen);
        card.SetReward(new() { type = KitRewardType.HeroShards, heroId = hero.id });
        Assert.Equal((false, true, true), (IsShown("Shards"), IsShown("News"), IsShown("Wait")));

        Give(record => Array.Find(record.heroes, h => h.id == hero.id.value)!.shards = 50);
        card.SetReward(
            new()
            {
                type = KitRewardType.HeroShards,
                heroId = hero.id,
                value = 40,
            }
        );
        Assert.Equal((true, false, false), (IsShown("Shards"), IsShown("News"), IsShown("Level")));
        card.RewindProgressBar(0);
        Assert.Equal("10/4", Written("Shards/Owned"));
        card.AnimateProgressBar();
        Run(0.6f);
        Assert.InRange(int.Parse(Written("Shards/Owned").Split('/')[0]), 25, 35);
        Run(0.8f);
        Assert.Equal(("0", "50/4"), (Written("Level/Number"), Written("Shards/Owned")));
        Run(1);
        Assert.Equal("1", Written("Level/Number"));

        // A later card of the chest has 5 more for this hero.
        card.RewindProgressBar(5);
        Assert.Equal("5/4", Written("Shards/Owned"));
        card.AnimateProgressBar();
        Run(1.4f);
        Assert.Equal("45/4", Written("Shards/Owned"));

        bool IsShown(string part) => card.Object.Find(part)!.IsActive;
        string Written(string part) => card.Object.Find(part)!.Get<Text>()!.Value;
    }

    [Fact]
    public void Every_card_tells_what_is_inside()
    {
        Open(UIScreens.ShopScreen);
        foreach (ShopItem item in Shown<ShopCard>().Select(card => card.Item!).ToList())
        {
            Screen.GetBelow<WhatsInsidePopup>(true)!.Show(item, null, true);
            Assert.NotEmpty(Shown<RewardCard>());
        }
        Run(0.1f);
        Escape();
        Assert.Empty(Shown<RewardCard>());
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void An_offer_of_the_day_is_sold_once_even_if_the_game_is_closed_at_once()
    {
        Open(UIScreens.ShopScreen);
        Click("Kinds/DailyOffers");
        ShopCard card = Shown<ShopCharacterCard>()[0];
        KitId kit = card.Item!.currentKit!.id;
        long money = Account.SoftCurrency;
        Click(card.Object.Find("Buy")!);
        Confirm();
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);

        Restart();
        Assert.NotEqual(money, Account.SoftCurrency);
        // A purchase is saved in one write, so the backup before it has none of it.
        string before = File.ReadAllText(Path.Combine(Data, "keys.json.backup"));
        Assert.DoesNotContain($"_softCurrency\\u0022:{Account.SoftCurrency},", before);
        Scenes.Load("Lobby");
        Run(0.5f);
        Open(UIScreens.ShopScreen);
        Assert.True(
            Shown<ShopCharacterCard>()
                .Find(c => c.Item!.currentKit!.id == kit)!
                .Item!.showAlreadyPurchasedOverlay
        );
    }

    [Fact]
    public void The_free_chest_goes_back_to_its_place_after_it_was_pointed_at()
    {
        Open(UIScreens.ShopScreen);
        int place = Shown<ShopDailyCard>()[0].Object.Index;
        Escape();
        ShopScreen.FocusChest();
        Run(0.5f);
        SceneObject chest = Shown<ShopDailyCard>()[0].Object;
        Assert.Equal("Focus", chest.Parent!.Name);
        Escape();
        Assert.Equal(("Strip", place), (chest.Parent!.Name, chest.Index));

        // The second time the shop only scrolls there.
        Find("Kinds/Sale").Get<Toggle>()!.IsOn = true;
        Escape();
        ShopScreen.FocusChest();
        Run(0.5f);
        Assert.Equal("Strip", Shown<ShopDailyCard>()[0].Object.Parent!.Name);
        Assert.True(Find("Kinds/Chests").Get<Toggle>()!.IsOn);
    }

    [Fact]
    public void Videos_wait_for_their_time_but_their_bonus_does_not()
    {
        Open(UIScreens.ShopScreen);
        Assert.Empty(Shown<ShopAdsCard>());
        ShopAdsCard card = Assets.Get<ShopAdsCard>("shop/video").Clone(Screen);
        ShopManager.GetItemsOfCategory(EShopCategory.Special, out List<ShopItem> items);
        card.StartCooldown();
        card.SetData(items[0], null, null);
        Assert.False(items[0].canTakeReward);
        Assert.True(card.Object.Find("Timer")!.IsActive);

        Give(record => record.canClaimVideoAdReward = true);
        Run(0.1f);
        Assert.True(items[0].canTakeReward);
        // The shop has no videos, but still pays out the bonus.
        card.Object.DestroyNow();
        Open(UIScreens.ShopScreen);
        Assert.True(Assert.Single(Shown<ShopAdsCard>()).Object.Find("Buy")!.Get<Button>()!.IsInteractable);
    }
}
