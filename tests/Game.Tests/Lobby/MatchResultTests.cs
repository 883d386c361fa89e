using Engine;
using Game.UI2;

namespace Game.Tests;

public class MatchResultTests : GameTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void After_a_match_come_leaders_and_pay_and_then_the_lobby(int level)
    {
        Prefs.Set(BattleChoice.ChosenLevel, LevelsConfig.Instance.offlineLevels[level].id.value);
        Scenes.Load("Lobby");
        Run(0.5f);
        GameUI.GetScreen(UIScreens.MainScreen)!.OnPlayButtonClicked();
        Run(6);
        long gold = Account.Instance.SoftCurrency;
        BattleManager.Instance.FinishBattle(TeamId.GANG);
        Run(4);
        Assert.Equal(UIScreens.VictoryScreen, GameUI.CurrentScreenType);
        Run(6);
        Assert.Equal(UIScreens.PostmatchRewardsScreen, GameUI.CurrentScreenType);

        GameUI.GetScreen(UIScreens.PostmatchRewardsScreen)!.OnBackButtonClicked();
        Run(8);
        Assert.Equal(UIScreens.PostmatchScreen, GameUI.CurrentScreenType);
        Assert.Equal(ClientState.Idle, ClientManager.Instance.State);
        string[] texts = [.. Texts(GameUI.GetScreen(UIScreens.PostmatchScreen)!.Object)];
        Assert.Contains("+" + (Account.Instance.SoftCurrency - gold), texts);

        GameUI.GetScreen(UIScreens.PostmatchScreen)!.OnBackButtonClicked();
        Run(0.5f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Error);
    }

    private static IEnumerable<string> Texts(SceneObject of)
    {
        List<Text> texts = [];
        of.GetAll(texts, Search.Below);
        return texts.Select(text => text.Value);
    }
}
