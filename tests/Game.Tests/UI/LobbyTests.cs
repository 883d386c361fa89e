using Engine;
using Game.Meta;
using Game.UI;
using Game.UI2;

namespace Game.Tests;

public class LobbyTests : ClickedTest
{
    /// <summary>The tutorial hints lead to each click.</summary>
    [Fact]
    public void A_new_player_is_led_from_his_first_wage_to_a_promotion()
    {
        Assert.Equal(["Battle", "Play"], PointedAt().Select(button => button.Name));
        Give(record => record.quests.Single(quest => quest.id == 1).ready = true);
        Open(UIScreens.MainScreen);
        Click(Assert.Single(PointedAt()));
        Click(Assert.Single(PointedAt()));
        Run(2);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);

        Open(UIScreens.MainScreen);
        DialogMessageTutorial guide = GameUI.GetScreenByType<DialogMessageTutorial>()!;
        Assert.True(guide.IsExplaining);
        DialogMessageScreen.ShowOkPrompt("", "A message above the explanation");
        Run(0.1f);
        Desktop.Tap(Key.Return);
        Run(0.5f);
        Assert.Equal((false, true), (DialogMessageScreen.IsPrompting, guide.IsExplaining));
        Escape();
        Assert.False(DialogMessageScreen.IsShown);
        Click(Assert.Single(PointedAt()));
        Run(1);
        Click(Assert.Single(PointedAt()));
        Assert.Equal(2, Account.GetHeroLevel(Account.GetPresetHero(0)));
    }

    /// <summary>Only Mira has shards then.</summary>
    [Theory]
    [InlineData("Otto", "Juno", "Mira")]
    [InlineData("Otto", "Juno", "Nix")]
    public void The_way_to_the_first_promotion_is_shown_whatever_the_team(params string[] team)
    {
        Give(record =>
        {
            (record.completedQuests, record.quests) = ([1], [.. record.quests.Where(quest => quest.id != 1)]);
            record.heroes.Single(hero => hero.id == IdOf("Mira")).shards = 4;
            for (int i = 0; i < team.Length; i++)
                record.presets[i].heroId = IdOf(team[i]);
        });
        Open(UIScreens.MainScreen);
        Escape();
        Run(0.5f);
        Click(Assert.Single(PointedAt()));
        Run(1);
        if (GameUI.CurrentScreenType == UIScreens.CollectionScreen)
        {
            Click($"CollectionHeroId_{IdOf("Mira")}");
            Click("Levelup");
            Run(1);
        }
        Click(Assert.Single(PointedAt()));
        Assert.Equal(2, Account.GetHeroLevel(new(IdOf("Mira"))));

        static int IdOf(string name) =>
            Array.Find(GameDataConfig.Instance.heroes, hero => hero.id.GetName() == name)!.id.value;
    }

    [Fact]
    public void Whoever_breaks_off_the_tutorial_is_led_on()
    {
        ClientManager.Instance.EnterOfflineMatch(LevelsConfig.Instance.TutorialLevelId, TeamId.GANG, false);
        RunUntil(() => ClientManager.Instance.State == ClientState.Playing, 5);
        ClientManager.Instance.LeaveMatch(false);
        Run(0.5f);
        Assert.Equal(["Battle", "Play"], PointedAt().Select(button => button.Name));
        // Who only looks at the battles still knows what to do next.
        Click("Battle");
        Escape();
        Assert.Equal("Play", Assert.Single(PointedAt()).Name);
    }

    private static IEnumerable<SceneObject> PointedAt() =>
        Shown<TutorialIndicator>().Where(hint => hint.IsOn).Select(hint => hint.Object);

    [Fact]
    public void The_free_chest_counts_as_the_last_of_the_first_quests_says()
    {
        Open(UIScreens.QuestScreen);
        Assert.Contains(
            "Take the free chest in the shop, or buy something.",
            Shown<Text>().Select(text => text.Value)
        );
        Open(UIScreens.ShopScreen);
        Click("Chests");
        Run(1);
        Click(Shown<ShopDailyCard>().Single().Object.FindBelow("Buy")!);
        Run(1);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
        Open(UIScreens.QuestScreen);
        QuestCard finished = Shown<QuestCard>().Single(card => card.Object.FindBelow("Claim")!.IsActive);
        Assert.Equal(3, finished.Quest.id.value);
        Assert.Equal(finished, Shown<QuestCard>().MinBy(card => card.Object.Index));
    }

    [Fact]
    public void Only_who_has_not_finished_the_tutorial_is_told_where_it_is()
    {
        Assert.True(Find("Battle/Advice").IsActive);
        Account.SetTutorialSceneFinished(null, null);
        Open(UIScreens.QuestScreen);
        Open(UIScreens.MainScreen);
        Assert.Equal((false, true), (Find("Battle/Advice").IsActive, Find("Play/Hint").IsActive));
    }

    [Fact]
    public void What_only_a_newer_version_knows_is_replaced_but_not_lost()
    {
        const int unknown = 900;
        Give(record =>
        {
            (record.avatar, record.presets[0].heroId, record.presets[2].heroId) = (unknown, unknown, unknown);
            record.presets[1].primaryWeaponId = record.presets[1].firstAbilityId = unknown;
            foreach (Game.Meta.Account.Hero hero in record.heroes)
                hero.skinId = hero.vanity_hat = unknown;
        });
        Run(1);
        List<UILeader> team = [];
        Scenes.FindAll(team);
        Assert.Equal(3, team.Count(hero => hero.Object.IsActiveInTree));
        Assert.Equal(3, Enumerable.Range(0, 3).Select(Account.GetPresetHero).Distinct().Count());

        for (int preset = 0; preset < 3; preset++)
        {
            LocalSettings.Instance.ActivePreset = preset;
            EnterDockyard();
            Run(2);
            Game.Character hero = BattleManager.Instance.LocalCharacter!;
            Assert.True(hero.visual.HeroSkin!.mesh.Exists() && hero.weapon.PrimaryWeapon.Exists());
            ClientManager.Instance.LeaveMatch(false);
            Run(0.5f);
        }
        Game.Meta.Account kept = Account.ToRecord();
        Assert.Equal((unknown, unknown), (kept.avatar, kept.presets[0].heroId));
        Assert.Equal((unknown, unknown), (kept.presets[1].primaryWeaponId, kept.heroes[0].skinId));
        // This is what a server gets when the player changes his team.
        Account.Preset sent = Account.ReplacePresetDataWithHeroBoundItems(Account.Presets)[0];
        Assert.Equal(kept.presets[0].primaryWeaponId, sent.primaryWeaponId.value);
    }

    [Fact]
    public void Chance_starts_with_the_simple_battles_and_repeats_none_once_the_player_knows_two()
    {
        for (int i = 0; i < 3; i++)
            Assert.InRange(BattleChoice.PickLevel()!.minPlayerLevel, 0, 1);
        Give(record => record.experience = PlayerProgressionConfig.Instance.GetExperience(2));
        for (int i = 0; i < 10; i++)
            Assert.NotEqual(BattleChoice.PickLevel()!.id, BattleChoice.PickLevel()!.id);
    }

    [Fact]
    public void A_claimed_level_is_stamped_when_the_player_is_back_on_the_road()
    {
        Give(record => record.experience = PlayerProgressionConfig.Instance.GetExperience(3));
        Open(UIScreens.RoadmapScreen);
        Assert.Equal("4", Find("Level/Number").Get<Text>()!.Value);
        Click(Shown<LevelUpReward>()[0].ClaimButton.Object);
        Run(4);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
        Click("Next");
        LevelUpReward[] tiles = [.. Shown<LevelUpReward>().OrderBy(tile => tile.Level).Take(2)];
        Assert.Equal((ushort)2, Assert.Single(Account.ClaimedLevelupRewards));
        Assert.Equal((true, false), (IsStamped(tiles[0]), IsStamped(tiles[1])));

        static bool IsStamped(LevelUpReward tile) => tile.Object.FindBelow("Claimed")!.IsActive;
    }

    [Fact]
    public void A_reward_of_the_road_does_not_open_over_a_match_that_is_being_prepared()
    {
        Give(record => record.experience = PlayerProgressionConfig.Instance.GetExperience(3));
        Open(UIScreens.RoadmapScreen);
        Desktop.ClickMiddle(Shown<LevelUpReward>()[0].ClaimButton.Object);
        Run(0.1f);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Run(0.1f);
        Click("Play");
        Run(4);
        Click("Next");
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void A_league_shows_what_it_pays_until_that_is_claimed()
    {
        Give(record =>
        {
            (record.leagueStarPoints, record.currentLeague, record.currentSubLeague) = (70, 1, 2);
            record.leagueReachedRewardsAvailable = [1];
        });
        Open(UIScreens.LeaguesScreen);
        LeagueCard card = Shown<LeagueCard>()[0],
            next = Shown<LeagueCard>()[1];
        Assert.True(card.RectTransform.Height > next.RectTransform.Height);
        Assert.Equal("2", card.Object.FindBelow("Item1")!.GetBelow<Text>(true)!.Value);
        Click(card.Object.FindBelow("Claim")!);
        Run(4);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
        Open(UIScreens.LeaguesScreen);
        card = Shown<LeagueCard>()[0];
        Assert.Equal(
            (false, true),
            (card.Object.FindBelow("Reward")!.IsActive, card.Object.FindBelow("Claimed")!.IsActive)
        );
    }

    [Theory]
    [InlineData(27, 23, 59, "Ends in 27 d 23 h")]
    [InlineData(0, 0, 25, "Ends in 0 d 1 h")]
    [InlineData(0, 0, 0, "Ends in 0 d 0 h")]
    [InlineData(-3, 0, 0, "Ends in 0 d 0 h")]
    public void The_end_of_a_season_is_told_in_days_and_hours(
        int days,
        int hours,
        int minutes,
        string text
    ) => Assert.Equal(text, LeagueLook.FormatTimer(new(days, hours, minutes, 30)));

    /// <summary>Game servers number the grades differently, so the grade's number must not matter.</summary>
    [Theory]
    [InlineData(4, false, 0, 10)]
    [InlineData(17, true, 10, 25)]
    [InlineData(25, true, 25, 50)]
    [InlineData(80, true, 25, 50)]
    public void The_bar_of_a_medal_leads_to_its_next_grade(int progress, bool isUnlocked, int from, int to)
    {
        MedalsConfig.MedalData medal = new()
        {
            grades = [new() { targetCount = 10 }, new() { targetCount = 25 }, new() { targetCount = 50 }],
        };
        Assert.Equal(
            (from, to),
            DialogSlider.GetRange(new() { progress = progress, isUnlocked = isUnlocked }, medal)
        );
    }

    [Fact]
    public void A_name_is_as_long_as_the_field_lets_it_be()
    {
        Open(UIScreens.PlayerScreen);
        Click("Person/IconButton");
        TextInput field = Find("Naming/Field").Get<TextInput>()!;
        field.text = "";
        Desktop.Type("Wolfgang Amadeus");
        Run(0.1f);
        string written = field.text;
        Desktop.Tap(Key.Return);
        Run(0.3f);
        Assert.Equal("Wolfgang Amad", written);
        Assert.Equal(written, Account.Name);
    }

    [Fact]
    public void All_medals_takes_a_free_slot_and_replaces_none()
    {
        MedalsConfig.MedalData[] medals = MedalsConfig.Instance.medals;
        Give(record =>
        {
            record.medals =
            [
                .. medals.Select(medal => new Game.Meta.Account.Medal
                {
                    id = medal.id.value,
                    is_unlocked = true,
                    grade = medal.grades[0].id.value,
                }),
            ];
            (record.demoMedal1, record.demoMedal2) = (medals[0].id.value, medals[1].id.value);
        });
        Open(UIScreens.PlayerScreen);
        Choose(2);
        Assert.Equal(medals[2].id, Account.DemoMedal3?.id);
        Choose(3);
        Assert.Equal(
            [medals[0].id, medals[1].id, medals[2].id],
            [Account.DemoMedal1!.id, Account.DemoMedal2!.id, Account.DemoMedal3!.id]
        );

        // The most recent choice comes first.
        void Choose(int medal)
        {
            Click(Find("Medals/MedalsBadge").Parent!);
            MedalLogic[] tiles = [.. Shown<MedalLogic>().OrderBy(tile => tile.Object.Index)];
            Click(tiles[medals.Length - 1 - medal].Object);
            Assert.True(DialogMessageMedals.IsShown);
            SceneObject show = GameUI
                .GetScreen(UIScreens.DialogMessageMedals)!
                .Object.Find("Panel/Both/Show")!;
            Assert.Equal(medal == 2, show.IsActiveInTree);
            Click(show);
        }
    }

    [Fact]
    public void The_lobby_shows_premium_that_is_over_and_clans_to_come()
    {
        Assert.Equal("0\u00A0h 00\u00A0min", Find("Premium/Left").Get<Text>()!.Value);
        Assert.False(Find("Community").IsActive);
        Click("Clan");
        Assert.True(DialogMessageScreen.IsShown);
    }

    [Fact]
    public void Players_of_a_match_are_shown_with_their_own_clans()
    {
        MatchInfo match = SampleMatch.MakeInfo();
        (match.players[1].tag, match.players[1].flagId) = ("KETTL", 2);
        UIManager.Instance.ActivateGameInfoScreen(match, true, false);
        Run(0.3f);
        Assert.Equal(
            ["KETTL", "No clan", "No clan", "No clan", "No clan"],
            Find("Others").Children.Select(card => card.FindBelow("Words")!.Get<Text>()!.Value)
        );

        match.players = [match.players[0]];
        UIManager.Instance.ActivateGameInfoScreen(match, true, false);
        Run(0.3f);
        Assert.Equal((1, 0), (Find("Own").Children.Count, Find("Others").Children.Count));
    }

    /// <summary>The explanation calls the mode what the choice of battles and the battle itself call it.</summary>
    [Fact]
    public void The_page_before_a_match_names_and_explains_the_mode_in_every_language()
    {
        MatchInfo match = SampleMatch.MakeInfo();
        foreach (
            TextsManager.Language language in SettingsScreenGameSettingsTab.GetLanguages(
                TextsManager.Language.English
            )
        )
        {
            TextsManager.SetLanguage(language);
            foreach (LevelId level in LevelsConfig.Instance.onlineLevels.Select(level => level.id))
            {
                match.levelId = level.value;
                UIManager.Instance.ActivateGameInfoScreen(match, true, false);
                string mode = TextsManager.GetText(LevelsConfig.Instance.GetLevel(level)!.ModeName);
                Assert.Matches($"^{mode}\u00A0?: ", Find("MapType").Get<Text>()!.Value);
            }
        }
    }

    [Fact]
    public void Keys_press_nothing_under_a_dialog_or_on_a_hidden_screen()
    {
        SceneObject quests = Find("Quests");
        Pointers.Focus = quests;
        DialogMessageScreen.ShowPerformingOperationMessage();
        Enter();
        Pointers.Focus = quests;
        Enter();
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        DialogMessageScreen.HideDialogMessage(true);
        Pointers.Focus = quests;
        Enter();
        Assert.Equal(UIScreens.QuestScreen, GameUI.CurrentScreenType);

        int presses = 0;
        SceneObject back = Find("Back");
        back.Get<Button>()!.Clicked.Add(() => presses++);
        Click(back);
        Enter();
        Pointers.Focus = back;
        Enter();
        Assert.Equal((1, UIScreens.MainScreen), (presses, GameUI.CurrentScreenType));
    }

    [Fact]
    public void A_chest_drops_from_above_the_window_and_lands_in_its_place_even_if_the_last_one_never_did()
    {
        Open();
        float place = GetHeight();
        RunUntil(() => GetHeight() > Desktop.Size.Y, 0.5f);
        Run(0.1f);
        Assert.NotEqual(place, GetHeight());
        GameUI.OpenScreen(UIScreens.MainScreen);
        Open();
        Run(1);
        Assert.Equal(place, GetHeight());

        static void Open() =>
            LootboxOpenScreen.ShowRewards(
                [new() { type = KitRewardType.SoftCurrency, value = 9 }],
                KitData.ChestVisualType.lootbox_common
            );
        static float GetHeight() => TestDesktop.Middle(Find("Chest/View")).Y;
    }

    [Fact]
    public void Enter_presses_the_button_of_a_dialog_that_stands_out_once_no_field_is_edited()
    {
        List<string> answers = [];
        DialogMessageScreen.ShowOkCancelPrompt("", "?", () => answers.Add("ok"), () => answers.Add("cancel"));
        Enter();
        DialogMessageScreen.ShowOkPrompt("", "!", onOk: () => answers.Add("read"));
        Enter();
        DialogMessageScreen.ShowTextPrompt("?", "name", 0, answers.Add, null);
        Run(0.1f);
        Enter();
        Assert.True(DialogMessageScreen.IsPrompting);
        Enter();
        Assert.False(DialogMessageScreen.IsPrompting);
        Assert.Equal(["ok", "read", "name"], answers);
    }

    [Fact]
    public void A_second_finger_presses_nothing_in_the_menus()
    {
        Desktop.Move(TestDesktop.Middle(Find("Quests")), pointer: 1);
        Desktop.Press(pointer: 1);
        Run(0.1f);
        Click("Road");
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Desktop.Release(pointer: 1);
        Run(0.1f);
        Assert.Equal(UIScreens.QuestScreen, GameUI.CurrentScreenType);
    }
}
