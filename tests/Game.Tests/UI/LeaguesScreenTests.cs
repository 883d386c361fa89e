using Engine;
using Game.UI2;

namespace Game.Tests;

public class LeaguesScreenTests : ClickedTest
{
    [Fact]
    public void A_season_and_a_league_are_paid_and_every_chest_can_be_looked_into()
    {
        SubLeagueData[] parts = [.. LeagueConfig.Instance.leagues.SelectMany(league => league.SubLeagues)];
        Give(record =>
        {
            record.leagueStarPoints = LeagueConfig
                .Instance.BuildLeagueStateData(true)
                .Find(state => state.subLeagueId == parts[1].id)!
                .starPointsFrom;
            record.currentSubLeague = parts[1].id.value;
            record.leagueReachedRewardsAvailable = [parts[0].id.value];
            record.seasonFinishedRewardSeason = record.currentLeagueSeason;
            record.seasonFinishedRewardSubLeague = parts[0].id.value;
        });
        Open(UIScreens.LeaguesScreen);
        Assert.True(Find("Season").IsActive);
        Assert.Equal((true, false), (Find("Season/Premium").IsActive, Find("Season/Crown").IsActive));
        Give(record => (record.hasPremium, record.premiumExpirationTimerSeconds) = (true, 3600));
        Open(UIScreens.LeaguesScreen);
        Assert.Equal((false, true), (Find("Season/Premium").IsActive, Find("Season/Crown").IsActive));
        ClaimBy("Season/Button");
        Assert.False(Account.SeasonFinishReward.isRewardAvailable);

        Open(UIScreens.LeaguesScreen);
        Assert.False(Find("Season").IsActive);
        ClaimBy("Leagues/Claim");
        Assert.Equal([parts[0].id], Account.LeagueReachedRewardsClaimed);

        Open(UIScreens.LeaguesScreen);
        Click("Choice/Pay");
        List<LeagueScreenReward> rewards = Shown<LeagueScreenReward>();
        Assert.Equal(parts.Length, rewards.Count);
        Click(rewards[1].Object.FindBelow("Chest")!);
        Assert.True(Find("Inside").IsActive);
    }

    [Theory]
    [InlineData(TextsManager.Language.English, "5 Feb 2026 to 5 Mar 2026")]
    [InlineData(TextsManager.Language.German, "05.02.2026 bis 05.03.2026")]
    [InlineData(TextsManager.Language.French, "Du 05/02/2026 au 05/03/2026")]
    public void The_end_of_a_season_is_dated_as_usual_in_the_language(
        TextsManager.Language language,
        string dates
    )
    {
        LocalSettings.Instance.Language = language;
        Give(record =>
        {
            (record.completedQuests, record.isMetaTutorialFinished) = ([1, 2, 3], true);
            record.seasonFinishedRewardSeason = record.currentLeagueSeason;
            record.currentLeagueSeasonTimeStartedUTC = 1772668800;
        });
        Open(UIScreens.MainScreen);
        // The presents of the week come first.
        Escape();
        Assert.Equal(dates, Find("Season/Dates").Get<Text>()!.Value);
    }

    private void ClaimBy(string button)
    {
        Click(button);
        Run(1);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
    }
}
