using Engine;
using Game.UI2;
using Mission = Game.LevelData.MissionType;

namespace Game.Tests;

/// <summary>The screens between the end of an offline match and the lobby.</summary>
public class AfterMatchTests : ClickedTest
{
    [Theory]
    [InlineData(Mission.Deathmatch, true, true)]
    [InlineData(Mission.CaptureTheFlag, true, false)]
    [InlineData(Mission.Control, false, false)]
    public void Players_and_teams_show_the_scores_that_their_mode_has(
        Mission mode,
        bool hasScores,
        bool hasPoints
    )
    {
        Win(mode, kills: 2);
        PostmatchLeader best = Shown<PostmatchLeader>()[0];
        Assert.Equal(Account.Name, best.Object.FindBelow("Name")!.Get<Text>()!.Value);
        Click("Next");
        Click("Results");

        PostmatchResult[] rows = [.. Shown<PostmatchResult>()];
        Assert.Equal(BattleSize, rows.Length);
        Assert.Equal("2", rows[0].Object.FindBelow("Kills")!.Get<Text>()!.Value);
        Assert.Equal(
            (hasScores, hasPoints, hasPoints),
            (
                Find("Side/Score").IsActive,
                Find("Heads/Points").IsActive,
                rows[0].Object.FindBelow("Score")!.IsActive
            )
        );
    }

    [Fact]
    public void The_best_players_are_shown_with_their_hats()
    {
        VanityItemId hat = VanityItemsConfig
            .Instance.items.First(item => item.id.GetName() == "Flowerpot")
            .id;
        Give(record => Array.ForEach(record.heroes, hero => hero.vanity_hat = hat.value));
        Win(Mission.Deathmatch, kills: 2);
        Assert.NotNull(UIManager.Instance.CharacterRenderer2!.Object.FindBelow("Flowerpot(Clone)"));
    }

    [Fact]
    public void Who_clicks_on_through_the_results_starts_no_match_before_he_pauses()
    {
        Win(Mission.Deathmatch, kills: 1);
        SceneObject next = Find("Next");
        System.Numerics.Vector2 place = TestDesktop.Middle(next);
        for (int i = 0; i < 30; i++)
        {
            Desktop.Click(place);
            Run(0.3f);
        }
        Assert.Equal(
            (UIScreens.PostmatchScreen, ClientState.Idle),
            (GameUI.CurrentScreenType, ClientManager.Instance.State)
        );
        Assert.True(Find("Again").Get<Image>()!.Tint.A < 1);
        Run(0.7f);
        Assert.Equal(1, Find("Again").Get<Image>()!.Tint.A);
        Click("Again");
        Assert.NotEqual(UIScreens.PostmatchScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void Badges_can_be_scrolled_again_after_a_description_was_left_open()
    {
        for (int match = 0; match < 2; match++)
        {
            ScreenSamples.Open(UIScreens.PostmatchScreen);
            Run(8);
            Assert.True(Find("Badges/Cards").Get<ScrollView>()!.IsEnabled);
            Click(
                Shown<PostmatchAchievementInfo>()
                    .First(card => card.Object.FindBelow("Icon")!.IsActive)
                    .Object
            );
            Assert.False(Find("Badges/Cards").Get<ScrollView>()!.IsEnabled);
            Open(UIScreens.MainScreen);
        }
    }

    [Fact]
    public void A_badge_that_is_clicked_on_its_way_back_still_returns_to_its_place()
    {
        ScreenSamples.Open(UIScreens.PostmatchScreen);
        Run(8);
        PostmatchAchievementInfo card = Shown<PostmatchAchievementInfo>()
            .FindAll(card => card.Object.FindBelow("Icon")!.IsActive)[1];
        float place = card.Rect.AnchoredPosition.X;
        Click(card.Object);
        Desktop.ClickMiddle(card.Object);
        Run(0.1f);
        Click(card.Object);
        Assert.Equal(0, card.Rect.AnchoredPosition.X, 1f);
        Click(card.Object);
        Assert.Equal(place, card.Rect.AnchoredPosition.X, 1f);
    }

    [Fact]
    public void A_medal_won_in_a_match_is_marked_until_the_player_has_seen_it()
    {
        MedalsConfig.MedalData medal = MedalsConfig.Instance.medals.First(m =>
            m.conditionType == MedalsConfig.MedalConditionType.StatNumExplosiveKills
        );
        Give(record =>
        {
            (record.completedQuests, record.isMetaTutorialFinished) = ([1, 2, 3], true);
            // An unclaimed present would cover the lobby after the match.
            record.secondsUntilDailyMarathonReward = 3600;
            record.explosiveKills = medal.grades[0].targetCount - 1;
        });
        Open(UIScreens.PlayerScreen);
        Open(UIScreens.MainScreen);
        Assert.False(Find("Player/MedalsBadge").IsActive);

        Win(Mission.Deathmatch, kills: 1, DamageType.ImpactGrenade);
        Open(UIScreens.MainScreen);
        Assert.True(Find("Player/MedalsBadge").IsActive);
        Click("Player");
        Assert.True(Find("Medals/MedalsBadge").IsActive);
        Click(Find("Medals/MedalsBadge").Parent!);
        Assert.Equal(UIScreens.MedalsScreen, GameUI.CurrentScreenType);
        Escape();
        Assert.False(Find("Medals/MedalsBadge").IsActive);
        Escape();
        Assert.False(Find("Player/MedalsBadge").IsActive);
    }

    [Fact]
    public void No_page_is_without_a_background_while_its_heroes_load()
    {
        Win(Mission.Deathmatch, kills: 1);
        AbstractScreen2 best = GameUI.GetScreen(UIScreens.PostmatchRewardsScreen)!;
        Look(UIScreens.MainScreen, null);
        Look(UIScreens.PostmatchRewardsScreen, best.CastData<PostmatchScreen.ScreenData>());

        static void Look(UIScreens screen, ScreenData? data)
        {
            GameUI.OpenScreen(screen, data);
            for (int i = 0; i < 20; i++)
            {
                Run(0.015f);
                Assert.True(Find("Heroes").IsActive || Find("Ground").IsActive);
            }
            Assert.Equal((true, false), (Find("Heroes").IsActive, Find("Ground").IsActive));
        }
    }

    private const int BattleSize = 10;

    private static void Win(Mission mode, int kills, DamageType weapon = DamageType.AssaultRifle)
    {
        LevelData level = LevelsConfig.Instance.levels.First(level => level.missionType == mode);
        Prefs.Set(BattleChoice.ChosenLevel, level.id.value);
        UIManager.Instance.PlayButtonClick();
        Run(7);
        BattleManager battle = BattleManager.Instance;
        Game.Character hero = battle.LocalCharacter!;
        foreach (
            BattleManager.Player enemy in battle.Players.Where(p => p.teamId != hero.GetTeamId()).Take(kills)
        )
            enemy.ActiveAvatar.Health.SetValue(0, new(hero, null, weapon), true);
        Run(0.1f);
        battle.FinishBattle(hero.GetTeamId());
        Run(10.5f);
        Assert.Equal(UIScreens.PostmatchRewardsScreen, GameUI.CurrentScreenType);
    }
}
