using System.Numerics;
using Engine;
using Game.Meta;
using Game.UI;
using Reason = Game.Meta.MatchDoneEvent.Reward.Reason;

namespace Game.Tests;

public class MatchRewardsTests : GameTest
{
    private static PlayerProgressionConfig Levels => PlayerProgressionConfig.Instance;

    private static MatchDoneEvent Match(int startExperience, params (int Experience, int Coins)[] rewards)
    {
        MatchDoneEvent match = new()
        {
            rewards =
            [
                .. rewards.Select(reward => new MatchDoneEvent.Reward
                {
                    reason = Reason.Kills,
                    experience = reward.Experience,
                    softCurrency = reward.Coins,
                }),
            ],
            ratingDelta = 30,
        };
        match.account.experience = startExperience + rewards.Sum(reward => reward.Experience);
        match.account.rating = 510;
        return match;
    }

    [Fact]
    public void Each_reward_fills_level_after_level_and_tells_once()
    {
        int second = Levels.GetExperience(2),
            third = Levels.GetExperience(3),
            fourth = Levels.GetExperience(4);
        // Fills the rest of a level, then a whole level, then adds nothing.
        List<GameResultRewardsView.DeltaValues> steps = GameResultRewardsView.GetDeltaValues(
            Match(second + 1, (third - second - 1, 10), (fourth - third + 5, 20), (0, 30))
        );
        Assert.Equal([third - second - 1, fourth - third, 5, 0], steps.Select(step => step.deltaExperience));
        Assert.Equal([10, 20, 0, 30], steps.Select(step => (int)step.deltaCurrency));
        Assert.Equal([true, true, false, true], steps.Select(step => step.showMessage));
        Assert.Equal(1, steps[1].Share);

        // The highest level has no next one.
        GameResultRewardsView.DeltaValues last = Assert.Single(
            GameResultRewardsView.GetDeltaValues(Match(Levels.GetMaxExperience() + 7, (5000, 40)))
        );
        Assert.Equal((5000, 40L, 0f), (last.deltaExperience, last.deltaCurrency, last.Share));
    }

    private static GameResultRewardsView CreateView()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        return GameResultRewardsView.Create(
            Assets.Get<GameResultRewardsView>("legacy/results/GameResultRewardsView"),
            canvas.Add<UiRect>()
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_is_told_to_the_last_coin(bool isSkipped)
    {
        GameResultRewardsView view = CreateView();
        int second = Levels.GetExperience(2),
            third = Levels.GetExperience(3);
        MatchDoneEvent match = Match(second, (third - second + 1, 1200), (0, 34));
        match.levelupRewards =
        [
            new() { level = 3, rewards = [new() { type = KitRewardType.SoftCurrency, value = 500 }] },
        ];
        int ends = 0;
        view.onDone += () => ends++;
        view.SetData(match);
        view.Show(0, isSkipped, false);
        Run(isSkipped ? 0.1f : 15);

        Assert.Equal(1, ends);
        Assert.Contains("1,734", Shown("Total"));
        Assert.EndsWith(" 3", Shown("Level/From"));
        Assert.Contains("+30", Shown("Rating/Change"));

        string Shown(string text) => view.Object.Find(text)!.Get<Text>()!.Value;
    }

    [Fact]
    public void The_total_keeps_the_coins_of_the_last_badge()
    {
        GameResultRewardsView view = CreateView();
        MatchDoneEvent match = Match(0, (1, 50));
        PatchData badge = PatchesConfig.Instance.patches.First(badge => badge.softCurrencyReward == 10);
        match.patchRewards = [new() { patchId = badge.id, amount = 1 }];
        view.SetData(match);
        view.Show(0, false, false);
        Run(8);
        Assert.Contains("60", view.Object.Find("Total")!.Get<Text>()!.Value);
    }

    [Fact]
    public void The_highest_division_shows_no_next_one_and_leaves_the_view_in_place()
    {
        GameResultRewardsView view = CreateView();
        Vector2 left = view.RectTransform.OffsetMin;
        MatchDoneEvent match = Match(0);
        foreach ((int rating, string next) in ((int, string)[])[(4000, ""), (510, "1000")])
        {
            match.account.rating = rating;
            match.ratingDelta = 0;
            view.SetData(match);
            // The roulette's screen does this.
            view.RectTransform.Y = 320;
            view.SetData(match);
            Assert.Equal(left, view.RectTransform.OffsetMin);
            Assert.Equal(next, view.Object.Find("Rating/To")!.Get<Text>()!.Value);
        }
    }

    [Fact]
    public void Winners_stand_first_and_the_last_fifty_reports_are_known()
    {
        MatchDoneEvent match = new()
        {
            winners = TeamId.SWAT,
            players =
            [
                new()
                {
                    playerId = "lost",
                    team = TeamId.GANG,
                    score = 90,
                    moneyCaseScore = 9,
                },
                new()
                {
                    playerId = "third",
                    team = TeamId.SWAT,
                    score = 5,
                    kills = 2,
                    deaths = 3,
                },
                new()
                {
                    playerId = "second",
                    team = TeamId.SWAT,
                    score = 5,
                    kills = 2,
                    deaths = 1,
                    moneyCaseScore = 4,
                },
                new()
                {
                    playerId = "first",
                    team = TeamId.SWAT,
                    score = 6,
                },
            ],
        };
        List<GameResultTableElement.GameResultTableElementData> rows = GameResultTableTab.GetRows(
            match,
            default,
            PatchesConfig.Instance.patches[0].PatchIcon
        );
        Assert.Equal(["first", "second", "third", "lost"], rows.Select(row => row.playerId));
        Assert.Equal([0, 1, 0, 0], rows.Select(row => row.itemsSprites.Length));

        for (int i = 0; i <= 50; i++)
            ReportedPlayers.Add($"p{i}");
        Assert.False(ReportedPlayers.Contains("p0"));
        Assert.True(ReportedPlayers.Contains("p1"));
        Assert.True(ReportedPlayers.Contains("p50"));
    }

    [Theory]
    [InlineData(3, 28, 1)]
    [InlineData(4, 28, 2)]
    [InlineData(10, 28, 8)]
    [InlineData(25, 28, 22)]
    [InlineData(5, 5, 1)]
    public void Today_stands_in_the_middle_of_a_calendar(int claimed, int days, int first) =>
        Assert.Equal(first, CalendarMessage.FindStart(claimed, days, 7));
}
