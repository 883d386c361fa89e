using Engine;
using Game.UI;
using Game.UI2;

namespace Game.Tests;

/// <summary>No way in the game leads to the older screens; what they show and do is sound all the same.</summary>
public class OlderScreensTests : GameTest
{
    private static T Open<T>(string name)
        where T : Component
    {
        if (GameUI.Instance == null)
        {
            Scenes.Load("Lobby");
            Run(0.5f);
        }
        return Assets.Get<SceneObject>("legacy/" + name).Clone(UIManager.Instance.UiCanvas.Object).Get<T>()!;
    }

    private static T Show<T>(string name, int dataId = -1)
        where T : AbstractScreen
    {
        T screen = Open<T>(name);
        screen.Init();
        screen.MandatoryInit();
        screen.Enable(0, dataId);
        return screen;
    }

    private static void Run(AbstractScreen screen, float seconds)
    {
        for (; seconds > 0; seconds -= 0.03f)
        {
            App.Frame(0.03f);
            screen.UpdateScreen();
        }
    }

    [Fact]
    public void The_shop_lists_coins_first_and_then_kits()
    {
        KitId kit = GameConfig.Instance.saleKits[0].id;
        KitsConfig.Instance.GetKit(kit)!.minPlayerLevel = 0;
        var shop = Show<KitScreen>("KitScreen", kit.value);
        Run(shop, 0.5f);
        var rows = shop.Tabs[0].ItemsData.Cast<KitScrollItemView.ItemData>().ToArray();
        Assert.Equal(KitScrollItemView.ItemData.ItemType.PeriodicReward, rows[0].type);
        Assert.True(rows[^1].kitData!.isRecommendation);
        shop.ChangeTab(2);
        Run(shop, 0.5f);
        Assert.Equal(3, shop.Tabs[2].ItemsData.Length);
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Error);
    }
}
