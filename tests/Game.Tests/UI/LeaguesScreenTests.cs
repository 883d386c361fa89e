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

    private void ClaimBy(string button)
    {
        Click(button);
        Run(1);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
    }
}
