using System.Numerics;
using Engine;
using Game.Meta;
using Game.UI;
using Game.UI2;

namespace Game.Tests;

public class HeroScreensTests : ClickedTest
{
    private static HeroData Mira => GameDataConfig.Instance.heroes[0];

    private static void OpenMira()
    {
        CharacterCustomizationScreenNew.Open(Mira);
        Run(0.5f);
    }

    [Fact]
    public void Nothing_rises_before_its_time()
    {
        OpenMira();
        Click("Hero/Upgrade");
        Assert.Equal(1, Account.GetHeroLevel(Mira.id));
        Assert.True(Find("Where").IsActive);
        Escape();
        Assert.Equal(UIScreens.CharacterCustomizationScreen, GameUI.CurrentScreenType);
        Click("Hero/Upgrade");
        Run(0.7f);
        Enter();
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        OpenMira();

        // A weapon's level can't exceed its hero's.
        Click("Kit/Weapon");
        Assert.Equal(UIScreens.WeaponScreen, GameUI.CurrentScreenType);
        Click("Numbers/Upgrade");
        Assert.Equal(1, Account.GetWeaponLevel(Mira.firstWeapon));
    }

    [Fact]
    public void The_numbers_of_a_knife_fit_those_of_its_hero()
    {
        CharacterCustomizationScreenNew.Open(
            GameDataConfig.Instance.heroes.First(hero => hero.id.GetName() == "Vanta")
        );
        Run(0.5f);
        int perSecond = Number("Dps2Melee");
        Click("Abilities/Second");
        Assert.Equal(perSecond, Number("DamageMelee") * Number("FireRate") / 60f, 5f);

        static int Number(string stat) => int.Parse(Find($"Stats/{stat}/Value").Get<Text>()!.Value);
    }

    [Fact]
    public void Quick_clicks_lead_through_several_pages_but_pay_for_nothing()
    {
        Give(record => Array.ForEach(record.heroes, hero => hero.shards = 50));
        Open(UIScreens.CollectionScreen);
        Click(Shown<HeroCard>()[0].Object);
        Vector2 details = TestDesktop.Middle(Find("Info"));
        Open(UIScreens.CollectionScreen);
        ClickQuickly(details, 2);
        Assert.Equal(UIScreens.CharacterCustomizationScreen, GameUI.CurrentScreenType);

        Click("Kit/Weapon");
        ClickQuickly(TestDesktop.Middle(Find("Top/Back")), 3);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);

        // The page of the third hero has its upgrade here.
        Open(UIScreens.CollectionScreen);
        Vector2 third = TestDesktop.Middle(Find("Presets/Third"));
        ClickQuickly(third, 5);
        Assert.Equal(UIScreens.CharacterCustomizationScreen, GameUI.CurrentScreenType);
        Assert.DoesNotContain(Account.ToRecord().heroes, hero => hero.level > 1);
        Run(0.7f);
        ClickQuickly(third, 1);
        Assert.Contains(Account.ToRecord().heroes, hero => hero.level > 1);
    }

    private void ClickQuickly(Vector2 place, int times)
    {
        for (int i = 0; i < times; i++)
        {
            Desktop.Click(place);
            Run(0.1f);
        }
    }

    [Fact]
    public void The_story_of_a_hero_can_be_put_away()
    {
        OpenMira();
        Assert.Equal(1, Find("Kit").Get<CanvasGroup>()!.Alpha);
        Click("Biography");
        Assert.False(Find("About").IsActive);
        Click("Biography");
        Assert.True(Find("About").IsActive);
    }

    [Fact]
    public void A_promotion_tells_what_abilities_gain_and_lets_the_weapon_follow()
    {
        Give(record => Array.Find(record.heroes, hero => hero.id == Mira.id.value)!.shards = 50);
        OpenMira();
        Find("LevelUp/List").Get<UiRect>()!.Height = 300;
        Click("Hero/Upgrade");
        Assert.Equal(2, Account.GetHeroLevel(Mira.id));
        Assert.NotEmpty(Shown<StatItemLevelUp>());
        // The animation ends with the values of the new level, scrolled to the end of the list.
        Run(14);
        Assert.Equal(0, Find("LevelUp/List").Get<ScrollView>()!.Normalized.Y, 0.01f);
        Assert.Equal(
            Mira.upgrades[1].healthUiValue.ToString(),
            Find("LevelUp/Health/Value").Get<Text>()!.Value
        );
        Assert.False(Find("LevelUp/Health/Change").IsActive);
        Enter();
        Assert.False(Find("LevelUp").IsActive);
        Click("Kit/Weapon");
        Click("Numbers/Upgrade");
        Assert.Equal(2, Account.GetWeaponLevel(Mira.firstWeapon));
        Assert.NotNull(Find("LevelUp/Gun").Get<Picture>()!.Texture);
    }

    [Fact]
    public void Blueprints_out_of_a_chest_are_kept_and_lead_to_the_weapon()
    {
        Give(record => (record.completedQuests, record.isMetaTutorialFinished) = ([1, 2, 3], true));
        OpenMira();
        Click("Kit/Weapon");
        Escape();
        Assert.True(Find("Better/Look").IsActive);

        Open(UIScreens.ShopScreen);
        ShopItem chest = Shown<ShopOfferCard>().Find(card => card.CardType == ShopItemCard.Type.Chest)!.Item!;
        KitItemsListData contents = KitsConfig.Instance.GetKitItemsListData(chest.currentKit!.itemsListId)!;
        contents.items =
        [
            new()
            {
                type = KitRewardType.WeaponBlueprint,
                weaponBlueprint = WeaponBlueprintConfig.Instance.items[0].id,
                count = 3,
                weight = 1,
            },
        ];
        contents.resultCount = 1;
        ShopScreenMainTab.TryToBuyKit(chest);
        Run(0.3f);
        Confirm();
        Run(4);
        Assert.Equal(3, Account.WeaponUpgradePoints);
        OpenMira();
        Assert.True(Find("Better/News").IsActive);
        Click("Better/News");
        Assert.Equal(UIScreens.WeaponScreen, GameUI.CurrentScreenType);
        Escape();
        Assert.True(Find("Better/Look").IsActive);
    }

    [Fact]
    public void Equipment_is_put_on_from_an_empty_slot_and_kept_on_the_way_to_the_shop()
    {
        EquipItemId hat = EquipConfig.Instance.items[0].id;
        // A server may list an item more than once.
        Give(record =>
            record.equipItems = [new() { id = hat.value, count = 1 }, new() { id = hat.value, count = 1 }]
        );
        OpenMira();
        Click("Equipment/One");
        Assert.Equal(UIScreens.EquipmentScreen, GameUI.CurrentScreenType);
        Click($"Things/EquipItem_{hat.value}");
        Click("Equip");

        // A second hat replaces the first.
        Click($"Things/EquipItem_{hat.value}");
        Assert.False(Find("Equip").IsActive);
        Click("Top/Soft");
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        Assert.Equal([hat], Account.GetHeroEquippedItems(Mira.id));

        // Equipped items aren't in the inventory; they return to it when they are taken off.
        Assert.Equal(1, CountHats());
        Click("Slots/One");
        Click("TakeOff");
        Escape();
        Assert.Equal(2, CountHats());

        int CountHats()
        {
            OpenMira();
            Click("Equipment/One");
            return Shown<Button>().Count(button => button.Object.Name == $"EquipItem_{hat.value}");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Equipment_is_kept_if_the_game_is_closed_or_a_match_begins(bool isClosed)
    {
        EquipItemId hat = EquipConfig.Instance.items[0].id;
        Give(record => record.equipItems = [new() { id = hat.value, count = 1 }]);
        OpenMira();
        Click("Equipment/One");
        Click($"Things/EquipItem_{hat.value}");
        Click("Equip");
        if (isClosed)
        {
            App.Quit();
            Run(0.03f);
            Restart();
        }
        else
            GameUI.OpenScreen(UIScreens.PrematchScreen);
        Assert.Equal([hat], Account.GetHeroEquippedItems(Mira.id));
    }

    [Fact]
    public void What_equipment_promises_holds_in_a_battle()
    {
        EquipItemData item = EquipConfig.Instance.items.First(i =>
            i.modificators.Any(m =>
                EquipItemModifier.GetParameter(m.Modifier) == EquipItemParameter.MaxHealth
            )
        );
        Give(record => record.equipItems = [new() { id = item.id.value, count = 1 }]);
        OpenMira();
        Click("Equipment/One");
        Click($"Things/EquipItem_{item.id.value}");
        Click("Equip");
        Click("Top/Back");
        Assert.Equal([item.id], Account.GetHeroEquippedItems(Mira.id));

        EnterMatch();
        int bare = Mira.upgrades[Account.GetHeroLevel(Mira.id) - 1].healthUiValue;
        Assert.InRange(BattleManager.Instance.LocalCharacter!.Health.GetMaxValue(), bare + 1, bare * 2);
    }

    private static void EnterMatch()
    {
        ClientManager.Instance.EnterOfflineMatch(BattleChoice.PickLevel()!.id, TeamId.GANG, false);
        for (int i = 0; i < 100 && ClientManager.Instance.State != ClientState.Playing; i++)
            Run(0.1f);
        Run(0.5f);
    }

    [Fact]
    public void A_hat_keeps_its_colours_in_a_battle()
    {
        OpenMira();
        Click("Looks");
        Click("Choice/Hats");
        Click(Shown<HeroCard>().Find(card => card.VanityItemData?.id.GetName() == "Flowerpot")!.Object);
        Click(Shown<Button>().Find(button => button.Object.Name == "Wear")!.Object);
        EnterMatch();
        CharacterHeroSkin look = BattleManager.Instance.LocalCharacter!.visual.HeroSkin!;
        Assert.Equal(Color.White, look.hatVisuals!.SharedMaterials[0].Color);
        Assert.NotEqual(
            Color.White,
            look.mesh!.SharedMaterials[CharacterHeroSkin.GetTeamMaterialIndex(look.mesh)].Color
        );
    }

    /// <summary>The account can change at any time, for example with the login after a lost response.</summary>
    [Fact]
    public void Hats_heroes_and_weapon_skins_that_come_with_a_new_record_are_shown_at_once()
    {
        OpenMira();
        Click("Looks");
        Click("Choice/Hats");
        VanityItemId hat = VanityItemsConfig.Instance.items.First(item => item.giveAtStart).id;
        Click(Card().Object);
        Assert.Contains(Shown<Button>(), button => button.Object.Name == "Wear");
        Give(record => Array.Find(record.heroes, hero => hero.id == Mira.id.value)!.vanity_hat = hat.value);
        Run(0.1f);
        Assert.True(Card().Object.Find("Chosen")!.IsActive);
        Assert.DoesNotContain(Shown<Button>(), button => button.Object.Name == "Wear");

        Open(UIScreens.MainScreen);
        HeroData other = GameDataConfig.Instance.heroes.First(hero => !Account.IsHeroUsedInPresets(hero.id));
        Give(record =>
            record.presets[0] = new() { heroId = other.id.value, primaryWeaponId = other.firstWeapon.value }
        );
        Run(1);
        List<CharacterRenderer.WeaponSkinData> shown = UIManager
            .Instance
            .CharacterRenderer3!
            .PrimaryWeaponSkinsData;
        Assert.Equal(other.firstWeapon, shown[0].weaponId);
        WeaponSkinId skin = GameConfig.Instance.weaponSkins[0];
        Give(record =>
            new OfflineServer(record).TryAnswer(
                new ChangeWeaponSkinRequest { weaponId = shown[1].weaponId, skinId = skin }
            )
        );
        Assert.Equal(skin, shown[1].skinId);

        HeroCard Card() => Shown<HeroCard>().Find(card => card.VanityItemData?.id == hat)!;
    }

    [Fact]
    public void The_last_heroes_stay_in_the_picture_while_the_next_are_being_loaded()
    {
        Open(UIScreens.MainScreen);
        HeroData other = GameDataConfig.Instance.heroes.First(hero => !Account.IsHeroUsedInPresets(hero.id));
        Give(record =>
            record.presets[0] = new() { heroId = other.id.value, primaryWeaponId = other.firstWeapon.value }
        );
        WatchPicture("Heroes");

        OpenMira();
        Click("Looks");
        Click("Choice/Hats");
        Desktop.Move(TestDesktop.Middle(Shown<HeroCard>()[1].Object));
        Run(0.1f);
        Desktop.Press();
        Run(0.1f);
        Desktop.Release();
        WatchPicture("View");

        static void WatchPicture(string name)
        {
            bool hasLoaded = false;
            for (int frame = 0; frame < 10; frame++)
            {
                Run(0.015f);
                hasLoaded |= !UIManager.Instance.CharacterRenderer3!.IsInitialized;
                Assert.True(Find(name).IsActiveInTree, $"{name} is hidden in frame {frame}");
            }
            Assert.True(hasLoaded, $"{name} hasn't changed");
        }
    }

    [Fact]
    public void Everything_to_wear_has_a_picture_and_only_what_is_owned_is_put_on()
    {
        OpenMira();
        Click("Looks");
        Click("Choice/Guns");
        Wear(card => card.HeroWeaponSkinData is { giveAtStart: true, id.value: > 0 });
        WeaponSkinId worn = Account.GetSelectedWeaponSkin(Mira.firstWeapon);
        Assert.NotEqual(default, worn);
        Wear(card => card.HeroWeaponSkinData is { giveAtStart: false });
        Assert.Equal(worn, Account.GetSelectedWeaponSkin(Mira.firstWeapon));

        Click("Choice/Hats");
        Wear(card => card.VanityItemData is { giveAtStart: true });
        Assert.NotEqual(default, Account.GetHeroVanity_Hat(Mira.id));
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Warning);

        void Wear(Predicate<HeroCard> which)
        {
            Click(Shown<HeroCard>().Find(which)!.Object);
            if (Shown<Button>().Find(button => button.Object.Name == "Wear") is { } wear)
                Click(wear.Object);
        }
    }
}
