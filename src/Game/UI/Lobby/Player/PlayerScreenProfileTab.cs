using Kind = Game.UI.ProfileScrollItemView.StatsTypes;

namespace Game.UI2;

/// <summary>Avatar, name, country, statistics and medals of the player.</summary>
public sealed partial class PlayerScreenProfileTab : UiTab
{
    private const int LeastName = 4;

    /// <summary>Raised when the displayed medals have changed.</summary>
    public static event Action? ActionUpdateMedalImage;

    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Image? _country;

    [Authored]
    private Image? _clan;

    /// <summary>Shown if the name is too short.</summary>
    [Authored]
    private SceneObject _alarmText = null!;

    /// <summary>Pop-ups to select avatar, name and country.</summary>
    [Authored]
    private SceneObject[] _popups = [];

    [Authored]
    private PlayerScreenAvatar _avatarTemplate = null!;

    [Authored]
    private SceneObject _avatarScroll = null!;

    [Authored]
    private PlayerScreenCountry _countryTemplate = null!;

    [Authored]
    private SceneObject _countryScroll = null!;

    [Authored]
    private TextInput _nameInput = null!;

    [Authored]
    private SceneObject _statTemplate = null!;

    /// <summary>A parent for each list of statistics.</summary>
    [Authored]
    private SceneObject[] _statsRoot = [];

    /// <summary>Matches, wins, kill/death ratio, stars.</summary>
    [Authored]
    private Text[] _winStats = [];

    private readonly List<PlayerScreenAvatar> _avatarsPoolList = [];
    private readonly List<PlayerScreenCountry> _countryPoolList = [];
    private readonly List<SceneObject> _statsCache = [];
    private PoolContainer<PlayerScreenAvatar> _avatarPool = null!;
    private PoolContainer<PlayerScreenCountry> _countryPool = null!;
    private SceneObject? _currentPopup;
    private Color _nameColor;

    protected override void OnWake()
    {
        base.OnWake();
        Account.OnChanged += OnAccountChanged;
        ActionUpdateMedalImage += UpdateMedalImage;
        _alarmText.IsActive = false;
        _nameColor = _nameInput.textComponent!.Color;
        _nameInput.characterLimit = AccountLimitationsConfig.Instance.maximumNameLength;
        _nameInput.onEndEdit.Add(_ =>
        {
            if (_nameInput.wasSubmitted)
                OnUpdateName();
        });
        _avatarPool = new(_avatarTemplate);
        _countryPool = new(_countryTemplate);
    }

    protected override void OnDestroyed()
    {
        Account.OnChanged -= OnAccountChanged;
        ActionUpdateMedalImage -= UpdateMedalImage;
        base.OnDestroyed();
    }

    internal static void RaiseUpdateMedalImage() => ActionUpdateMedalImage?.Invoke();

    private void OnAccountChanged()
    {
        if (GetOwnerScreen<PlayerScreen>() is { isScreenEnabled: true })
            UpdateTabData();
    }

    public override void UpdateTabData()
    {
        StoreEntries();
        Account account = Account.Instance;
        ShowAvatars(account);
        ShowCountries(account);
        ShowPlayer(account);
        _winStats[0].Value = account.MatchesCount.ToString();
        _winStats[1].Value = account.WinsCount.ToString();
        _winStats[2].Value = GetKillRatio(account.TotalKills, account.TotalDeaths)
            .ToString("G7", TextsManager.Culture);
        _winStats[3].Value = (
            account.LeagueStarPoints - (LeagueConfig.Instance.GetLastSubLeagueState()?.starPointsFrom ?? 0)
        ).ToString();
        for (int i = 0; i < _statsRoot.Length && i < UIConfig.Instance.profileStats.Length; i++)
            foreach (UIConfig.ProfileStat row in UIConfig.Instance.profileStats[i].items)
                AddStat(row, _statsRoot[i]);
        UpdateMedalImage();
    }

    private void ShowPlayer(Account account)
    {
        _avatar.Sprite = AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.Icon;
        _name.Value = account.FormattedName;
        UiElements.Show(
            _clan,
            !Clan.IsEmpty && Clan.ClanInfo is { } clan
                ? GameDataConfig.Instance.GetClanIcon(clan.iconId)?.sprite
                : null
        );
        if (_country.Exists())
            _country.Sprite = CountryCodes.Instance.FindByCode(account.CountryCode)?.flagSprite;
    }

    /// <summary>Rounded to two decimal places.</summary>
    internal static float GetKillRatio(int kills, int deaths) =>
        kills < 1 ? 0 : MathF.Round(kills * 100f / Math.Max(deaths, 1)) / 100;

    private void AddStat(UIConfig.ProfileStat stat, SceneObject parent)
    {
        SceneObject row = _statTemplate.Clone(parent);
        row.IsActive = true;
        _statsCache.Add(row);
        List<Text> texts = [];
        row.GetAll(texts, Search.Below, true);
        texts[0].Value = TextsManager.GetText(stat.name);
        if (GetValue(stat) is { } value)
            texts[1].Value = value;
    }

    private static string? GetValue(UIConfig.ProfileStat stat)
    {
        Account account = Account.Instance;
        return stat.statsType switch
        {
            Kind.WINS_OVERALL => account.WinsCount.ToString(),
            Kind.MATCHES_COUNT => account.MatchesCount.ToString(),
            Kind.KILLS_PER_ROUND => Ratio(account.TotalKills, account.RoundsCount),
            Kind.ASSISTS_OVERALL => account.Assists.ToString(),
            Kind.WEAPON_KILLS_OVERALL => account.GetWeaponAllKills(stat.weaponClass).ToString(),
            Kind.VEHICLE_KILLS_OVERALL => account.VehicleKills.ToString(),
            Kind.EXPLOSIVE_KILLS_OVERALL => account.ExplosiveKills.ToString(),
            Kind.PHYSICS_KILLS_OVERALL => account.PhysicsKills.ToString(),
            Kind.MELEE_KILLS_OVERALL => account.MeleeKills.ToString(),
            Kind.WEAPON_KILLRATE => Ratio(
                account.GetWeaponKills(stat.weaponClass),
                account.GetWeaponDeaths(stat.weaponClass)
            ),
            Kind.TOTAL_KILLS => account.TotalKills.ToString(),
            _ => null,
        };

        static string Ratio(int of, int by) =>
            by == 0 ? "0" : ((float)of / by).ToString("F1", TextsManager.Culture);
    }

    public override void OnTabDisabled()
    {
        ClosePopup();
        StoreEntries();
    }

    private void StoreEntries()
    {
        foreach (PlayerScreenAvatar entry in _avatarsPoolList)
            _avatarPool.StoreItem(entry);
        foreach (PlayerScreenCountry row in _countryPoolList)
            _countryPool.StoreItem(row);
        foreach (SceneObject row in _statsCache)
            row.Destroy();
        _avatarsPoolList.Clear();
        _countryPoolList.Clear();
        _statsCache.Clear();
    }
}
