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
        Desktop.Move(Middle(Shown<ShopCard>()[0].Object));
        Desktop.Turn(new(0, -100));
        Run(1);
        Assert.True(Find("Kinds/Gold").Get<Toggle>()!.IsOn);

        // Near the end a kind can't come to the front; it is chosen all the same.
        Click("Top/Hard");
        Assert.True(Find("Kinds/Ionites").Get<Toggle>()!.IsOn);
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
        AssertNoComplaint();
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
        // All of the purchase was written at once, so the file before it knows nothing of it.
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
    }
}
