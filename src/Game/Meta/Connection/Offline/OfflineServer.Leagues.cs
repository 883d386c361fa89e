namespace Game;

// League seasons and star points.
internal sealed partial class OfflineServer
{
    /// <summary>Starts a new season after the last one has ended, one league lower.</summary>
    private void RenewSeason()
    {
        RestoreSeason();
        // An update may have added a sub-league below the player's, whose reward he can claim.
        FindLeague();
        LeagueSeasonData[] seasons = LeagueSeasonConfig.Instance.seasons;
        // A season that only another version of the game has continues to its end.
        uint duration = (uint)(
            account.currentLeagueSeason == 0
                ? 0
                : LeagueSeasonConfig.Instance.GetSeason(new(account.currentLeagueSeason))?.durationSeconds
                    ?? seasons.Select(season => season.durationSeconds).DefaultIfEmpty().Max()
        );
        uint now = (uint)account.serverTimeUtcSeconds;
        if (account.currentLeagueSeasonTimeStartedUTC > now)
        {
            // The clock is wrong, or was wrong when the season started. If it was also wrong the last time, the true start is
            // already kept.
            if (expired.Season.Id != account.currentLeagueSeason)
                KeepSeason(account.currentLeagueSeasonTimeStartedUTC + (long)duration, 0);
            account.currentLeagueSeasonTimeStartedUTC = now;
        }
        account.currentLeagueSeasonTimeLeft = Math.Min(account.currentLeagueSeasonTimeLeft, duration);
        if (account.currentLeagueSeasonTimeLeft > 0 || seasons.Length == 0)
            return;
        int points = account.leagueStarPoints;
        if (account.currentLeagueSeason != 0 && account.leagueStarPoints > 0)
        {
            // Only the better of two unclaimed rewards is kept.
            if (
                account.seasonFinishedRewardSeason == 0
                || account.currentSubLeague > account.seasonFinishedRewardSubLeague
            )
            {
                account.seasonFinishedRewardSeason = account.currentLeagueSeason;
                account.seasonFinishedRewardLeague = account.currentLeague;
                account.seasonFinishedRewardSubLeague = account.currentSubLeague;
            }
            SubLeagueData? last = LeagueConfig.Instance.GetSubLeague(new(account.currentSubLeague));
            account.leagueStarPoints = LeagueConfig
                .Instance.BuildLeagueStateData(true)
                .Find(state => state.subLeagueId == last?.subLeagueInNextSeason)
                ?.starPointsFrom
                ?? 0;
        }
        KeepSeason(
            Math.Min(account.currentLeagueSeasonTimeStartedUTC + (long)duration, now),
            points - account.leagueStarPoints
        );
        int next = Array.FindIndex(seasons, season => season.id.value == account.currentLeagueSeason) + 1;
        LeagueSeasonData started = seasons[next % seasons.Length];
        account.currentLeagueSeason = started.id.value;
        account.currentLeagueSeasonTimeLeft = (uint)started.durationSeconds;
        account.currentLeagueSeasonTimeStartedUTC = now;
        // Rewards for leagues above the new position can be earned again. Unclaimed rewards are kept.
        account.leagueReachedRewardsClaimed =
        [
            .. account.leagueReachedRewardsClaimed.Intersect(PassedLeagues),
        ];
        FindLeague();
    }

    private void KeepSeason(long end, int lostPoints) =>
        expired.Season = new(
            account.currentLeagueSeason,
            account.currentLeagueSeasonTimeStartedUTC,
            end,
            lostPoints,
            account.leagueReachedRewardsClaimed
        );

    /// <summary>Continues the last season if it has not ended yet, because the clock was wrong.</summary>
    private void RestoreSeason()
    {
        long now = account.serverTimeUtcSeconds;
        (int season, long start, long end, int lostPoints, int[] rewardsClaimed) = expired.Season;
        if (season == 0 || now < start || now >= end)
            return;
        account.currentLeagueSeason = season;
        account.currentLeagueSeasonTimeStartedUTC = (uint)start;
        account.currentLeagueSeasonTimeLeft = (uint)(end - now);
        account.leagueStarPoints += lostPoints;
        account.leagueReachedRewardsClaimed = [.. account.leagueReachedRewardsClaimed.Union(rewardsClaimed)];
        if (account.seasonFinishedRewardSeason == season)
            account.seasonFinishedRewardSeason = 0;
        expired.Season = expired.Season with { Id = 0 };
    }

    /// <returns>The change of the player's points.</returns>
    private int CountLeaguePoints(bool hasWon)
    {
        if (LeagueConfig.Instance.GetSubLeague(new(account.currentSubLeague)) is not { } place)
            return 0;
        int before = account.leagueStarPoints;
        account.leagueStarPoints = Math.Max(
            0,
            before + (hasWon ? place.numPointsAddedOnVictory : -place.numPointsRemovedOnDefeat)
        );
        FindLeague();
        return account.leagueStarPoints - before;
    }

    /// <summary>Sub-leagues in which the player has all stars.</summary>
    private IEnumerable<int> PassedLeagues =>
        LeagueConfig
            .Instance.leagues.SelectMany(league => league.SubLeagues)
            .Where(part =>
                LeagueConfig.Instance.GetSubLeagueStars(part.id, account.leagueStarPoints) >= part.numStars
            )
            .Select(part => part.id.value);

    /// <summary>Updates the league after a change of the points, and offers the rewards of passed sub-leagues.</summary>
    private void FindLeague()
    {
        LeagueConfig.LeagueStateData? state = LeagueConfig.Instance.GetLastSubLeagueState(
            account.leagueStarPoints
        );
        account.currentLeague = state?.leagueId.value ?? 0;
        account.currentSubLeague = state?.subLeagueId.value ?? 0;
        account.leagueReachedRewardsAvailable =
        [
            .. account.leagueReachedRewardsAvailable.Union(
                PassedLeagues.Except(account.leagueReachedRewardsClaimed)
            ),
        ];
    }
}
