/*
 * Requests the leaderboards and lets the player browse them by region, country and division.
 * MandatoryInit wires the controls, Enable asks for the tables of the account's country, and
 * InitTables stores the answer and opens a division. The buttons for divisions and regions end in
 * AcceptSelection, which sets _filterType and _tableIndex and redraws the league and the rows.
 * Picking a country sends a new request, whose answer passes through InitTables again.
 */
using static Game.Meta.GetLeaderboardRequest;

namespace Game.UI;

/// <summary>Leaderboards of a country and of the world, one division at a time.</summary>
public sealed partial class RatingTablesScreenTab : LegacyViewTab
{
    public enum RegionFilterTypes
    {
        Country,
        Global,
    }

    [Authored]
    private CustomToggle _regionToggle = null!;

    [Authored]
    private CustomToggle _globalToggle = null!;

    [Authored]
    private Text[] _regionToggleLabels = [];

    [Authored]
    private Text[] _globalToggleLabels = [];

    [Authored]
    private SceneObject _leagueGroup = null!;

    [Authored]
    private FadeGroup _leagueFadeGroup = null!;

    [Authored]
    private Text _leagueNameLabel = null!;

    [Authored]
    private Text _leagueValuesLabel = null!;

    [Authored]
    private Image _leagueIcon = null!;

    [Authored]
    private Image? _leagueIconBack;

    [Authored]
    private Button _nextLeagueButton = null!;

    [Authored]
    private Button _previousLeagueButton = null!;

    [Authored]
    private ScrollView _scrollRect = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private Button _changeCountryButton = null!;

    [Authored]
    private UiRect _countryListRectTransform = null!;

    [Authored]
    private InfiniteScrollContent _countryListContent = null!;

    private Leaderboard? _globalLeaderboard;
    private Leaderboard? _countryLeaderboard;
    /// <summary>
    /// Country of the loaded tables, which may differ from the account's own country after the
    /// player picks another.
    /// </summary>
    private string _countryCode = "";
    private CountryData[] _countryData = [];
    /// <summary>
    /// Set when a country is picked, so that InitTables opens the country's table rather than the
    /// world's, and cleared there.
    /// </summary>
    private bool _countrySelected;
    private RegionFilterTypes _filterType = RegionFilterTypes.Global;
    /// <summary>
    /// Index into both Divisions and DivisionSets: the division at i takes its name, rating range
    /// and icon from the set at i.
    /// </summary>
    private int _tableIndex;

    private static PlayerProgressionConfig.DivisionIconSet[] DivisionSets =>
        PlayerProgressionConfig.Instance.divisionSets;

    /// <summary>
    /// Depends on _filterType, so that must be set before this is read. Without an answer for the
    /// region it is empty, not null.
    /// </summary>
    private Division[] Divisions =>
        (_filterType == RegionFilterTypes.Country ? _countryLeaderboard : _globalLeaderboard)?.divisions
        ?? [];

    public override void MandatoryInit()
    {
        // The index is read when the button is clicked, so one handler serves whatever division is
        // open then.
        _nextLeagueButton.Clicked.Add(() => AcceptSelection(_tableIndex + 1, _filterType));
        _previousLeagueButton.Clicked.Add(() => AcceptSelection(_tableIndex - 1, _filterType));
        _regionToggle.Button.Clicked.Add(() => Choose(RegionFilterTypes.Country));
        _globalToggle.Button.Clicked.Add(() => Choose(RegionFilterTypes.Global));
        // Choose ends with the league group on and the country list hidden, so the toggle that
        // follows opens the list.
        _changeCountryButton.Clicked.Add(() =>
        {
            Choose(RegionFilterTypes.Country);
            OnChangeCountryClick();
        });
        _hideItemDataButton.OrNull()?.Clicked.Add(OnChangeCountryClick);
        _countryListContent.onClick += SelectCountry;
        ShowControls(false);
        _leagueFadeGroup.SetActive(false, true);
        // Rows must exist before HideRows or ShowDivision can do their work, so the table is built
        // during initialization.
        InitTable();
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _scrollRect.IsEnabled = true;
        GetTables(Account.Instance.CountryCode, "ratings_table_getting_tables");
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _scrollRect.IsEnabled = false;
    }

    public override void UpdateTab()
    {
        PinLocalPlayer();
        // The list needs updates just while it is visible, whereas the pinned row is checked on
        // every call.
        if (_countryListRectTransform.Object.IsActive)
            _countryListContent.UpdateContent();
    }

    /// <summary>The table is empty until the response arrives.</summary>
    public override IEnumerator<Wait> Show(Action? callback)
    {
        HideRows();
        ShowControls(false);
        yield return Wait.Seconds(_showTime);
        callback?.Invoke();
    }

    /// <param name="notice">Shown to the player until the response arrives.</param>
    private void GetTables(string countryCode, string notice)
    {
        // The notice goes up before the request, and the answer ends it before the tables are
        // drawn.
        Action endNotice = UIManager.ShowNotice(notice);
        Account.Instance.GetLeaderboard(
            countryCode,
            answer =>
            {
                endNotice();
                InitTables(countryCode, answer);
            },
            UIManager.Instance.ShowDisconnectMessage
        );
    }

    public void InitTables(string countryCode, Response answer)
    {
        ShowControls(true);
        _globalLeaderboard = answer.globalLeaderboard;
        _countryLeaderboard = answer.countryLeaderboard;
        _countryCode = countryCode;
        // Sets the toggles and _filterType together; the call to AcceptSelection below then passes
        // that filter on.
        SetFilter(_countrySelected ? RegionFilterTypes.Country : RegionFilterTypes.Global);
        _countrySelected = false;
        string country = ProfileScreen.GetCountryDataByCode(countryCode).name;
        // A country without a name in the data is labelled with its code.
        foreach (Text label in _regionToggleLabels)
            label.Value = country == "" ? countryCode : country;
        foreach (Text label in _globalToggleLabels)
            label.Value = TextsManager.GetText("ratings_table_global");
        // Looks for the player's division in the world table, also when the country table is about
        // to open. If the player is in none, the result is -1, which AcceptSelection turns into 0.
        int own = Array.FindIndex(_globalLeaderboard?.divisions ?? [], division =>
            Array.Exists(division.players, IsLocal)
        );
        AcceptSelection(own, _filterType);
        _countryData = ProfileScreen.GetCountryData();
        // Marks the country whose table is loaded, which ShowCountries paints gold. This has to
        // happen before SetData hands the entries to the list.
        foreach (CountryData entry in _countryData)
            entry.isLocal = entry.countryCode == _countryCode;
        _countryListContent.SetData(_countryData);
    }

    /// <summary>Clamps the index to the available divisions.</summary>
    public void AcceptSelection(int index, RegionFilterTypes filter)
    {
        // Comes first because Divisions on the next line picks the leaderboard by it.
        _filterType = filter;
        // A division without an icon set, or a set without a division, can't be shown, so the
        // shorter of the two sets the limit.
        int count = Math.Min(Divisions.Length, DivisionSets.Length);
        // With 5 divisions, 5 becomes 4 and -1 becomes 0. With none, the inner Max raises the
        // upper bound from -1 to 0, as Math.Clamp throws if the maximum is below the minimum.
        _tableIndex = Math.Clamp(index, 0, Math.Max(0, count - 1));
        _leagueFadeGroup.SetActive(true, true);
        ShowCountryList(false);
        // With no divisions count - 1 is -1, so both arrows are hidden.
        _nextLeagueButton.Object.IsActive = _tableIndex < count - 1;
        _previousLeagueButton.Object.IsActive = _tableIndex > 0;
        // Read even if no divisions arrived, so the config must hold at least one set.
        PlayerProgressionConfig.DivisionIconSet set = DivisionSets[_tableIndex];
        UiElements.ShowDivision(set, _leagueIcon, _leagueIconBack);
        _leagueNameLabel.Value = TextsManager.GetText(set.name).ToUpperInvariant();
        _leagueValuesLabel.Value = set.RatingRange;
        ShowDivision(count > 0 ? Divisions[_tableIndex].players : []);
    }

    public void OnChangeCountryClick()
    {
        // The league group and the country list take turns: whichever is shown gives way to the
        // other.
        bool opens = _leagueFadeGroup.Enabled;
        _leagueFadeGroup.SetActive(!opens);
        ShowCountryList(opens);
    }

    private void SelectCountry(int dataIndex, int itemIndex)
    {
        // Ignores an index outside the list, and the country whose table is already loaded, which
        // would just repeat the request.
        if (
            _countryData.ElementAtOrDefault(dataIndex) is not { } country
            || country.countryCode == _countryCode
        )
            return;
        _countrySelected = true;
        GetTables(country.countryCode, "ratings_table_changing_country");
    }

    private void Choose(RegionFilterTypes filter)
    {
        SetFilter(filter);
        _audioPlayer.OrNull()?.Play();
        // Keeps the division when the region changes, as far as possible: coming from index 7 to a
        // country with 4 divisions gives 3.
        AcceptSelection(_tableIndex, filter);
    }

    private void SetFilter(RegionFilterTypes filter)
    {
        _filterType = filter;
        _regionToggle.SetActive(filter == RegionFilterTypes.Country, true);
        _globalToggle.SetActive(filter == RegionFilterTypes.Global, true);
    }

    private void ShowCountryList(bool isShown)
    {
        _countryListRectTransform.Object.IsActive = isShown;
        UiElements.Show(_hideItemDataButton, isShown);
    }

    private void ShowControls(bool isShown)
    {
        _leagueGroup.IsActive = isShown;
        _regionToggle.Object.IsActive = _globalToggle.Object.IsActive = isShown;
        _changeCountryButton.Object.IsActive = isShown;
        // The list starts closed whether the controls appear or disappear; OnChangeCountryClick
        // opens it.
        ShowCountryList(false);
    }

    private static bool IsLocal(Player player) => player.accountInfo.playerId == Account.Instance.PlayerId;
}
