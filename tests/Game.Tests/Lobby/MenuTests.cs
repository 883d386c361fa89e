using Engine;
using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;

namespace Game.Tests;

public class MenuTests : GameTest
{
    private static Account Account => Account.Instance;

    private void OpenLobby()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
    }

    private static T Part<T>(UIScreens screen, string path)
        where T : class
    {
        SceneObject root = GameUI.GetScreen(screen)!.Object;
        return (
            root.Find(path) ?? throw new InvalidOperationException($"{screen} has no {path}")
        ).GetBelow<T>(true)!;
    }

    private static void Press(UIScreens screen, string path) => Part<Button>(screen, path).Clicked.Raise();

    private static void Confirm() => Press(UIScreens.DialogMessageScreen, "Prompt/Buttons/Right");

    /// <summary>Grants currency and shards.</summary>
    private static void Earn(int soft, int hard, params (int Hero, int Shards)[] shards)
    {
        Game.Meta.Account record = Account.ToRecord();
        record.softCurrency += soft;
        record.hardCurrency += hard;
        foreach ((int hero, int count) in shards)
            Array.Find(record.heroes, h => h.id == GameDataConfig.Instance.heroes[hero].id.value)!.shards +=
                count;
        Account.Init(record, true);
    }

    [Fact]
    public void Every_screen_of_the_menu_opens_without_a_complaint()
    {
        OpenLobby();
        foreach (
            UIScreens screen in (UIScreens[])
                [
                    UIScreens.CollectionScreen,
                    UIScreens.CharacterCustomizationScreen,
                    UIScreens.QuestScreen,
                    UIScreens.RoadmapScreen,
                    UIScreens.LeaguesScreen,
                    UIScreens.ShopScreen,
                    UIScreens.SettingsScreen,
                    UIScreens.PlayerScreen,
                    UIScreens.MedalsScreen,
                ]
        )
        {
            GameUI.OpenScreen(screen);
            Run(0.5f);
            Assert.Equal(screen, GameUI.CurrentScreenType);
            GameUI.GetScreen(screen)!.OnBackButtonClicked();
            Run(0.2f);
        }
    }

    [Fact]
    public void A_hero_is_hired_upgraded_and_taken_into_battle()
    {
        OpenLobby();
        HeroData mira = GameDataConfig.Instance.heroes[0],
            brennick = GameDataConfig.Instance.heroes[3];
        Earn(1000, 0, (0, 4), (3, 20));
        foreach (HeroData hero in (HeroData[])[mira, brennick])
        {
            int level = Account.GetHeroLevel(hero.id);
            CharacterCustomizationScreenNew.Open(hero);
            Run(0.3f);
            Press(UIScreens.CharacterCustomizationScreen, "Page/Hero/Upgrade/Enabled");
            Run(0.3f);
            Assert.Equal(level + 1, Account.GetHeroLevel(hero.id));
        }
        // The medal for hired heroes is updated without a match.
        Assert.Contains(Account.ToRecord().medals, medal => medal.progress == 4);

        GameUI.OpenScreen(UIScreens.CollectionScreen);
        Run(0.3f);
        Press(UIScreens.CollectionScreen, $"Cards/Content/Available/CollectionHeroId_{brennick.id.value}");
        Press(UIScreens.CollectionScreen, "Team/Presets/Second");
        Run(0.3f);
        Assert.Equal(brennick.id, Account.GetPresetHero(1));
        Assert.Equal(brennick.firstWeapon, Account.GetPresetPrimaryWeapon(1));

        // A hero that is already in the squad swaps slots with the one it replaces.
        Press(UIScreens.CollectionScreen, $"Cards/Content/Available/CollectionHeroId_{mira.id.value}");
        Press(UIScreens.CollectionScreen, "Team/Presets/Second");
        Run(0.3f);
        Assert.Equal(mira.id, Account.GetPresetHero(1));
        Assert.Equal(brennick.id, Account.GetPresetHero(0));
    }

    [Fact]
    public void A_free_chest_and_a_hero_for_hire_light_their_badges()
    {
        Game.Meta.Account record = Account.ToRecord();
        (record.completedQuests, record.isMetaTutorialFinished) = ([1, 2, 3], true);
        Account.Init(record, true);
        OpenLobby();
        SceneObject lobby = GameUI.GetScreen(UIScreens.MainScreen)!.Object;
        Assert.True(lobby.FindBelow("ChestBadge")!.IsActiveInTree);
        GameUI.OpenScreen(UIScreens.ShopScreen);
        Run(0.2f);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.2f);
        Assert.False(lobby.FindBelow("ChestBadge")!.IsActiveInTree);

        // The last of several shard cards is for a hero who needs more.
        Earn(0, 0, (3, 20));
        CharactersAlertAction.Reset();
        CharactersAlertAction.UpdateHero(GameDataConfig.Instance.heroes[3].id);
        CharactersAlertAction.UpdateHero(GameDataConfig.Instance.heroes[4].id);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.2f);
        Assert.True(lobby.FindBelow("HeroesBadge")!.IsActiveInTree);

        Restart();
        OpenLobby();
        SceneObject badge = GameUI.GetScreen(UIScreens.MainScreen)!.Object.FindBelow("HeroesBadge")!;
        Assert.True(badge.IsActiveInTree);
        Press(UIScreens.MainScreen, "Menu/HeroesButton");
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.2f);
        Assert.False(badge.IsActiveInTree);
    }

    [Fact]
    public void A_chest_is_bought_opened_and_done_with()
    {
        OpenLobby();
        GameUI.OpenScreen(UIScreens.ShopScreen);
        Run(0.5f);
        long before = Account.SoftCurrency;
        ShopItem chest = ShopManager.GetItemsOfCategory(EShopCategory.Chests, out List<ShopItem>? chests)
            ? chests[1]
            : throw new InvalidOperationException();
        ShopScreenMainTab.TryToBuyKit(chest);
        Run(0.3f);
        Text question = GameUI
            .GetScreen(UIScreens.DialogMessageScreen)!
            .Object.Find("Prompt/Message")!
            .Get<Text>()!;
        Assert.Equal((true, "Common Chest"), (question.Object.IsActiveInTree, question.Value));
        Confirm();
        Run(0.5f);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
        Assert.True(Account.SoftCurrency < before);
        // The first of two cards waits for a click; the last one continues by itself.
        Run(4);
        Press(UIScreens.LootboxOpenScreen, "Press");
        Run(3);
        Press(UIScreens.LootboxOpenScreen, "Next");
        Run(0.3f);
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void The_next_battle_is_where_the_player_wants_it()
    {
        OpenLobby();
        Press(UIScreens.MainScreen, "Battle");
        Run(0.2f);
        int oldTown = Array.FindIndex(LevelsConfig.Instance.offlineLevels, level =>
            LevelsConfig.Instance.GetLevel(level.id)!.missionType == LevelData.MissionType.Domination
        );
        SceneObject cards = GameUI.GetScreen(UIScreens.MainScreen)!.Object.FindBelow("LevelCards")!;
        cards.Children[oldTown + 1].Get<Button>()!.Clicked.Raise();
        UIManager.Instance.PlayButtonClick();
        Run(0.3f);
        Assert.Equal(UIScreens.PrematchScreen, GameUI.CurrentScreenType);
        SoundSource drone = Part<SoundSource>(UIScreens.PrematchScreen, "Suspense");
        float quiet = drone.Volume;
        Run(1.1f);
        Assert.True(drone.IsPlaying && drone.Volume > quiet);
        // Choosing the first hero ends the countdown.
        GameUI
            .GetScreen(UIScreens.PrematchScreen)!
            .Object.Find("First/Heroes")!
            .Children[2]
            .GetBelow<Button>()!
            .Clicked.Raise();
        Run(2);
        Assert.Equal(UIScreens.HUDScreen, GameUI.CurrentScreenType);
        Assert.Equal((false, 0.1f), (drone.IsPlaying, drone.Volume));
        Assert.Equal(
            2,
            BattleManager.Instance.Players.Find(player => player.id == Account.PlayerId)!.activePreset
        );
        Assert.Equal(LevelData.MissionType.Domination, BattleManager.Instance.MissionType);
        ClientManager.Instance.LeaveMatch(false);
        Run(0.3f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void Signs_are_chosen_for_the_battle()
    {
        OpenLobby();
        GameUI.OpenScreen(UIScreens.PlayerScreen);
        GameUI.GetScreen(UIScreens.PlayerScreen)!.OpenTab(PlayerScreen.PlayerScreenTab.EmojiTab);
        Run(0.3f);
        EmojiId first = Account.SelectedEmoji[0];
        SceneObject deck = GameUI.GetScreen(UIScreens.PlayerScreen)!.Object.Find("Tabs")!;
        List<EmojiSlot> slots = [];
        deck.GetAll(slots, Search.Below);
        List<EmojiCard> cards = [];
        deck.GetAll(cards, Search.Below);
        cards.Find(card => card.ItemData!.id == first)!.Object.Get<Button>()!.Clicked.Raise();
        slots[5].Object.Get<Button>()!.Clicked.Raise();
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.3f);
        Assert.Equal(0, Account.SelectedEmoji[0].value);
        Assert.Equal(first, Account.SelectedEmoji[5]);
    }

    [Fact]
    public void An_earned_medal_is_shown_to_others()
    {
        OpenLobby();
        MedalsConfig.MedalData won = MedalsConfig.Instance.medals[1];
        Game.Meta.Account record = Account.ToRecord();
        record.medals =
        [
            new()
            {
                id = won.id.value,
                is_unlocked = true,
                grade = won.grades[0].id.value,
            },
        ];
        Account.Init(record, true);

        GameUI.OpenScreen(UIScreens.PlayerScreen);
        Run(0.3f);
        GameUI.GetScreen(UIScreens.PlayerScreen)!.Object.GetBelow<PlayerScreenProfileTab>()!.OnSetMedal(2);
        Run(0.3f);
        List<MedalLogic> tiles = [];
        GameUI.GetScreen(UIScreens.MedalsScreen)!.Object.GetAll(tiles, Search.Below);
        tiles.OrderBy(tile => tile.Object.Index).First().OnClickUpdateSlot();
        Run(0.3f);
        Press(UIScreens.DialogMessageMedals, "Panel/Both/Show");
        Run(0.5f);
        Assert.Equal(won.id, Account.DemoMedal2?.id);
        Assert.Equal(UIScreens.PlayerScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void Buttons_of_the_battle_stay_where_the_player_puts_them()
    {
        OpenLobby();
        GameUI.OpenScreen(UIScreens.SettingsScreen);
        GameUI
            .GetScreen(UIScreens.SettingsScreen)!
            .OpenTab(SettingsScreen.SettingsScreenTab.ControlsCustomization);
        Run(0.3f);
        SettingsScreenControlsSettingsTab tab = GameUI
            .GetScreen(UIScreens.SettingsScreen)!
            .Object.GetBelow<SettingsScreenControlsSettingsTab>()!;
        TapButton dash = tab.Object.Find("Room/Screen/Dash")!.Get<TapButton>()!;
        foreach (SceneObject control in tab.Object.Find("Room/Screen")!.Children)
            if (control.Get<TapButton>() is { } button)
                Assert.True(tab.ValidatePosition(button), $"{control.Name} crowds another");

        // Half off-screen, then overlapping another control, then in a free spot.
        dash.RectTransform.AnchoredPosition = new(20, 300);
        Assert.False(tab.ValidatePosition(dash));
        dash.RectTransform.AnchoredPosition = tab
            .Object.Find("Room/Screen/Reload")!
            .Get<UiRect>()!
            .AnchoredPosition;
        Assert.False(tab.ValidatePosition(dash));
        dash.RectTransform.AnchoredPosition = new(-500, 400);
        Assert.True(tab.ValidatePosition(dash));
        tab.Object.Find("Room/Screen/Stick")!.Get<UiRect>()!.AnchoredPosition = new(300, 400);
        tab.Object.Find("Room/Screen/EnterOther")!.Get<UiRect>()!.AnchoredPosition = new(-500, 500);
        tab.SaveLayout();
        LocalSettings.UILayoutData layout = LocalSettings.Instance.UiLayoutData;
        Assert.Equal(
            (new(-500, 400, 1), new(300, 400, 1), new(-500, 500, 1)),
            (layout.dashButtonPosition, layout.joystickPosition, layout.extraContextButtonPosition)
        );

        EnterDockyard();
        Run(1);
        ActionButtonsComponent buttons = GameUI
            .GetScreen(UIScreens.HUDScreen)!
            .Object.GetBelow<Game.UI.GameScreenComponents.ActionButtonsComponent>()!;
        Assert.Equal(new(-500, 400), buttons.DashButton!.Object.Get<UiRect>()!.AnchoredPosition);
    }

    [Theory]
    [InlineData(0.97f, 1)]
    [InlineData(1.46f, 1.5f)]
    [InlineData(0.64f, 0.6f)]
    [InlineData(1.06f, 1.06f)]
    public void Sizes_snap_to_round_ones(float scale, float snapped) =>
        Assert.Equal(snapped, SettingsScreenControlsSettingsTab.Snap(scale, 0.6f, 1.5f, 0.05f));
}
