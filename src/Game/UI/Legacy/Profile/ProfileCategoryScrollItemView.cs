namespace Game.UI;

/// <summary>
/// A tile of the profile: a category of statistics with its total, or a setting such as avatar or country.
/// </summary>
public sealed class ProfileCategoryScrollItemView : InfiniteScrollItemView
{
    public enum Type
    {
        GameProgress,
        Valor,
        Domination,
        Avatars,
        PatchGroups,
        PlayerName,
        Country,
    }

    public sealed class ItemData
    {
        public Type type;
        public Sprite[] icons = [];
        public string name = "";
        public string unitName = "";
        public ProfileScrollItemView.ItemData[] items = [];
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Image _iconBack = null!;

    [Authored]
    private Text _countLabel = null!;

    [Authored]
    private Text _unitLabel = null!;

    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Image _avatarBorder = null!;

    [Authored]
    private Text _nickname = null!;

    [Authored]
    private Image _countryFlag = null!;

    [Authored]
    private Canvas _alert = null!;

    /// <summary>Plays after the avatar has changed.</summary>
    [Authored]
    private SceneObject? _avatarChangedEffect;

    private bool _isAlertEnabled;
    private object? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            _data = value;
            if (value is ItemData category)
                OnDataSet(category);
            else if (value is PatchGroupData group)
                OnDataSet(group);
        }
    }

    internal static string GetEventName(object item) =>
        item is PatchGroupData group ? $"Patch{group.id.value}Open" : $"{((ItemData)item).type}Open";

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    public override void UpdateView() => _alert.IsEnabled = _isAlertEnabled && IsVisible;

    public void OnClick()
    {
        if (_data == null)
            return;
        RaiseClick();
        if (_data is ItemData { type: Type.PlayerName })
            NameChange.Ask();
        AnalyticsManager.Instance.StartTimedEvent(GetEventName(_data));
    }

    private void Clear(string name, string unit)
    {
        foreach (Image image in (Image[])[_icon, _iconBack, _avatar, _avatarBorder, _countryFlag])
            image.IsEnabled = false;
        _countLabel.IsEnabled = _nickname.IsEnabled = _isAlertEnabled = false;
        Write(_nameLabel, TextsManager.GetText(name));
        Write(_unitLabel, unit);
    }

    private static void Write(Text label, string text)
    {
        label.Value = text;
        label.IsEnabled = text != "";
    }

    private void OnDataSet(PatchGroupData group)
    {
        Clear(group.name, group.unit);
        UiElements.Show(_icon, group.icon);
        Write(_countLabel, Account.Instance.GetPatchesCountInGroup(group.id).ToString());
        _isAlertEnabled = Account.Instance.HasNewPatches(group.id);
    }

    private void OnDataSet(ItemData data)
    {
        Account account = Account.Instance;
        Clear(data.name, data.unitName);
        switch (data.type)
        {
            case Type.GameProgress:
                UiElements.Show(_icon, data.icons.FirstOrDefault());
                Write(_countLabel, GetWinRate(account.WinsCount, account.MatchesCount));
                break;
            case Type.Valor:
                UiElements.ShowDivision(
                    PlayerProgressionConfig.Instance.GetDivisionIconSet(account.Rating),
                    _icon,
                    _iconBack
                );
                Write(_countLabel, account.Rating.ToString());
                break;
            case Type.Domination:
                UiElements.Show(_icon, data.icons.FirstOrDefault() ?? _icon.Sprite);
                Write(_countLabel, GetKillRate(account.TotalKills, account.TotalDeaths));
                break;
            case Type.Avatars:
                ShowAvatar(account);
                break;
            case Type.PlayerName:
                Write(_nickname, ClansConfig.FixString(account.Name));
                Write(
                    _unitLabel,
                    account.NameChanges < 1
                        ? TextsManager.GetText("profile_unit_name_9")
                        : TextsManager.GetTextFormat(
                            "profile_unit_name_8",
                            UIConfig.FormatHardCurrency(AccountLimitationsConfig.Instance.nameChangePrice)
                        )
                );
                break;
            case Type.Country:
                CountryData country = ProfileScreen.GetCountryDataByCode(account.CountryCode);
                Write(_nickname, country.name);
                UiElements.Show(_countryFlag, country.flag);
                break;
        }
    }

    internal static string GetWinRate(int wins, int matches) =>
        $"{(matches == 0 ? 0 : wins * 100f / matches):0}%";

    internal static string GetKillRate(int kills, int deaths) =>
        (kills / (float)Math.Max(1, deaths)).ToString("0.00", TextsManager.Culture);

    private void ShowAvatar(Account account)
    {
        if (account.WasAvatarJustChanged())
            UiElements.Restart(_avatarChangedEffect);
        _isAlertEnabled = account.HasNewAvatars() || !Clan.IsEmpty && Clan.HasNewClanAvatars();
        AvatarData? avatar = AvatarConfig.Instance.GetAvatar(account.AvatarCurrent);
        UiElements.Show(_avatar, avatar?.Icon);
        _avatarBorder.IsEnabled = avatar != null;
        _avatarBorder.Color = UIConfig.Instance.GetRarityColorSet(avatar?.rarity ?? default).color;
        Write(
            _countLabel,
            AvatarConfig.Instance.avatars.Count(a => account.IsAvatarUnlocked(a.id)).ToString()
        );
    }
}
