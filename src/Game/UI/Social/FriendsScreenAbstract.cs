/*
 * Shows an array of players on cards taken from a pool. Derived tabs decide in UpdateEvent when to
 * load players and pass them to ShowPlayers, which updates the existing cards in place if it can
 * and otherwise rebuilds them. _pastCards holds the cards in use in the order of the players,
 * until DeleteOldContent returns them to the pool. InitTab has to run first, as it creates the
 * pool and subscribes to the periodic refresh.
 */
using Game.Meta;

namespace Game.UI2;

/// <summary>A tab that lists players on pooled cards.</summary>
public abstract class FriendsScreenAbstract<TCard> : UiTab
    where TCard : FriendsCard
{
    private const int PoolSize = 10;

    [Authored]
    private SceneObject _contentPivot = null!;

    private readonly List<TCard> _pastCards = [];
    private PoolContainer<TCard> _pool = null!;

    protected abstract TCard Template { get; }

    public override void InitTab(AbstractScreen2 parentScreen)
    {
        base.InitTab(parentScreen);
        _pool = new(Template, PoolSize);
        FriendsUpdateContent.Instance.UpdateFriendsAction += UpdateEvent;
    }

    /// <summary>Called periodically to refresh the list.</summary>
    protected abstract void UpdateEvent();

    protected virtual void LoadAccountInfoInCard(TCard card, AccountInfo player) =>
        card.SetAccountInfo(player);

    /// <summary>Keeps the cards of the same players, so that a click isn't interrupted by a refresh.</summary>
    protected void ShowPlayers(AccountInfo[] players)
    {
        // The loop below relies on a true result meaning one card per player, in the same order.
        if (!FriendsCard.Show(_pastCards, players))
        {
            InstantiateCardObjects(players);
            return;
        }
        for (int i = 0; i < players.Length; i++)
            _pastCards[i].Describe(players[i]);
    }

    protected void InstantiateCardObjects(AccountInfo[] players)
    {
        DeleteOldContent();
        foreach (AccountInfo player in players)
        {
            TCard card = _pool.GetItem(_contentPivot);
            // Moves a reused card to its player's position: the third player gets index 2.
            card.Object.Index = _pastCards.Count;
            _pastCards.Add(card);
            LoadAccountInfoInCard(card, player);
        }
    }

    protected void DeleteOldContent()
    {
        foreach (TCard card in _pastCards)
            _pool.StoreItem(card);
        _pastCards.Clear();
    }
}
