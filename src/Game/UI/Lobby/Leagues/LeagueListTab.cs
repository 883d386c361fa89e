namespace Game.UI2;

/// <summary>A tab with the season timer and a horizontal list of cards, one for each league.</summary>
public abstract class LeagueListTab<TCard> : UiTab
    where TCard : Component
{
    [Authored]
    private Text _seasonTimer = null!;

    [Authored]
    private ScrollView _root = null!;

    private readonly List<TCard> _cards = [];
    private PoolContainer<TCard> _pool = null!;

    protected abstract TCard Template { get; }

    /// <summary>Number of cards to create before the tab is opened.</summary>
    protected virtual int PooledCards => 0;
    protected ScrollView List => _root;
    protected IReadOnlyList<TCard> Cards => _cards;

    protected override void OnWake()
    {
        base.OnWake();
        _pool = new(Template, PooledCards);
    }

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 1;
        return true;
    }

    public override void OnTabUpdateByTime() => _seasonTimer.Value = LeagueLook.SeasonTimer;

    protected TCard AddCard()
    {
        TCard card = _pool.GetItem(_root.Content.Object);
        card.Object.Index = int.MaxValue;
        _cards.Add(card);
        return card;
    }

    /// <summary>Stops scrolling and moves the card to the centre.</summary>
    protected void ScrollTo(TCard? card)
    {
        _root.Velocity = Vector2.Zero;
        if (card != null)
            UiElements.ScrollToCentre(_root, card.Object.Get<UiRect>()!);
    }

    public override void OnTabDisabled() => StoreCards();

    protected void StoreCards()
    {
        foreach (TCard card in _cards)
            _pool.StoreItem(card);
        _cards.Clear();
    }
}
