namespace Game.UI2;

/// <summary>The season rewards of all leagues.</summary>
public sealed class LeaguesScreenRewardsTab : LeagueListTab<LeagueScreenReward>
{
    [Authored]
    private LeagueScreenReward _leagueScreenReward = null!;

    protected override LeagueScreenReward Template => _leagueScreenReward;

    public override void UpdateTabData()
    {
        StoreCards();
        LeagueScreenReward? own = null;
        foreach (LeagueData league in LeagueConfig.Instance.leagues)
        foreach (SubLeagueData part in league.SubLeagues)
        {
            LeagueScreenReward card = AddCard();
            bool isCurrent = part == LeagueLook.Current;
            card.SetData(part, isCurrent, isPassed: own == null && !isCurrent);
            if (isCurrent)
                own = card;
        }
        ScrollTo(own);
    }

    /// <param name="direction">1 for the next league, −1 for the previous one.</param>
    [CalledByContent]
    public void OnScroll(int direction)
    {
        UiRect content = List.Content;
        float width = Cards.Count == 0 ? 0 : content.Rect.Width / Cards.Count;
        float end = Math.Min(List.Viewport.Rect.Width - content.Rect.Width, 0);
        content.X = Math.Clamp(content.X - width * direction, end, 0);
    }
}
