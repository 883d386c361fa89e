using Game.Meta;
using Choice = Game.UI.ClanSettingsScrollActiveItemView.ItemData;
using Row = Game.UI.ClanSettingsScrollItemView.ItemData;
using RowType = Game.UI.ClanSettingsScrollItemView.ItemData.Type;
using SoldType = Game.ClansConfig.ClanShopItem.Type;

namespace Game.UI;

/// <summary>
/// Collects the settings of a new clan, or changes those of the player's clan at once, as far as the player's rank
/// allows.
/// </summary>
public partial class ClanSettingsScreenTab : AbstractScreenTab
{
    [Authored]
    private SceneObject _confirmButtonGroup = null!;

    [Authored]
    private SceneObject? _confirmButtonFX;

    [Authored]
    private Text _confirmButtonLabel = null!;

    [Authored]
    private Image _confirmButtonBorder = null!;

    private readonly Row[] _allData =
    [
        new(RowType.ClanName, "clan_settings_name"),
        new(RowType.ClanTag, "clan_settings_tag"),
        new(RowType.ClanIcon, "clan_settings_icon"),
        new(RowType.ClanFlag, "clan_settings_flag"),
        new(RowType.ClanMinRating, "clan_settings_min_rating"),
        new(RowType.ClanType, "clan_settings_type"),
        new(RowType.ClanMessage, "clan_settings_message"),
        new(RowType.ClanCountry, "clan_settings_country"),
    ];
    private bool _initialized;

    public override bool HasNewData => false;

    /// <summary>The clan's current settings, or those collected for a new clan.</summary>
    private static Clan.ClanSignature Current =>
        !Clan.IsEmpty && Clan.ClanInfo is { } clan
            ? new()
            {
                country = clan.country,
                name = clan.name,
                tag = clan.tag,
                iconId = new(clan.iconId),
                flagId = new(clan.flagId),
                entryPolicy = clan.entryPolicy,
                minRating = clan.minRating,
                message = clan.message,
            }
            : ClanSignature;

    public override void Init()
    {
        base.Init();
        onClanSignatureChanged += OnDataChanged;
    }

    protected override void OnDestroyed() => onClanSignatureChanged -= OnDataChanged;

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        InitSignature();
        _initialized = true;
        OnDataChanged();
        _confirmButtonGroup.IsActive = Clan.IsEmpty;
    }

    /// <summary>Defaults of a new clan.</summary>
    public static void InitSignature()
    {
        ClanFlagData[] flags = GameDataConfig.Instance.clanFlags;
        _signature = new()
        {
            country = Account.Instance.CountryCode,
            flagId = (
                Array.Find(flags, flag => flag.id != ClansConfig.Instance.emptyClanFlag)
                ?? flags.FirstOrDefault()
            )?.id
                ?? default,
            minRating = PlayerProgressionConfig
                .Instance.GetDivisionIconSet(Account.Instance.Rating)
                .lowerRatingLevel,
            message = TextsManager.GetText("clan_settings_message_dialog"),
        };
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        // The player may no longer change any setting.
        if (Enabled && _initialized && ItemsData.Length == 0)
            UIManager.Instance.ActivatePreviousScreen();
    }

    protected override object?[] GetItemsData()
    {
        if (!_initialized)
            return [];
        Clan.ClanSignature clan = Current;
        foreach (Row row in _allData)
            Refresh(row, clan);
        ClansConfig.ClanMemberPermissionSet allowed = ClansConfig.Instance.GetPermissionSet(
            clan.entryPolicy,
            Clan.Role
        );
        return
        [
            .. _allData.Where(row =>
                Clan.IsEmpty
                || row.type switch
                {
                    RowType.ClanName => allowed.clanName,
                    RowType.ClanTag => allowed.clanTag,
                    RowType.ClanIcon => allowed.clanIcon,
                    RowType.ClanFlag => allowed.clanFlag,
                    RowType.ClanMinRating => allowed.clanMinRating,
                    RowType.ClanType => allowed.clanEntryPolicy,
                    RowType.ClanMessage => allowed.clanMessage,
                    _ => allowed.clanCountry,
                }
            ),
        ];
    }

    private static void Refresh(Row row, in Clan.ClanSignature clan)
    {
        ClansConfig config = ClansConfig.Instance;
        switch (row.type)
        {
            case RowType.ClanName:
                row.clanNameData = new(clan.name);
                row.isDirty = !Fits(clan.name, config.clanNameCharsLimit);
                break;
            case RowType.ClanTag:
                row.clanTagData = new(clan.tag);
                row.isDirty = !Fits(clan.tag, config.clanTagCharsLimit);
                break;
            case RowType.ClanIcon:
                row.clanIconData = new(clan.iconId);
                break;
            case RowType.ClanFlag:
                row.clanFlagData = new(clan.flagId);
                break;
            case RowType.ClanMinRating:
                row.clanMinRatingData = new(clan.minRating);
                break;
            case RowType.ClanType:
                row.clanTypeData = new(clan.entryPolicy);
                break;
            case RowType.ClanMessage:
                row.clanMessageData = new(clan.message);
                row.isDirty = clan.message?.Length > config.clanMessageCharsLimit;
                break;
            case RowType.ClanCountry:
                row.clanCountryData = new(ProfileScreen.GetCountryDataByCode(clan.country ?? ""));
                break;
        }
    }

    private static bool Fits(string? text, int limit) => text is { Length: > 0 } && text.Length <= limit;

    protected override object?[]? GetActiveItemData(object? item) =>
        (item as Row)?.type switch
        {
            RowType.ClanIcon =>
            [
                .. GameDataConfig
                    .Instance.clanIcons.Where(IsOffered)
                    .Chunk(ClanSettingsClanIconActiveView.Places)
                    .Select(icons => new Choice { type = Choice.Type.ClanIcon, clanIconData = new(icons) }),
            ],
            RowType.ClanFlag =>
            [
                .. GameDataConfig
                    .Instance.clanFlags.Where(IsOffered)
                    .Select(flag => new Choice { type = Choice.Type.ClanFlag, clanFlagData = new(flag.id) }),
            ],
            RowType.ClanType =>
            [
                .. Enum.GetValues<ClanInfo.EntryPolicy>()
                    .Select(policy => new Choice
                    {
                        type = Choice.Type.ClanEntryPolicy,
                        clanEntryPolicyData = new(policy),
                    }),
            ],
            RowType.ClanCountry =>
            [
                .. ProfileScreen
                    .GetCountryData()
                    .Chunk(ClanSettingsClanCountryActiveView.Places)
                    .Select(countries => new Choice
                    {
                        type = Choice.Type.ClanCountry,
                        clanCountryData = new(countries),
                    }),
            ],
            _ => null,
        };

    private static bool IsOffered(ClanIconData icon) =>
        Clan.IsEmpty
            ? ClansConfig.Instance.freeClanIcons.Contains(icon.id)
            : Clan.HasItem(icon.id.value, SoldType.ClanIcon, default);

    private static bool IsOffered(ClanFlagData flag) =>
        Clan.IsEmpty
            ? ClansConfig.Instance.freeClanFlags.Contains(flag.id)
            : Clan.HasItem(flag.id.value, SoldType.ClanFlag, default);

    public static bool ValidateInput() =>
        Fits(ClanSignature.name, ClansConfig.Instance.clanNameCharsLimit)
        && Fits(ClanSignature.tag, ClansConfig.Instance.clanTagCharsLimit);

    public override void UpdateTab()
    {
        base.UpdateTab();
        if (!_initialized || !Clan.IsEmpty)
            return;
        bool isValid = ValidateInput();
        UiElements.Show(_confirmButtonFX, isValid);
        _confirmButtonLabel.Color = _confirmButtonBorder.Color = isValid
            ? UIConfig.Instance.goldColor
            : UIConfig.Instance.redColor;
    }

    [CalledByContent]
    private void OnConfirmButtonClick()
    {
        UIManager screens = UIManager.Instance;
        if (!ValidateInput())
        {
            string wrong = string.Join(
                ", ",
                _allData.Where(row => row.isDirty).Select(row => TextsManager.GetText(row.name))
            );
            screens.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "clan_settings_confirm_validation_failure",
                    $"<color={UIConfig.Instance.RedColorHex}>{wrong}</color>"
                )
            );
            return;
        }
        screens.ShowPerformingOperationMessage();
        Clan.CreateClan(
            ClanSignature,
            () =>
            {
                screens.ShowDialogMessage("friends_screen_accept_success");
                screens.ActivateClanScreen(0, -1);
            },
            _ =>
            {
                screens.ActivateStartScreen();
                screens.ShowErrorDuringPerformOperationMessage();
            }
        );
    }
}
