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
        long gold = Account.Instance.SoftCurrency;
        WinAndAskForPay();
        Run(8);
        Assert.Equal(UIScreens.PostmatchScreen, GameUI.CurrentScreenType);
        Assert.Equal(ClientState.Idle, ClientManager.Instance.State);
        string[] texts = [.. Texts(GameUI.GetScreen(UIScreens.PostmatchScreen)!.Object)];
        Assert.Contains("+" + (Account.Instance.SoftCurrency - gold), texts);

        GameUI.GetScreen(UIScreens.PostmatchScreen)!.OnBackButtonClicked();
        Run(0.5f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
    }

    [Theory]
    [InlineData(true, UIScreens.LootboxOpenScreen, 0)]
    [InlineData(false, UIScreens.MainScreen, 1)]
    public void The_chest_for_victories_opens_or_waits_for_who_has_left(
        bool stays,
        UIScreens screen,
        int chestsLeft
    )
    {
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.numVictoryPoints = FreeRewardsConfig.Instance.numVictoryPointsForChest - 1;
        Account.Instance.Init(record, true);
        WinAndAskForPay();
        Run(0.5f);
        if (!stays)
            GameUI.GetScreen(UIScreens.PostmatchScreen)!.OnBackButtonClicked();
        Run(6);
        Assert.Equal(
            (screen, chestsLeft),
            (GameUI.CurrentScreenType, Account.Instance.VictoryChestsAvailable)
        );
    }

    private static void WinAndAskForPay()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        GameUI.GetScreen(UIScreens.MainScreen)!.OnPlayButtonClicked();
        Run(6);
        BattleManager.Instance.FinishBattle(TeamId.GANG);
        Run(4);
        Assert.Equal(UIScreens.VictoryScreen, GameUI.CurrentScreenType);
        Run(6);
        Assert.Equal(UIScreens.PostmatchRewardsScreen, GameUI.CurrentScreenType);
        GameUI.GetScreen(UIScreens.PostmatchRewardsScreen)!.OnBackButtonClicked();
    }

    private static IEnumerable<string> Texts(SceneObject of)
    {
        List<Text> texts = [];
        of.GetAll(texts, Search.Below);
        return texts.Select(text => text.Value);
    }
}
