/*
 * Shows one piece of profile data in a reusable scroll row. Assigning Data stores the value, picks
 * the case for its type and calls Show, which writes the common labels and images and clears what
 * the previous data left. Cases that need more, such as the alert of a badge or the avatar and
 * country views, add it after Show, since Show would undo it. Statistics get their text from
 * GetStat, which reads the current account.
 */
namespace Game.UI;

/// <summary>A row of the profile: a number, a division, a badge, or several avatars or countries.</summary>
public sealed partial class ProfileScrollItemView : InfiniteScrollItemView
{
    /// <summary>
    /// A value without an arm in GetStat, such as NONE, is shown as an empty text.
    /// </summary>
    public enum StatsTypes
    {
        NONE,
        WINS_OVERALL,
        MATCHES_COUNT,
        KILLS_PER_ROUND,
        ASSISTS_OVERALL,
        WEAPON_KILLS_OVERALL,
        VEHICLE_KILLS_OVERALL,
        EXPLOSIVE_KILLS_OVERALL,
        PHYSICS_KILLS_OVERALL,
        MELEE_KILLS_OVERALL,
        WEAPON_KILLRATE,
        TOTAL_KILLS,
    }

    public sealed class ItemData
    {
        public StatsTypes statsType;
        public string name = "";
        public Sprite? icon;
        public Sprite? iconBack;

        /// <summary>For statistics that are counted per weapon class.</summary>
        public WeaponClass weaponClass;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _backgroundImage = null!;

    [Authored]
    private Text _counterCenter = null!;

    [Authored]
    private Text _counterCorner = null!;

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Image _iconBack = null!;

    [Authored]
    private FadeGroup _alert = null!;

    /// <summary>
    /// Read again by Show and by OnClick, so it has to match what the row displays.
    /// </summary>
    private object? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            // Must be set before Show runs, because Show looks at _data to decide on the
            // background and the avatar views.
            _data = value;
            // A new kind of row needs a case here; a value of another type is stored without
            // redrawing the row.
            switch (value)
            {
                case PlayerProgressionConfig.DivisionIconSet set:
                    Show(set.name, "", set.RatingRange, set.Icon, set.iconBack);
                    break;
                case ItemData stat:
                    string count = GetStat(stat);
                    // The count moves to the corner to make room for an icon, and takes the centre
                    // when there is none. The other label gets an empty text.
                    bool hasIcon = stat.icon.Exists();
                    Show(stat.name, hasIcon ? "" : count, hasIcon ? count : "", stat.icon, stat.iconBack);
                    break;
                case PatchData patch:
                    Show(
                        patch.name,
                        "",
                        Account.Instance.GetPatchesCount(patch.id).ToString(),
                        patch.PatchIcon,
                        patch.patchIconBack
                    );
                    // Has to follow Show, which turns the alert off.
                    _alert.SetActive(Account.Instance.IsNewPatch(patch.id), true);
                    break;
                case AvatarsDataSet avatars:
                    Show("", "", "", null, null);
                    ShowAvatars(avatars);
                    break;
                case CountryDataSet countries:
                    Show("", "", "", null, null);
                    ShowCountries(countries);
                    break;
            }
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Added once for the life of the row. The handler looks up _data when clicked, so it needs
        // no rebinding when the row gets other data.
        _button.Clicked.Add(OnClick);
    }

    public void OnClick()
    {
        if (_data is PatchData patch)
            UIManager.Instance.ShowDialogMessage(TextsManager.GetText(patch.description));
    }

    /// <summary>Also resets what the reused row showed before.</summary>
    private void Show(string name, string centre, string corner, Sprite? icon, Sprite? back)
    {
        _nameLabel.Value = TextsManager.GetText(name);
        _counterCenter.Value = centre;
        _counterCorner.Value = corner;
        UiElements.Show(_icon, icon);
        UiElements.Show(_iconBack, back);
        _backgroundImage.IsEnabled = _data is not (AvatarsDataSet or CountryDataSet);
        _alert.SetActive(false, true);
        // An avatar row turns on all its views, because slots without an avatar still show the
        // placeholder.
        foreach (AvatarView view in _avatarViews)
            view.button.Object.IsActive = _data is AvatarsDataSet;
        // Hidden even for a country row: ShowCountries then turns on as many as its set holds.
        foreach (CountryView view in _countryViews)
            view.button.Object.IsActive = false;
    }

    /// <summary>
    /// The weapon class matters to the two weapon statistics that pass it on, and is ignored for
    /// the rest.
    /// </summary>
    internal static string GetStat(ItemData data)
    {
        Account account = Account.Instance;
        return data.statsType switch
        {
            StatsTypes.WINS_OVERALL => account.WinsCount.ToString(),
            StatsTypes.MATCHES_COUNT => account.MatchesCount.ToString(),
            StatsTypes.KILLS_PER_ROUND => GetShare(account.TotalKills, account.RoundsCount, "0"),
            StatsTypes.ASSISTS_OVERALL => account.Assists.ToString(),
            StatsTypes.WEAPON_KILLS_OVERALL => account.GetWeaponAllKills(data.weaponClass).ToString(),
            StatsTypes.VEHICLE_KILLS_OVERALL => account.VehicleKills.ToString(),
            StatsTypes.EXPLOSIVE_KILLS_OVERALL => account.ExplosiveKills.ToString(),
            StatsTypes.PHYSICS_KILLS_OVERALL => account.PhysicsKills.ToString(),
            StatsTypes.MELEE_KILLS_OVERALL => account.MeleeKills.ToString(),
            StatsTypes.WEAPON_KILLRATE => GetShare(
                account.GetWeaponKills(data.weaponClass),
                account.GetWeaponDeaths(data.weaponClass),
                "1"
            ),
            StatsTypes.TOTAL_KILLS => account.TotalKills.ToString(),
            _ => "",
        };
    }

    /// <summary>
    /// Gives one decimal in the player's culture: 7 kills in 2 rounds are 3.5, where integer
    /// division would give 3. A whole of zero returns the caller's text instead of dividing, "0"
    /// for kills per round and "1" for the kill rate.
    /// </summary>
    private static string GetShare(int part, int whole, string without) =>
        whole == 0 ? without : (part / (float)whole).ToString("F1", TextsManager.Culture);
}
