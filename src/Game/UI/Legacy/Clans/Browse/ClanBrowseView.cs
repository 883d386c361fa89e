/*
 * Runs the clan browser, which shows either search results or the player's invitations. Init must
 * be called once before Enable, as it sets the mode for players with or without a clan and
 * subscribes to invitation changes. The toggles, the country list and the search dialog change the
 * type, country or query and then call Request, which picks the server call; its answer arrives in
 * Show, which fills the list and the player's own row. Type, country and query stay in the view,
 * so they outlast hiding and showing it.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>Lists clans of a country or of the world: the top ones, recommended ones, or search results.</summary>
public sealed class ClanBrowseView : Component
{
    /// <summary>
    /// Region limits requests to the chosen country, while Global sends an empty country code.
    /// </summary>
    public enum SearchingType
    {
        Region,
        Global,
    }

    [Authored]
    private Text _searchFieldLabel = null!;

    [Authored]
    private SceneObject _searchFieldResetButton = null!;

    [Authored]
    private SceneObject _searchFieldGroup = null!;

    [Authored]
    private CustomToggle _searchClanToggleGlobal = null!;

    [Authored]
    private CustomToggle _searchClanToggleRegion = null!;

    [Authored]
    private Text _regionLabel = null!;

    [Authored]
    private InfiniteScrollContent _searchingListContent = null!;

    [Authored]
    private SceneObject _searchingListGroup = null!;

    [Authored]
    private SceneObject _countryList = null!;

    [Authored]
    private InfiniteScrollContent _countryListContent = null!;

    [Authored]
    private CustomToggle _clanInvitesToggle = null!;

    [Authored]
    private SceneObject _clanInvitesListGroup = null!;

    [Authored]
    private InfiniteScrollContent _clanInvitesListContent = null!;

    [Authored]
    private SceneObject _listEmptyGroup = null!;

    [Authored]
    private PinnedRow _ownClan = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    /// <summary>
    /// Static, so other code can set it without having the view at hand.
    /// </summary>
    private static bool _disableSearchOnEnableOneTime;
    private SearchingType _searchingType;
    /// <summary>
    /// Empty strings mean that no country has been chosen yet and that no search is active.
    /// </summary>
    private string _countryCode = "",
        _query = "";
    private bool _emptyClan;

    /// <summary>Keeps the results the next time the list is shown. Reading the property resets it.</summary>
    public static bool DisableSearchOnEnableOneTime
    {
        get
        {
            bool disable = _disableSearchOnEnableOneTime;
            _disableSearchOnEnableOneTime = false;
            return disable;
        }
        set => _disableSearchOnEnableOneTime = value;
    }

    /// <summary>
    /// Checks both the mode given to Init and the present clan state, so invitations disappear once
    /// the player has joined a clan, even if the view still runs in the mode without one.
    /// </summary>
    private bool HasInvites => _emptyClan && Clan.IsEmpty && Clan.Invites.Length > 0;

    /// <param name="emptyClan">True for a player without a clan.</param>
    public void Init(bool emptyClan)
    {
        _emptyClan = emptyClan;
        // The event belongs to Clan and outlives this view, so OnDestroyed has to unsubscribe. A
        // second Init would subscribe twice, and only one of the two would be removed.
        Clan.onInvitesChanged += OnInvitesChanged;
        _countryListContent.onClick += (index, _) => SelectCountry(index);
        _countryList.IsActive = _searchFieldResetButton.IsActive = _clanInvitesListGroup.IsActive = false;
        _clanInvitesToggle.Object.IsActive = false;
    }

    protected override void OnDestroyed() => Clan.onInvitesChanged -= OnInvitesChanged;

    public void Enable()
    {
        _listEmptyGroup.IsActive = false;
        // The starting country is the player's own, or the clan's for a member. It is used only
        // until a country is set; later openings keep the chosen one.
        string home = _emptyClan ? Account.Instance.CountryCode : Clan.ClanInfo?.country ?? "";
        // Also needed for an unchanged country, because the language may have changed.
        SetCountry(_countryCode != "" ? _countryCode : home);
        _clanInvitesToggle.Object.IsActive = HasInvites;
        // Both search toggles are off after ShowInvites, so this reopens the invitations if they
        // were shown last. In this branch the one-time flag is not read and stays set for a later
        // opening.
        if (HasInvites && !_searchClanToggleGlobal.IsOn && !_searchClanToggleRegion.IsOn)
            ShowInvites();
        else if (!DisableSearchOnEnableOneTime)
            Switch(_searchingType);
    }

    public void Disable() => _countryList.IsActive = false;

    public void UpdateView()
    {
        _clanInvitesListContent.UpdateContent();
        _searchingListContent.UpdateContent();
        _countryListContent.UpdateContent();
        _ownClan.Place();
    }

    [CalledByContent]
    private void OnRegion() => Switch(SearchingType.Region);

    [CalledByContent]
    private void OnGlobal() => Switch(SearchingType.Global);

    private void Switch(SearchingType type)
    {
        // Must be set before Request, which takes the country from it. Each switch asks the server
        // again, even for the type already shown.
        _searchingType = type;
        _clanInvitesListGroup.IsActive = false;
        _searchFieldGroup.IsActive = true;
        _clanInvitesToggle.SetActive(false, false);
        _searchClanToggleRegion.SetActive(type == SearchingType.Region, false);
        _searchClanToggleGlobal.SetActive(type == SearchingType.Global, false);
        _audioPlayer.OrNull()?.Play();
        Request();
    }

    [CalledByContent]
    private void ToggleCountries() => _countryList.IsActive = !_countryList.IsActive;

    private void SelectCountry(int index)
    {
        // Ignores an index outside the list and the country already selected, so clicking that one
        // sends no new request.
        if (_countryListContent.Data?.ElementAtOrDefault(index) is not CountryData { isLocal: false } country)
            return;
        SetCountry(country.countryCode);
        // A country only matters to a regional search, so choosing one leaves the global list.
        Switch(SearchingType.Region);
    }

    private void SetCountry(string code)
    {
        _countryCode = code;
        CountryData[] countries = ProfileScreen.GetCountryData();
        // Here isLocal marks the selected country, not the player's home. It is written for each
        // entry, so a former selection is cleared as well.
        foreach (CountryData country in countries)
            country.isLocal = country.countryCode == code;
        _countryListContent.SetData(countries);
        // A code that is not in the list is shown through its own localized text in capitals.
        _regionLabel.Value = Array.Find(countries, country => country.isLocal)?.name
            ?? TextsManager.GetText(code).ToUpperInvariant();
    }

    private void ShowInvites()
    {
        _searchFieldGroup.IsActive = _searchingListGroup.IsActive = false;
        // Clears the player's own row, which belongs to the search results.
        _ownClan.SetData(null, -1);
        _searchClanToggleGlobal.SetActive(false, false);
        _searchClanToggleRegion.SetActive(false, false);
        _clanInvitesToggle.SetActive(true, false);
        _audioPlayer.OrNull()?.Play();
        _listEmptyGroup.IsActive = !HasInvites;
        _clanInvitesListGroup.IsActive = HasInvites;
        _clanInvitesListContent.SetData(Clan.Invites);
    }

    private void OnInvitesChanged()
    {
        if (!_emptyClan)
            return;
        // With the invitations open, a change redraws them while some remain; when the last one
        // goes, the view moves to the regional search. If a search is open, only the toggle
        // appears or disappears.
        if (_clanInvitesListGroup.IsActive && HasInvites)
            ShowInvites();
        else if (_clanInvitesListGroup.IsActive)
            Switch(SearchingType.Region);
        _clanInvitesToggle.Object.IsActive = HasInvites;
    }

    private void Request()
    {
        UIManager screens = UIManager.Instance;
        Action endNotice = UIManager.ShowNotice("friends_screen_search_players_searching_players");
        string country = _searchingType == SearchingType.Global ? "" : _countryCode;
        // A query comes before the mode: "abc" under Global calls SearchClans with an empty
        // country. Without a query, a player without a clan gets recommendations and a member gets
        // the leaderboard.
        if (_query != "")
            Clan.SearchClans(country, _query, Finish, screens.ShowDisconnectMessage);
        else if (_emptyClan)
            Clan.GetClanRecommendations(country, Finish, screens.ShowDisconnectMessage);
        else
            Clan.GetClanLeaderboard(country, Finish, screens.ShowDisconnectMessage);

        void Finish(ClanPreviewInfo[] clans)
        {
            endNotice();
            Show(clans);
        }
    }

    private void Show(ClanPreviewInfo[] clans)
    {
        ShowQuery();
        // Only the leaderboard has places: its third clan gets 3, while search results and
        // recommendations get 0.
        bool isRanking = _query == "" && !_emptyClan;
        ClanScrollItemView.ItemData[] rows =
        [
            .. clans.Select(
                (clan, index) => new ClanScrollItemView.ItemData(clan, isRanking ? index + 1 : 0)
            ),
        ];
        _listEmptyGroup.IsActive = rows.Length == 0;
        _searchingListGroup.IsActive = rows.Length > 0;
        _searchingListContent.SetData(rows);
        // FindLastIndex gives -1 when the player's clan is not listed, and ElementAtOrDefault
        // turns that into null, so the own row is cleared just as it is for a player without a
        // clan.
        int own = _emptyClan ? -1 : Array.FindLastIndex(rows, row => row.isMyClan);
        _ownClan.SetData(rows.ElementAtOrDefault(own), own);
    }

    private void ShowQuery()
    {
        _searchFieldResetButton.IsActive = _query != "";
        // FixString is applied only to the text on screen; the server receives the query as it was
        // typed.
        _searchFieldLabel.Value =
            _query != "" ? ClansConfig.FixString(_query) : TextsManager.GetText("clan_settings_name_dialog");
    }

    [CalledByContent]
    private void OnSearch() =>
        UIManager.Instance.ShowEnterMessageDialog(
            "clan_settings_name_dialog",
            text =>
            {
                _query = text;
                ShowQuery();
                // An empty text clears the query and shows a message but sends no request, so the
                // former results stay until the next one.
                if (text == "")
                    UIManager.Instance.ShowDialogMessage("clan_screen_empty_request");
                else
                    Request();
            },
            charsLimit: ClansConfig.Instance.clanNameCharsLimit
        );

    [CalledByContent]
    private void OnReset()
    {
        _query = "";
        // Switching to the current type sends the request again, now without a query.
        Switch(_searchingType);
    }
}
