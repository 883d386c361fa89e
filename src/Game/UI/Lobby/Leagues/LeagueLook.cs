namespace Game.UI2;

/// <summary>League icons in the league's colour, with the number of the division.</summary>
internal static class LeagueLook
{
    public static void Show(Image? image, SubLeagueData? part)
    {
        if (!image.Exists() || part == null)
            return;
        image.Sprite = part.icon;
        image.Color = ColorOf(part);
        if (image.Object.GetBelow<Text>(true) is not { } step)
            return;
        step.Value = new('I', Array.IndexOf(LeagueOf(part)?.SubLeagues ?? [], part) + 1);
        step.Size = Math.Max((int)(image.Rect.Rect.Height * 0.25f), 13);
    }

    public static Color ColorOf(SubLeagueData part) => LeagueOf(part)?.color ?? Color.White;

    private static LeagueData? LeagueOf(SubLeagueData part) =>
        Array.Find(LeagueConfig.Instance.leagues, league => league.SubLeagues.Contains(part));

    public static SubLeagueData? Current =>
        LeagueConfig.Instance.GetSubLeague(Account.Instance.CurrentSubLeague)
        ?? LeagueConfig.Instance.leagues.FirstOrDefault()?.SubLeagues.FirstOrDefault();

    public static string SeasonTimer =>
        FormatTimer(Account.Instance.LeagueSeasonEndTime - Clock.Utc.UtcDateTime);

    /// <summary>Days and hours until the season ends. The last hour is shown as one hour.</summary>
    internal static string FormatTimer(TimeSpan left)
    {
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        bool isLastHour = left.TotalHours < 1 && left.TotalMinutes >= 1;
        return TextsManager.GetTextFormat("leagues_season_timer", left.Days, isLastHour ? 1 : left.Hours);
    }
}
