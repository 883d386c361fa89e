namespace Game.UI2;

/// <summary>All leagues in a row, the player's in the middle.</summary>
public sealed class LeaguesScreenRatingTab : UiTab
{
    private static readonly int PlayAnimation = Animator.Id("playAnimation");

    [Authored]
    private ShardSlider _ratingSlider = null!;

    [Authored]
    private LeagueCard _leagueCard = null!;

    [Authored]
    private Text _seasonTimer = null!;

    /// <summary>Without premium: what the season pays, in turns with what premium would add.</summary>
    [Authored]
    private SceneObject _seasonBlock = null!;

    [Authored]
    private Animator _seasonAnimator = null!;

    /// <summary>With premium: both at once.</summary>
    [Authored]
    private SceneObject _vipBlock = null!;

    [Authored]
    private Text[] _seasonHeader = [];

    [Authored]
    private Image[] _seasonReward = [];

    [Authored]
    private Image[] _vipReward = [];

    [Authored]
    private ScrollView _root = null!;

    private readonly List<LeagueCard> _cards = [];
    private PoolContainer<LeagueCard> _pool = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _pool = new(_leagueCard, 10);
    }

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 1;
        return true;
    }

    public override void OnTabUpdateByTime() => _seasonTimer.Value = LeagueLook.SeasonTimer;

    public override void UpdateTabData()
    {
        StoreCards();
        if (LeagueLook.Current is not { } current)
            return;
        LeagueConfig config = LeagueConfig.Instance;
        _ratingSlider.maxValue = Math.Max(current.numPointsForStar, 1);
        _ratingSlider.value =
            Account.Instance.LeagueStarPoints - (config.GetLastSubLeagueState()?.starPointsFrom ?? 0);
        ShowSeason(current);
        LeagueCard? own = null;
        foreach (SubLeagueData part in config.leagues.SelectMany(league => league.SubLeagues))
        {
            LeagueCard card = _pool.GetItem(_root.Content.Object);
            card.Object.Index = int.MaxValue;
            _cards.Add(card);
            bool isLast = part.id == config.lastSubleague;
            card.SetData(part, restrictClaiming: part == current && !isLast);
            card.SetCurrent(part == current);
            if (part == current)
                own = card;
        }
        _root.Velocity = Vector2.Zero;
        if (own != null)
            Centre(_root, own.RectTransform);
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

    internal static void Centre(ScrollView view, UiRect child)
    {
        Rect place = SceneObjectUtils.GetRectInParentSpace(child);
        float room = view.Viewport.Rect.Width;
        view.Content.AnchoredPosition = view.Content.AnchoredPosition with
        {
            X = Math.Clamp(
                (room - place.Width) / 2 - place.X,
                Math.Min(room - view.Content.Rect.Width, 0),
                0
            ),
        };
    }

    public override void OnTabDisabled()
    {
        _seasonAnimator.Set(PlayAnimation, false);
        StoreCards();
    }

    private void StoreCards()
    {
        foreach (LeagueCard card in _cards)
            _pool.StoreItem(card);
        _cards.Clear();
    }
}
