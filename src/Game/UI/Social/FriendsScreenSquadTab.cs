/*
 * Fills the places of the squad with the leader, the members and invite buttons. On each refresh
 * with the squad toggle on, UpdateTabData takes the squad from Group, or the local player as a
 * leader without members, and passes them to LoadCardContent. That keeps the cards if it can, and
 * otherwise returns everything to the three pools and builds it anew. _cards and _empty hold what
 * is in use.
 */
using Game.Meta;
using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>
/// The five slots of the squad with the leader in the centre. Without a squad, only the local player is shown.
/// </summary>
public sealed class FriendsScreenSquadTab : UiTab
{
    /// <summary>
    /// Includes the leader, so at most 4 members are shown.
    /// </summary>
    private const int Places = 5;
    /// <summary>
    /// Counted from 0, so this is the middle of the five places.
    /// </summary>
    private const int LeaderPlace = 2;

    [Authored]
    private SceneObject _contentPivot = null!;

    [Authored]
    private FriendsSquadCard _friendsSquadLeaderCard = null!;

    [Authored]
    private FriendsSquadCard _friendsSquadCardTemplate = null!;

    [Authored]
    private FriendsSquadPlace _friendsSquadCardEmptyTemplate = null!;

    [Authored]
    private Button _playGameButton = null!;

    private readonly List<FriendsSquadCard> _cards = [];
    private readonly List<FriendsSquadPlace> _empty = [];
    private PoolContainer<FriendsSquadCard> _leaders = null!;
    private PoolContainer<FriendsSquadCard> _members = null!;
    private PoolContainer<FriendsSquadPlace> _emptyPlaces = null!;
    private AbstractScreen2 _parentScreen = null!;

    public override void InitTab(AbstractScreen2 parentScreen)
    {
        base.InitTab(parentScreen);
        _parentScreen = parentScreen;
        _leaders = new(_friendsSquadLeaderCard, 1);
        // The four places beside the leader can all be taken or all be free, so both pools get
        // that size.
        _members = new(_friendsSquadCardTemplate, Places - 1);
        _emptyPlaces = new(_friendsSquadCardEmptyTemplate, Places - 1);
        _playGameButton.Clicked.Add(PlayGame);
        FriendsUpdateContent clock = FriendsUpdateContent.Instance;
        clock.UpdateFriendsAction += UpdateTabData;
        // Fills the tab now instead of at the next periodic refresh. Other subscribers are
        // refreshed too.
        clock.UpdateNow();
    }

    private void PlayGame() => _parentScreen.OnPlayButtonClicked();

    public override void UpdateTabData()
    {
        if (!IsOn(ToggleFriendsButtonName.SquadButton))
            return;
        GroupInfo? squad = Group.Instance.GroupInfo;
        AccountInfo leader = squad?.leader ?? GetPlayerInfo();
        LoadCardContent(leader, squad?.members ?? []);
        // Only the leader can start a game. A player without a squad counts as the leader.
        _playGameButton.IsInteractable = leader.playerId == Account.Instance.PlayerId;
    }

    /// <summary>The local player's public profile.</summary>
    private static AccountInfo GetPlayerInfo()
    {
        Account account = Account.Instance;
        return new()
        {
            playerId = account.PlayerId,
            Name = account.Name,
            online = true,
            avatarId = AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.id.value ?? 0,
            countryCode = account.CountryCode,
            experience = account.Experience,
            rating = account.Rating,
        };
    }

    private void LoadCardContent(AccountInfo leader, AccountInfo[] members)
    {
        // From left to right, starting with the latest member.
        AccountInfo[] players = [.. members.Take(Places - 1).Reverse(), leader];
        // With members A, B and C and leader L, players is C, B, A, L. That takes three member
        // cards, one empty place (i = 4) and the leader's card, which always makes five.
        if (!FriendsCard.Show(_cards, players))
        {
            StoreCards();
            for (int i = 1; i < players.Length; i++)
                _cards.Add(_members.GetItem(_contentPivot));
            for (int i = players.Length; i < Places; i++)
                _empty.Add(_emptyPlaces.GetItem(_contentPivot));
            _cards.Add(_leaders.GetItem(_contentPivot));
            // Moves the card on the screen only. In _cards it stays last, as the leader does in
            // players, so that the indices below match.
            _cards[^1].Object.Index = LeaderPlace;
        }
        // Kept cards are updated too, since details such as the online state may have changed.
        for (int i = 0; i < players.Length; i++)
            _cards[i].SetAccountInfo(players[i]);
    }

    public override void OnTabDisabled() => StoreCards();

    private void StoreCards()
    {
        // _cards mixes both kinds. A leader's card in the wrong pool would later be handed out for
        // a member.
        foreach (FriendsSquadCard card in _cards)
            (card.IsLeader ? _leaders : _members).StoreItem(card);
        foreach (FriendsSquadPlace place in _empty)
            _emptyPlaces.StoreItem(place);
        _cards.Clear();
        _empty.Clear();
    }
}
