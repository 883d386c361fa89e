namespace Game.UI2;

/// <summary>Shows that a league reward can be claimed.</summary>
public sealed class LeaguesAlertAction : AlertAction
{
    private static bool _canShow = true;

    static LeaguesAlertAction() => App.Resetting += () => _canShow = true;

    public static void CanShow(bool show) => _canShow = show;

    public override void UpdateNotification() => Toggle(_canShow && HasRewards());

    private static bool HasRewards()
    {
        Account account = Account.Instance;
        return account.IsThereActivePvpLeagueSeason
            && LeagueConfig
                .Instance.leagues.SelectMany(league => league.SubLeagues)
                .Any(part =>
                    LeagueConfig.Instance.GetSubLeagueStars(part.id) >= part.numStars
                    && !account.LeagueReachedRewardsClaimed.Contains(part.id)
                );
    }
}
