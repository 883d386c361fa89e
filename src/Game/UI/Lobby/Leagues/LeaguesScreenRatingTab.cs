namespace Game.UI2;

/// <summary>All leagues in a row, with the player's in the centre.</summary>
public sealed class LeaguesScreenRatingTab : LeagueListTab<LeagueCard>
{
    private static readonly int PlayAnimation = Animator.Id("playAnimation");

    [Authored]
    private ShardSlider _ratingSlider = null!;

    /// <summary>Caption of the slider: "Next star", or the league if there is none.</summary>
    [Authored]
    private LocalizationText _caption = null!;

    /// <summary>Text on the slider.</summary>
    [Authored]
    private Text _points = null!;

    [Authored]
    private LeagueCard _leagueCard = null!;

    /// <summary>Without premium: alternates between the season reward and the premium reward.</summary>
    [Authored]
    private SceneObject _seasonBlock = null!;

    [Authored]
    private Animator _seasonAnimator = null!;

    /// <summary>With premium: shows both rewards.</summary>
    [Authored]
    private SceneObject _vipBlock = null!;

    [Authored]
    private Text[] _seasonHeader = [];

    [Authored]
    private Image[] _seasonReward = [];

    [Authored]
    private Image[] _vipReward = [];

    protected override LeagueCard Template => _leagueCard;
    protected override int PooledCards => 10;

    public override void UpdateTabData()
    {
        StoreCards();
        if (LeagueLook.Current is not { } current)
            return;
        LeagueConfig config = LeagueConfig.Instance;
        ShowPoints(current);
        ShowSeason(current);
        LeagueCard? own = null;
        foreach (SubLeagueData part in config.leagues.SelectMany(league => league.SubLeagues))
        {
            LeagueCard card = AddCard();
            bool isLast = part.id == config.lastSubleague;
            card.SetData(part, restrictClaiming: part == current && !isLast);
            card.SetCurrent(part == current);
            if (part == current)
                own = card;
        }
        ScrollTo(own);
    }

    private void ShowPoints(SubLeagueData current)
    {
        int points = Account.Instance.LeagueStarPoints;
        LeagueConfig.LeagueStateData? state = LeagueConfig.Instance.GetLastSubLeagueState();
        bool isTop = state is { IsTop: true };
        _caption.Value = isTop ? current.name : "leagues_next_star";
        _ratingSlider.maxValue = isTop ? points : Math.Max(current.numPointsForStar, 1);
        _ratingSlider.value = isTop ? points : points - (state?.starPointsFrom ?? 0);
        if (isTop)
            _points.Value = UIConfig.Delimit(points);
    }

    private void ShowSeason(SubLeagueData current)
    {
        Account account = Account.Instance;
        _seasonBlock.IsActive = !account.HasPremium;
        _vipBlock.IsActive = account.HasPremium;
        _seasonAnimator.Set(PlayAnimation, true);
        foreach (Text header in _seasonHeader)
            header.Value = string.Join(
                ' ',
                TextsManager.GetText("season_local"),
                account.LeagueCurrentSeason.value,
                TextsManager.GetText("leagues_season_header_static")
            );
        foreach (Image chest in _seasonReward)
            UIConfig.Instance.ShowChest(chest, current.endSeasonReward);
        foreach (Image chest in _vipReward)
            UIConfig.Instance.ShowChest(chest, current.premiumEndSeasonRewards.ElementAtOrDefault(0));
    }

    public override void OnTabDisabled()
    {
        _seasonAnimator.Set(PlayAnimation, false);
        base.OnTabDisabled();
    }
}
