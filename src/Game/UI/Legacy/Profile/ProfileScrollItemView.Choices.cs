/*
 * Fills the rows that hold several avatars or countries, and carries out the player's choice. The
 * Data setter first calls Show, which resets the row, and then ShowAvatars or ShowCountries, which
 * bind the authored views to the set. Rows are reused, so each binding replaces the click
 * handlers. A click leads to ChangeAvatar or ChangeCountry, which apply the change locally or ask
 * the server, depending on the mode and the connection.
 */
using static Game.ClansConfig;

namespace Game.UI;

// Rows with avatars and countries to choose from.
public sealed partial class ProfileScrollItemView
{
    public sealed record AvatarsDataSet(AvatarData[] avatars)
    {
        /// <summary>
        /// ProfileScreenTab cuts the avatars by this number: 19 avatars give rows of 8, 8 and 3.
        /// </summary>
        public const int Places = 8;
    }

    public sealed record CountryDataSet(CountryData[] countries)
    {
        public const int Places = 3;
    }

    public sealed class AvatarView
    {
        public Button button = null!;
        public FadeGroup alert = null!;
        public AudioClipPlayer? audioPlayer;

        /// <summary>Shows that the clan provides the avatar.</summary>
        public Text shardsLabel = null!;
        public Image border = null!;
    }

    public sealed class CountryView
    {
        public Text countryName = null!;
        public Image flag = null!;
        public Button button = null!;
    }

    [Authored]
    private AvatarView[] _avatarViews = [];

    [Authored]
    private Sprite? _emptyAvatarViewSprite;

    [Authored]
    private Color _lockedAvatarColor = Color.White;

    [Authored]
    private CountryView[] _countryViews = [];

    /// <summary>
    /// The check for an empty clan comes first, so without a clan its items aren't queried.
    /// </summary>
    internal static bool IsFromClan(AvatarId id) =>
        !Clan.IsEmpty && Clan.HasItem(id.value, ClanShopItem.Type.Avatar, default);

    private void ShowAvatars(AvatarsDataSet set)
    {
        UIConfig config = UIConfig.Instance;
        for (int i = 0; i < _avatarViews.Length; i++)
        {
            AvatarView view = _avatarViews[i];
            // The last set may be shorter than the row. Slots past its end get null here, and with
            // it the placeholder picture, no border, no alert and no click.
            AvatarData? avatar = set.avatars.ElementAtOrDefault(i);
            bool isFromClan = avatar != null && IsFromClan(avatar.id);
            bool isUsable = avatar != null && (isFromClan || Account.Instance.IsAvatarUnlocked(avatar.id));
            if (view.button.Object.Get<Image>() is { } picture)
            {
                picture.Sprite = avatar?.Icon ?? _emptyAvatarViewSprite;
                picture.Color = isUsable ? Color.White : _lockedAvatarColor;
            }
            view.button.IsInteractable = view.border.IsEnabled = avatar != null;
            // Without this, a reused row would run the handler of the avatar it showed before
            // along with the new one.
            view.button.Clicked.Clear();
            view.shardsLabel.IsEnabled = isFromClan;
            view.shardsLabel.Value = TextsManager.GetText(
                config.GetRarityColorSet(ItemRarity.Clan).localizationKey
            ) ?? "";
            view.alert.SetActive(
                avatar != null
                    && (
                        Account.Instance.IsNewAvatar(avatar.id)
                        || !Clan.IsEmpty && Clan.IsNewClanAvatar(avatar.id)
                    ),
                true
            );
            if (avatar == null)
                continue;
            view.border.Color = config.GetRarityColorSet(avatar.rarity).color;
            view.shardsLabel.Color = config.GetRarityColorSet(avatar.rarity).textColor;
            // The avatar variable belongs to this pass of the loop, so the handler keeps the
            // avatar of its own slot.
            view.button.Clicked.Add(() => ChangeAvatar(avatar.id, view.audioPlayer));
        }
    }

    private void ShowCountries(CountryDataSet set)
    {
        // Show has already hidden the country views, so a rejected set leaves the row blank. For
        // the same reason a set of 2 needs no clean-up of the third view: the loop below just
        // doesn't turn it on.
        if (set.countries.Length == 0 || set.countries.Length > _countryViews.Length)
        {
            Logger.LogError("Invalid number of countries for one element");
            return;
        }
        for (int i = 0; i < set.countries.Length; i++)
        {
            CountryData country = set.countries[i];
            CountryView view = _countryViews[i];
            view.button.Object.IsActive = view.button.IsInteractable = true;
            view.countryName.Value = country.name;
            view.countryName.Color = country.isLocal
                ? UIConfig.Instance.goldColor
                : UIConfig.Instance.whiteColor;
            view.flag.Sprite = country.flag;
            view.button.Clicked.Clear();
            view.button.Clicked.Add(() => ChangeCountry(country.countryCode));
        }
    }

    private static void ChangeAvatar(AvatarId id, AudioClipPlayer? sound)
    {
        Account account = Account.Instance;
        UIManager ui = UIManager.Instance;
        if (id == account.AvatarCurrent)
            return;
        // Comes before the checks below, so the clan avatar stops being new even if the change is
        // then refused.
        if (!Clan.IsEmpty)
            Clan.SetClanAvatarIsNotNew(id, true);
        // No request is awaited in these modes, so the change gets no callbacks and the sound
        // plays at once.
        if (LaunchParams.Offline || LocalSettings.Instance.TestMode)
        {
            account.ChangeAvatar(id, null, null);
            sound.OrNull()?.Play();
        }
        else if (!Meta.ServerConnection.CanAsk(online: true))
            ui.ShowConnectToChangeAccountMessage();
        else if (!IsFromClan(id) && !account.IsAvatarUnlocked(id))
            ui.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "dialog_message_not_enough_shards_to_buy",
                    UIConfig.Instance.gearCurrencySign,
                    TextsManager.GetText("kitreward_avatar"),
                    UIConfig.Instance.GoldColorHex
                )
            );
        else
        {
            // The notice stays until the success callback ends it, and the sound waits for that
            // answer too.
            Action endNotice = UIManager.ShowNotice("dialog_message_changing_avatar");
            account.ChangeAvatar(
                id,
                () =>
                {
                    endNotice();
                    sound.OrNull()?.Play();
                },
                ui.ShowDisconnectMessage
            );
        }
    }

    private static void ChangeCountry(string code)
    {
        UIManager ui = UIManager.Instance;
        if (code == Account.Instance.CountryCode)
            return;
        // Without a connection, or in test mode, the code is set on the account directly and no
        // request is made.
        if (!Meta.ServerConnection.CanAsk(online: true) || LocalSettings.Instance.TestMode)
        {
            Account.Instance.CountryCode = code;
            return;
        }
        // Arguments are evaluated before the call, so the notice is up when the request starts.
        // The action that ShowNotice returns is the success callback that ends it.
        Account.Instance.UpdateCountryCode(
            code,
            UIManager.ShowNotice("ratings_table_changing_country"),
            ui.ShowDisconnectMessage
        );
    }
}
