using Engine;
using Game.UI;

namespace Game.Tests;

/// <summary>Legacy screens, which the game itself never opens, still work.</summary>
public class LegacyScreensTests : GameTest
{
    private static T Open<T>(string name)
        where T : Component
    {
        if (GameUI.Instance == null)
        {
            Scenes.Load("Lobby");
            Run(0.5f);
        }
        return Assets.Get<SceneObject>(name).Clone(UIManager.Instance.UiCanvas.Object).Get<T>()!;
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
        KitScreen shop = Show<KitScreen>("KitScreen", kit.value);
        Run(shop, 0.5f);
        KitScrollItemView.ItemData[] rows = shop.Tabs[0]
            .ItemsData.Cast<KitScrollItemView.ItemData>()
            .ToArray();
        Assert.Equal(KitScrollItemView.ItemData.ItemType.PeriodicReward, rows[0].type);
        Assert.True(rows[^1].kitData!.isRecommendation);
        shop.ChangeTab(2);
        Run(shop, 0.5f);
        Assert.Equal(3, shop.Tabs[2].ItemsData.Length);
    }

    [Fact]
    public void The_players_row_stays_in_view()
    {
        ClanScreen screen = Show<ClanScreen>("ClanScreen");
        Game.Meta.ClanInfo clan = new()
        {
            capacity = 50,
            members =
            [
                .. Enumerable
                    .Range(0, 40)
                    .Select(i => new Game.Meta.ClanMember
                    {
                        role = i == 7 ? Game.Meta.ClanMember.Role.Leader : Game.Meta.ClanMember.Role.Rookie,
                        progressPoints = i,
                        info = new() { playerId = i == 0 ? Account.Instance.PlayerId : "p" + i },
                    }),
            ],
        };
        ClanView card = screen.Tabs[0].Object.Find("ClanCard")!.Get<Game.UI.ClanView>()!;
        card.SetData(clan, true, false);
        Run(screen, 0.2f);
        InfiniteScrollContent list = card.Object.Find("Members/View/Content")!.Get<InfiniteScrollContent>()!;
        PinnedRow own = card.Object.Find("Members")!.Get<PinnedRow>()!;
        Assert.Equal("p7", ((ClanMemberItemView.ClanMemberData)list.Data![0]!).memberInfo.info.playerId);
        Assert.True(own.IsShown);
        list.ScrollTo(39, true);
        Run(screen, 0.2f);
        Assert.False(own.IsShown);
    }

    [Fact]
    public void The_roulette_plays_out_what_the_server_decided()
    {
        for (int i = 0; i < 200; i++)
        {
            float lucky = RouletteCircle.GetTargetAngle(6, 10, true),
                unlucky = RouletteCircle.GetTargetAngle(6, 10, false);
            Assert.True(lucky is < 3 or > 357);
            Assert.InRange(unlucky, 3, 357);
        }
        RouletteScreen screen = Show<RouletteScreen>("RouletteScreen");
        Roulette roulette = screen.Object.Find("Roulette")!.Get<Roulette>()!;
        List<int> won = [];
        bool isDone = false;
        roulette.onCircleDone += won.Add;
        roulette.onRouletteDone += () => isDone = true;
        // There are fewer results than wheels: the third wheel doesn't spin.
        screen.Init(
            new()
            {
                rouletteResults =
                [
                    new()
                    {
                        state = Game.Meta.MatchDoneEvent.RouletteResultState.Success,
                        chance = 0.4f,
                        chanceDelta = -0.2f,
                    },
                    new()
                    {
                        state = Game.Meta.MatchDoneEvent.RouletteResultState.Fail,
                        chance = 0.12f,
                        chanceDelta = 0.02f,
                    },
                ],
            },
            null
        );
        Run(screen, 20);
        Assert.Equal([0], won);
        Assert.True(isDone);
        Assert.False(roulette.IsBusy);
        List<Text> texts = [];
        roulette.Object.GetAll(texts, Search.Below);
        Assert.Equal(
            ["40.00%", "12.00%", "0.00%"],
            texts.Select(text => text.Value).Where(v => v.EndsWith('%'))
        );
    }
}
