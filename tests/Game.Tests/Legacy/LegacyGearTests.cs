/*
 * Tests the gear screen, the card of a leader's equipment and the upgrade recommendations, using
 * the stand and the pictures of LegacyDialogTests. The screens aren't opened by a manager here, so
 * a test calls Init, MandatoryInit and Enable itself, in this order, and Frames then keeps the
 * screen updated. Expected values come from the game's configuration and the current account where
 * possible.
 */
using Engine;
using Game.UI;
using static Game.Tests.LegacyDialogTests;
using static Game.UI.UpgradeRecommendationLogic;

namespace Game.Tests;

public class LegacyGearTests : GameTest
{
    public LegacyGearTests()
    {
        Assets.Get<SceneObject>("screens/Frame").Clone();
        App.Frame(0.03f);
    }

    /// <summary>
    /// Run only advances the app. This also calls UpdateScreen after every frame, which a screen on
    /// a stand gets from nowhere else. Ten frames are half a second.
    /// </summary>
    private static void Frames(AbstractScreen screen, int count)
    {
        for (int i = 0; i < count; i++)
        {
            App.Frame(0.05f);
            screen.UpdateScreen();
        }
    }

    [Fact]
    public void Equipment_is_listed_with_its_skins()
    {
        GearScreen screen = Make<GearScreen>("GearScreen");
        screen.Init();
        screen.MandatoryInit();
        // The arguments are the tab and the id of the item to show; -1 requests none.
        screen.Enable(0, -1);
        Frames(screen, 10);
        Picture("gear-weapons");
        screen.Tabs[0].OnItemClick(0);
        Frames(screen, 15);
        Picture("gear-skins");
        WeaponData weapon = (WeaponData)screen.Tabs[0].ItemsData[0]!;
        WeaponSkinData[] skins = GearScreenWeaponsTab.GetWeaponItemData(weapon);
        // The list has one entry more than there are configured skins, and each entry carries the
        // id of the weapon it was made for.
        Assert.Equal(GameConfig.Instance.weaponSkins.Length + 1, skins.Length);
        Assert.All(skins, skin => Assert.Equal(weapon.id, skin.weaponId));
        // The skins are in a gap between the tiles, also when the list has to scroll.
        screen.Tabs[0].OnItemClick(2);
        Frames(screen, 30);
        UiRect gap = screen.Tabs[0].Object.FindBelow("Details")!.Get<UiRect>()!;
        List<WeaponScrollItemView> tiles = [];
        screen.Tabs[0].Object.FindBelow("Items")!.GetAll(tiles, Search.Below, false);
        // Without this check, the next one would also pass for an empty list.
        Assert.True(tiles.Count > 2);
        Assert.DoesNotContain(tiles, tile => tile.RectTransform.Overlaps(gap));
        screen.Enable(2, -1);
        Frames(screen, 10);
        Picture("gear-abilities");
        // The list scrolls to the class of the requested hero.
        HeroData hero = GameDataConfig.Instance.GetHero(GameConfig.Instance.heroes[^1].id)!;
        screen.Enable(3, hero.id.value);
        Frames(screen, 10);
        Picture("gear-heroes");
        Assert.Contains(hero, screen.Tabs[3].ItemsData);
        // The tab holds only heroes of the requested hero's rarity, so the right group was chosen
        // and not just scrolled into view.
        Assert.All(screen.Tabs[3].ItemsData, item => Assert.Equal(hero.rarity, ((HeroData)item!).rarity));

        WeaponData sold = new()
        {
            upgradeRecycleCompensation = 0.5,
            upgrades =
            [
                new() { softPrice = 900 },
                new() { softPrice = 11 },
                new() { softPrice = 10, hardPrice = 3 },
            ],
        };
        // The price of the first level, 900, is never paid back. Level 2 returns 11 × 0.5 = 5.5,
        // rounded to 6. Level 3 returns (11 + 10) × 0.5 = 10.5, rounded to 11, and 3 × 0.5 = 1.5
        // hard currency, rounded to 2.
        Assert.Equal((6, 0), WeaponScrollItemView.GetCompensation(sold, 2));
        Assert.Equal((11, 2), WeaponScrollItemView.GetCompensation(sold, 3));
    }

    [Fact]
    public void What_a_leader_carried_is_only_looked_at()
    {
        LeaderEquipmentScrollItemView card = Make<LeaderEquipmentScrollItemView>(
            "LeaderEquipmentScrollItemView"
        );
        card.Data = new LeaderEquipmentScrollItemView.GameResultEquipmentElement(
            new PlayerData.Weapon { Id = GameConfig.Instance.primaryWeapons[0].id.value, Level = 3 }
        );
        App.Frame(0.03f);
        Picture("leader");
        WeaponScrollItemView weapon = card.Object.GetBelow<WeaponScrollItemView>()!;
        Assert.False(weapon.Object.Get<Button>()!.IsInteractable);
        Assert.Null(card.Object.GetBelow<HeroScrollItemView>());
        WeaponData shown = (WeaponData)weapon.Data!;
        Assert.Equal(3, shown.accountData!.level);
        // The card must show level 3 on data of its own. Writing it into the shared weapon would
        // change the level that the player's own gear shows.
        Assert.NotEqual(3, GameDataConfig.Instance.GetWeapon(shown.id)!.accountData?.level);
    }

    [Fact]
    public void Only_what_can_be_paid_is_recommended()
    {
        using UpgradeRecommendationLogic logic = new(Filter.GearRecommendations);
        // Nothing is recommended until the first account change has been handled.
        Assert.Null(logic.PeakRecommendation());
        logic.OnAccountChange();
        // The limit of 20 ends the loop even if the count never reaches zero.
        for (int i = 0; i < 20 && logic.RecommendationsCount > 0; i++)
        {
            Recommendation one = logic.PeakRecommendation()!;
            Assert.InRange(
                one.Price,
                1,
                one.PriceType == PriceType.Soft
                    ? Account.Instance.SoftCurrency
                    : Account.Instance.HardCurrency
            );
        }
        // Equality goes by the kind of recommendation and its weapon; price and currency don't
        // count.
        Assert.Equal<Recommendation>(
            new WeaponRecommendation(new(1)) { Price = 5 },
            new WeaponRecommendation(new(1)) { Price = 9, PriceType = PriceType.Hard }
        );

        using UpgradeRecommendationLogic shop = new(Filter.ShopAndOffers);
        RecommendationsConfig.Instance.AddOfferToRecommnedationList(-5);
        Assert.Equal(0, shop.RecommendationsCount);

        UpgradeRecommendationBanner banner = Make<UpgradeRecommendationBanner>("UpgradeRecommendationBanner");
        banner.Init();
        banner.Enable();
        Run(0.5f);
        Picture("recommendation");
        // Compares with the count instead of a fixed value, so the test holds whether or not the
        // account can afford an upgrade.
        Assert.Equal(logic.RecommendationsCount > 0, banner.Object.Get<CanvasGroup>()!.Alpha > 0);
    }
}
