using System.Globalization;
using Game.Meta;
using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using Choice = Game.UI.ClanSettingsScrollActiveItemView.ItemData;
using Row = Game.UI.ClanSettingsScrollItemView.ItemData;
using RowType = Game.UI.ClanSettingsScrollItemView.Type;
using SoldType = Game.ClansConfig.ClanShopItem.Type;

namespace Game.UI;

/// <summary>Without a clan all is gathered for its founding; a member changes what he may at once.</summary>
public partial class ClanSettingsScreenTab : AbstractScreenTab
{
    [Authored]
    private SceneObject _confirmButtonGroup = null!;

    [Authored]
    private SceneObject? _confirmButtonFX;

    [Authored]
    private Text _confirmButtonLabel = null!;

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

    /// <summary>As it is now: the clan's, or what is gathered for a new one.</summary>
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

    /// <summary>What a new clan begins with.</summary>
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
        // A member who may change nothing has no business here.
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
        var allowed = ClansConfig.Instance.GetPermissionSet(clan.entryPolicy, Clan.Role);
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
        GameDataConfig data = GameDataConfig.Instance;
        var division = PlayerProgressionConfig.Instance.GetDivisionIconSet(clan.minRating);
        CountryData country = ProfileScreen.GetCountryDataByCode(clan.country ?? "");
        (row.value, row.picture, row.isDirty) = row.type switch
        {
            RowType.ClanName => (
                OrPrompt(clan.name, "clan_settings_name_dialog"),
                null,
                !Fits(clan.name, config.clanNameCharsLimit)
            ),
            RowType.ClanTag => (
                OrPrompt(clan.tag, "clan_settings_tag_dialog"),
                null,
                !Fits(clan.tag, config.clanTagCharsLimit)
            ),
            RowType.ClanIcon => ("", data.GetClanIcon(clan.iconId.value)?.sprite, false),
            RowType.ClanFlag => ("", data.GetClanFlag(clan.flagId.value)?.Sprite, false),
            RowType.ClanMinRating => (
                $"{TextsManager.GetText(division.name)} {division.lowerRatingLevel}",
                division.Icon,
                false
            ),
            RowType.ClanType => (
                TextsManager.GetText(config.GetEntryPolicySet(clan.entryPolicy).nameLocalizationKey) ?? "",
                null,
                false
            ),
            RowType.ClanMessage => (
                ClansConfig.FixString(clan.message),
                null,
                (clan.message ?? "").Length > config.clanMessageCharsLimit
            ),
            _ => (country.name, country.flag, false),
        };

        static string OrPrompt(string? text, string prompt) =>
            string.IsNullOrEmpty(text) ? TextsManager.GetText(prompt) ?? "" : ClansConfig.FixString(text);
    }

    private static bool Fits(string? text, int limit) => text is { Length: > 0 } && text.Length <= limit;

    protected override object?[]? GetActiveItemData(object? item)
    {
        Clan.ClanSignature clan = Current;
        ClansConfig config = ClansConfig.Instance;
        GameDataConfig data = GameDataConfig.Instance;
        return (item as Row)?.type switch
        {
            RowType.ClanIcon =>
            [
                .. data
                    .clanIcons.Where(icon =>
                        IsOwned(icon.id.value, config.freeClanIcons.Contains(icon.id), SoldType.ClanIcon)
                    )
                    .Select(icon => new Choice
                    {
                        picture = icon.sprite,
                        isChosen = icon.id == clan.iconId,
                        choose = () => Apply(Attribute.IconId, Current with { iconId = icon.id }),
                    }),
            ],
            RowType.ClanFlag =>
            [
                .. data
                    .clanFlags.Where(flag =>
                        IsOwned(flag.id.value, config.freeClanFlags.Contains(flag.id), SoldType.ClanFlag)
                    )
                    .Select(flag => new Choice
                    {
                        picture = flag.Sprite,
                        isChosen = flag.id == clan.flagId,
                        choose = () => Apply(Attribute.FlagId, Current with { flagId = flag.id }),
                    }),
            ],
            RowType.ClanMinRating =>
            [
                .. PlayerProgressionConfig.Instance.divisionSets.Select(division => new Choice
                {
                    name = division.lowerRatingLevel.ToString(CultureInfo.InvariantCulture),
                    picture = division.Icon,
                    isChosen =
                        division == PlayerProgressionConfig.Instance.GetDivisionIconSet(clan.minRating),
                    choose = () =>
                        Apply(Attribute.MinRating, Current with { minRating = division.lowerRatingLevel }),
                }),
            ],
            RowType.ClanType =>
            [
                .. Enum.GetValues<ClanInfo.EntryPolicy>()
                    .Select(policy => new Choice
                    {
                        name = TextsManager.GetText(config.GetEntryPolicySet(policy).nameLocalizationKey)
                            ?? "",
                        isChosen = policy == clan.entryPolicy,
                        choose = () => Apply(Attribute.EntryPolicy, Current with { entryPolicy = policy }),
                    }),
            ],
            RowType.ClanCountry =>
            [
                .. ProfileScreen
                    .GetCountryData()
                    .Select(country => new Choice
                    {
                        name = country.name,
                        picture = country.flag,
                        isChosen = country.countryCode == clan.country,
                        choose = () =>
                            Apply(Attribute.Country, Current with { country = country.countryCode }),
                    }),
            ],
            _ => null,
        };

        static bool IsOwned(int id, bool isFree, SoldType type) =>
            Clan.IsEmpty ? isFree : Clan.HasItem(id, type, default);
    }

    public override void OnItemClick(int dataIndex)
    {
        Clan.ClanSignature clan = Current;
        ClansConfig config = ClansConfig.Instance;
        switch ((ItemsData.ElementAtOrDefault(dataIndex) as Row)?.type)
        {
            case RowType.ClanName:
                Ask(Attribute.Name, "name", clan.name, config.clanNameCharsLimit, (c, text) =>
                    c with
                    {
                        name = text,
                    }
                );
                break;
            case RowType.ClanTag:
                Ask(Attribute.Tag, "tag", clan.tag, config.clanTagCharsLimit, (c, text) =>
                    c with
                    {
                        tag = text.ToUpperInvariant(),
                    }
                );
                break;
            case RowType.ClanMessage:
                Ask(Attribute.Message, "message", clan.message, config.clanMessageCharsLimit, (c, text) =>
                    c with
                    {
                        message = text,
                    }
                );
                break;
            default:
                base.OnItemClick(dataIndex);
                break;
        }
    }

    private static void Ask(
        Attribute attribute,
        string key,
        string? old,
        int limit,
        Func<Clan.ClanSignature, string, Clan.ClanSignature> change
    ) =>
        UIManager.Instance.ShowEnterMessageDialog(
            $"clan_settings_{key}_dialog",
            text =>
            {
                if (text == "")
                    UIManager.Instance.ShowDialogMessage(
                        TextsManager.GetTextFormat(
                            "clan_settings_edit_validation_failed",
                            TextsManager.GetText("clan_settings_" + key)
                        )
                    );
                else
                    Apply(attribute, change(Current, text));
            },
            defaultText: old ?? "",
            charsLimit: limit
        );

    /// <summary>A clan that exists learns of it at once.</summary>
    public static void Apply(Attribute attribute, Clan.ClanSignature signature)
    {
        if (Clan.IsEmpty)
            ClanSignature = signature;
        else
            Clan.UpdateClan(attribute, signature);
    }

    public static bool ValidateInput() =>
        Fits(ClanSignature.name, ClansConfig.Instance.clanNameCharsLimit)
        && Fits(ClanSignature.tag, ClansConfig.Instance.clanTagCharsLimit);

    public override void UpdateTab()
    {
        base.UpdateTab();
        if (!_initialized || !Clan.IsEmpty)
            return;
        bool isValid = ValidateInput();
        Game.UI2.Part.Show(_confirmButtonFX, isValid);
        _confirmButtonLabel.Color = isValid ? UIConfig.Instance.goldColor : UIConfig.Instance.redColor;
    }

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
