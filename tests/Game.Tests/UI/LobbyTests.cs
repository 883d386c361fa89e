using Engine;
using Game.UI2;

namespace Game.Tests;

public class LobbyTests : ClickedTest
{
    /// <summary>Only what is pointed at is clicked.</summary>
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
        Assert.True(GameUI.GetScreenByType<DialogMessageTutorial>()!.IsExplaining);
        Escape();
        Assert.False(DialogMessageScreen.IsShown);
        Click(Assert.Single(PointedAt()));
        Run(1);
        Click(Assert.Single(PointedAt()));
        Assert.Equal(2, Account.GetHeroLevel(Account.GetPresetHero(0)));
        AssertNoComplaint();

        static IEnumerable<SceneObject> PointedAt() =>
            Shown<TutorialIndicator>().Where(hint => hint.IsOn).Select(hint => hint.Object);
    }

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
        Assert.Equal(
            3,
            Shown<QuestCard>().Single(card => card.Object.FindBelow("Claim")!.IsActive).Quest.id.value
        );
        AssertNoComplaint();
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
    public void Chance_does_not_repeat_a_battle_once_the_player_knows_two()
    {
        Assert.Equal(BattleChoice.PickLevel(), BattleChoice.PickLevel());
        Give(record => record.experience = PlayerProgressionConfig.Instance.GetExperience(2));
        for (int i = 0; i < 10; i++)
            Assert.NotEqual(BattleChoice.PickLevel()!.id, BattleChoice.PickLevel()!.id);
    }

    [Fact]
    public void A_second_finger_presses_nothing_in_the_menus()
    {
        Desktop.Move(Middle(Find("Quests")), pointer: 1);
        Desktop.Press(pointer: 1);
        Run(0.1f);
        Click("Road");
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Desktop.Release(pointer: 1);
        Run(0.1f);
        Assert.Equal(UIScreens.QuestScreen, GameUI.CurrentScreenType);
    }
}
