using Engine;
using Game.Meta;
using Game.UI;
using static Game.Tests.LegacyDialogTests;

namespace Game.Tests;

public class LegacyTabTests : GameTest
{
    public LegacyTabTests()
    {
        Assets.Get<SceneObject>("screens/Frame").Clone();
        App.Frame(0.03f);
    }

    private static T Open<T>(string name, int tab)
        where T : AbstractScreen
    {
        T screen = Make<T>(name);
        screen.Init();
        screen.MandatoryInit();
        screen.Enable(tab, -1);
        Frames(screen, 20);
        return screen;
    }

    private static void Frames(AbstractScreen screen, int count)
    {
        for (int i = 0; i < count; i++)
        {
            App.Frame(0.05f);
            screen.UpdateScreen();
        }
    }

    private static T Row<T>(SceneObject below, Func<T, bool> wanted)
        where T : InfiniteScrollItemView
    {
        List<T> rows = [];
        below.GetAll(rows, Search.Below);
        return rows.Find(row => row.Data != null && wanted(row))!;
    }

    [Fact]
    public void Options_are_switched_where_they_stand()
    {
        OptionsScreen screen = Open<OptionsScreen>("OptionsScreen", 0);
        Picture("options");
        screen.Tabs[0].OnItemClick(1);
        Frames(screen, 20);
        Picture("options-sound");
        bool was = LocalSettings.Instance.IsMusicEnabled;
        Row<OptionsToggleScrollItemView>(screen.Object, row =>
                ((OptionsToggleScrollItemView.ItemData)row.Data!).type
                == OptionsToggleScrollItemView.Type.Music
            )
            .OnClick();
        Assert.NotEqual(was, LocalSettings.Instance.IsMusicEnabled);

        screen.OnToggle(2, true);
        Frames(screen, 5);
        Picture("options-places");
        List<DraggableLayoutElement> controls = [];
        screen.Object.GetAll(controls, Search.Below, false);
        Assert.True(controls.Count >= 8);
        Assert.DoesNotContain(controls, control => control.Object.Find("Refused")!.IsActive);
        UILayoutScreenTab places = (UILayoutScreenTab)screen.Tabs[2];
        places.SaveLayout();
        LocalSettings.UILayoutData layout = LocalSettings.Instance.UiLayoutData;
        // Sizes and the buttons that this screen can't move are preserved.
        Assert.True(layout.isCustom && layout.dashButtonPosition.Z > 0 && layout.emojiButtonPosition.Z > 0);

        // The current settings screen doesn't store this position.
        layout.controllableAbilityButtonPosition = default;
        LocalSettings.Instance.UiLayoutData = layout;
        UiRect vehicle = places.Object.Find("Controls/Vehicle")!.Get<UiRect>()!;
        float x = vehicle.X;
        vehicle.X += 50;
        screen.OnToggle(0, true);
        screen.OnToggle(2, true);
        Assert.Equal(x, vehicle.X);
    }

    [Fact]
    public void The_profile_tells_and_the_tables_rank()
    {
        ProfileScreen screen = Open<ProfileScreen>("ProfileScreen", 0);
        Picture("profile");
        screen.Tabs[0].OnItemClick(0);
        Frames(screen, 20);
        Picture("profile-progress");
        Assert.Equal("25%", ProfileCategoryScrollItemView.GetWinRate(10, 40));
        Assert.Equal("17.00", ProfileCategoryScrollItemView.GetKillRate(17, 0));

        RatingTablesScreenTab tables = (RatingTablesScreenTab)screen.Tabs[1];
        tables.Enable(-1);
        GetLeaderboardRequest.Player[] players =
        [
            .. new[] { 1, 2, 3, 57, 58 }.Select(rank => new GetLeaderboardRequest.Player
            {
                rank = rank,
                accountInfo = new()
                {
                    playerId = rank == 57 ? Account.Instance.PlayerId : "p" + rank,
                    Name = "Nr " + rank,
                    rating = 900 - rank,
                    countryCode = "00",
                },
            }),
        ];
        Assert.Equal(3, RatingTablesScreenTab.FindGap(players));
        GetLeaderboardRequest.Leaderboard board = new() { divisions = [new(), new() { players = players }] };
        // The two leaderboards may have a different number of divisions.
        tables.InitTables("00", new() { globalLeaderboard = board, countryLeaderboard = new() });
        screen.Tabs[0].Disable(true, null);
        Frames(screen, 5);
        Picture("tables");
        List<RatingTableElement> rows = [];
        tables.Object.GetAll(rows, Search.Below);
        Assert.Equal(5, rows.Count);
        tables.AcceptSelection(9, RatingTablesScreenTab.RegionFilterTypes.Country);
    }

    [Fact]
    public void A_level_is_seen_from_the_players_side()
    {
        OfflineLevelScrollItemView card = Make<OfflineLevelScrollItemView>("OfflineLevelScrollItemView");
        foreach (LevelData level in LevelsConfig.Instance.levels)
            card.Data = level;
        LevelData shown = (LevelData)card.Data!;
        card.ChangeTeamId(TeamId.SWAT);
        App.Frame(0.03f);
        Picture("level-card");
        Assert.Same(shown, card.Data);
        MatchmakingScreen wait = Make<MatchmakingScreen>("MatchmakingScreen");
        wait.Enable(0, -1);
        wait.SetEstimatedTime(125);
        App.Frame(0.2f);
        Picture("matchmaking");
    }
}
