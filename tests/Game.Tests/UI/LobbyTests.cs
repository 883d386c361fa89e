using Engine;
using Game.UI2;

namespace Game.Tests;

public class LobbyTests : ClickedTest
{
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
