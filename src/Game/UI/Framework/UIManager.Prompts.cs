/*
 * Builds the common prompts and hands them to DialogMessageScreen, and decides what the play and
 * home buttons do. A prompt for a missing currency formats its text and goes through AskToBuy,
 * where confirming leads to a shop and refusing may lead to an offer. The play button first checks
 * the connection, the busy state and the client state, then enters an online match or picks a
 * level for an offline one. The offline path runs as a coroutine that shows the teams or a spinner
 * before it asks ClientManager to load the level. Its handle in _entering keeps a second start
 * from overlapping the first.
 */
using Game.UI2;

namespace Game;

// Common dialogs, and the handlers of the play and home buttons.
public partial class UIManager
{
    private const string Warning = "dialog_message_warning";
    private const string Error = "dialog_message_error";
    /// <summary>
    /// Ok and Cancel are default values of optional parameters, so they must stay compile-time
    /// constants.
    /// </summary>
    private const string Ok = "dialog_message_ok";
    private const string Cancel = "dialog_message_cancel";

    /// <summary>Shows a message with an OK button.</summary>
    /// <param name="owner">Can withdraw it with <see cref="DialogMessageScreen.EndPrompt(object, bool)"/>.</param>
    public void ShowDialogMessage(
        string message,
        Action? okCallback = null,
        string okButtonLabel = Ok,
        object? owner = null
    ) => DialogMessageScreen.ShowOkPrompt(Warning, message, okButtonLabel, onOk: okCallback, owner: owner);

    /// <summary>Shows a message until the returned action is called or another message replaces it.</summary>
    public static Action ShowNotice(string message)
    {
        // A new object gives each notice an identity of its own, so the returned action names this
        // notice and not one that another caller shows later.
        object owner = new();
        Instance.ShowDialogMessage(message, owner: owner);
        return () => DialogMessageScreen.EndPrompt(owner);
    }

    /// <summary>Asks a question with two answers.</summary>
    public void ShowDialogMessage(
        string message,
        Action? confirmCallback,
        Action? cancelCallback,
        string confirmButtonLabel = Ok,
        string cancelButtonLabel = Cancel
    ) =>
        DialogMessageScreen.ShowOkCancelPrompt(
            Warning,
            message,
            confirmCallback,
            cancelCallback,
            confirmButtonLabel,
            cancelButton: cancelButtonLabel
        );

    /// <summary>
    /// Asks a question with three answers. The dialog has only two buttons, so <paramref name="okCallback"/> is never
    /// called.
    /// </summary>
    public void ShowDialogMessage(
        string message,
        Action? confirmCallback,
        Action? okCallback,
        Action? cancelCallback,
        string confirmButtonLabel = Ok
    ) => ShowDialogMessage(message, confirmCallback, cancelCallback, confirmButtonLabel);

    /// <summary>Asks for a line of text. Empty button labels are replaced by the default ones.</summary>
    public void ShowEnterMessageDialog(
        string message,
        Action<string>? confirmCallback,
        Action<string>? cancelCallback = null,
        string defaultText = "",
        int charsLimit = 0,
        string confirmButtonLabel = "",
        string cancelButtonLabel = ""
    ) =>
        DialogMessageScreen.ShowTextPrompt(
            message,
            defaultText,
            charsLimit,
            confirmCallback,
            cancelCallback,
            confirmButtonLabel == "" ? Ok : confirmButtonLabel,
            cancelButtonLabel == "" ? Cancel : cancelButtonLabel
        );

    public void HideDialogMessage(bool immediate = false) => DialogMessageScreen.HideDialogMessage(immediate);

    public void ShowConnectingMessage(object? spinnerLock = null) =>
        DialogMessageScreen.ShowPerformingOperationMessage(spinnerLock);

    public void ShowPerformingOperationMessage() => DialogMessageScreen.ShowPerformingOperationMessage();

    public void ShowDisconnectMessage() => DialogMessageScreen.ShowCantConnectMessage();

    public void ShowErrorDuringPerformOperationMessage() =>
        DialogMessageScreen.ShowErrorDuringPerformOperationMessage();

    /// <summary>
    /// ChangeScreen also shows this when a screen that is OnlineOnly is asked for without a
    /// connection.
    /// </summary>
    public void ShowConnectToChangeAccountMessage() =>
        DialogMessageScreen.ShowOkPrompt(Error, "dialog_message_connect_to_change_account", Ok);

    public void ShowEmptyInputFieldMessage() =>
        DialogMessageScreen.ShowOkPrompt(Error, "dialog_message_empty_input_field", Ok);

    /// <summary>
    /// The button leads to the address in VersionsConfig. The prompt is told not to hide, since
    /// opening an address doesn't update the running game.
    /// </summary>
    public void ShowUpdateGameDialog(bool requiredToPlayOnline = false) =>
        DialogMessageScreen.ShowOkPrompt(
            Warning,
            "dialog_message_kick_update_required",
            "dialog_message_update",
            onOk: () => App.OpenAddress(VersionsConfig.Instance.site),
            dontHide: true
        );

    public void PlayButtonClick(string customMatchmaking = "", bool ignoreBusy = false)
    {
        // The check is given the job of telling the player, so this returns without a message.
        // Outside online mode it isn't made at all.
        if (PrelaunchScene.IsOnlineMode && !GameUI.Instance.CheckMetaConnectionWithPopup(null, 20))
            return;
        // The && binds tighter than the ||, so ignoreBusy lifts the busy check alone. A client
        // that isn't idle blocks the button even when ignoreBusy is true.
        if (IsBusy && !ignoreBusy || ClientManager.Instance.State != ClientState.Idle)
            return;
        // Both conditions are needed for a match against bots. An offline launch with a configured
        // server address goes through EnterOnlineMatch like a normal one, and a matchmaking code
        // given by the caller wins over the developer's level override.
        if (LaunchParams.Offline && GameServerConfig.Instance.offlineServerAddress == "")
            EnterOfflineMatch();
        else
            EnterOnlineMatch(customMatchmaking == "" ? GetTestedLevel() : customMatchmaking);
        // Reached on both paths, but not after the early returns above, so refused presses aren't
        // reported.
        ScreenReports.PlayPressed();
    }

    /// <summary>The level override that a developer has set.</summary>
    private static string GetTestedLevel()
    {
        OfflineTestScenesConfig config = OfflineTestScenesConfig.Instance;
        if (!config.usePlayButtonLevelOverride)
            return "";
        // A level that isn't found and a level without a code both end up as an empty string. The
        // error is logged, but the empty code is still returned and the match is entered with it.
        string code = LevelsConfig.Instance.GetLevel(config.playButtonLevel)?.customCode ?? "";
        if (code == "")
            Logger.LogError("Cannot use level override from OfflineTestScenesConfig: no code set for level!");
        return code;
    }

    /// <summary>Starts a match against bots in a random offline level.</summary>
    private void EnterOfflineMatch()
    {
        // PickLevel may return null. Then no match starts, and the log is the only sign of it.
        if (BattleChoice.PickLevel() is { } level)
            EnterOfflineMatch(level);
        else
            Logger.LogError("No level is available for offline matches");
    }

    public void EnterOfflineMatch(LevelData level)
    {
        // The pattern matches when nothing was started yet (null) or the last run is done, and
        // fails while one is running. A second request during the countdown is dropped, even if it
        // names another level.
        if (_entering is not { IsDone: false })
            _entering = Run(EnterOfflineMatch(level.id));
    }

    /// <summary>
    /// Covers the time in which the teams or the spinner are shown. ClientManager hasn't been asked
    /// to enter the match by then, so its state can't be relied on to stop a second start.
    /// </summary>
    private Coroutine? _entering;

    /// <summary>
    /// Loading a level blocks the game, so first show the teams and let the player choose the first hero.
    /// </summary>
    private IEnumerator<Wait> EnterOfflineMatch(LevelId level)
    {
        // The tutorial has no teams to show.
        if (
            level != LevelsConfig.Instance.TutorialLevelId
            && GameUI.GetScreen(UIScreens.PrematchScreen).OrNull() is PrematchScreenNew teams
        )
        {
            // Only the local player is listed. The team must agree with the one passed to
            // ClientManager at the end of this routine, or the player would see one team and play
            // in another.
            Meta.MatchInfo.Player player = new()
            {
                isLocal = true,
                team = TeamId.GANG,
                avatarId = Account.Instance.AvatarCurrent.value,
                countryCode = Account.Instance.CountryCode,
            };
            // The two flags are canSelectPresets and offline. The screen has to be open before its
            // countdown starts, because leaving it is what cancels the match below.
            ActivateGameInfoScreen(new() { levelId = level.value, players = [player] }, true, true);
            yield return Wait.For(teams.CountDownOffline());
            // The player has returned to the lobby.
            if (!teams.isScreenEnabled)
                yield break;
        }
        else
        {
            // Taken for the tutorial level, and also when there is no prematch screen of the
            // expected type.
            DialogMessageScreen.ShowPerformingOperationMessage();
            // Gives the spinner time to be drawn before loading blocks the game. Real time is
            // used, so a changed game speed doesn't stretch the wait.
            yield return Wait.RealSeconds(TimeToSee);
        }
        ClientManager.Instance.EnterOfflineMatch(level, TeamId.GANG, false);
    }

    /// <summary>
    /// In real seconds.
    /// </summary>
    internal const float TimeToSee = 0.4f;

    private static void EnterOnlineMatch(string customMatchmaking) =>
        ClientManager.Instance.EnterOnlineMatch(customMatchmaking);

    /// <summary>Goes back, leaves the match after a confirmation, or returns to the lobby.</summary>
    public void HomeButtonClick()
    {
        if (IsBusy)
            return;
        // The order matters: a screen with a back button handles the press itself, even while the
        // client isn't idle. Without a current screen the pattern fails and the client state
        // decides.
        if (_currentState.screen is { ShowBackButton: true } screen)
            screen.OnBackButtonClicked();
        else if (ClientManager.Instance.State != ClientState.Idle)
            ClientManager.Instance.TryLeaveMatch();
        else
            ActivateStartScreen();
    }

    /// <summary>
    /// Nothing here sets it back, so it holds for as long as this manager, which persists across
    /// scenes.
    /// </summary>
    private bool _isServerUpdatingMessageShown;

    /// <summary>Shows the message once per session.</summary>
    /// <returns>False if it was shown before.</returns>
    public bool ShowServerUpdatingMessage()
    {
        if (_isServerUpdatingMessageShown)
            return false;
        _isServerUpdatingMessageShown = true;
        ShowDialogMessage("dialog_message_kick_server_is_updating");
        return true;
    }

    public void NotEnoughShardsToBuy(string itemName, bool isUpgrade, HeroId heroId, ItemRarity rarity)
    {
        UIConfig config = UIConfig.Instance;
        // The whole formatted text is put in upper case, including the sign and the colour. Hex
        // colours survive this, and anything else inserted here has to as well. Refusing passes on
        // only the hero, with default weapon and ability ids.
        AskToBuy(
            TextsManager
                .GetTextFormat(
                    isUpgrade
                        ? "dialog_message_not_enough_shards_to_upgrade"
                        : "dialog_message_not_enough_shards_to_buy",
                    config.gearCurrencySign,
                    TextsManager.GetText(itemName),
                    config.GoldColorHex
                )
                .ToUpperInvariant(),
            config.gearCurrencySign,
            UIConfig.GetHexColor(config.GetRarityColorSet(rarity).color),
            () => ActivateKitScreen(3, -1, true),
            () => TryToShowOffer(isUpgrade, default, default, heroId)
        );
    }

    public void NotEnoughCurrencyToBuy(
        string itemName,
        PriceType priceType,
        bool isUpgrade,
        WeaponId weaponId = default,
        AbilityId abilityId = default,
        HeroId heroId = default
    )
    {
        // Any type other than Soft and Hard is treated as the event currency, so a new PriceType
        // needs its own case here and in OnCurrencyButtonClicked.
        UIConfig config = UIConfig.Instance;
        (string sign, string color) = priceType switch
        {
            PriceType.Soft => (config.softCurrencySign, config.SoftCurrencyColorHex),
            PriceType.Hard => (config.hardCurrencySign, config.HardCurrencyColorHex),
            _ => (config.eventCurrencySign, config.EventCurrencyColorHex),
        };
        // The ids are used only when the player refuses; they tell the offer what was wanted.
        // Callers fill in the one that fits and leave the others at their defaults.
        AskToBuy(
            TextsManager
                .GetTextFormat(
                    isUpgrade
                        ? "dialog_message_not_enough_currency_to_upgrade"
                        : "dialog_message_not_enough_currency_to_buy",
                    TextsManager.GetText(itemName),
                    sign,
                    config.GoldColorHex,
                    color
                )
                .ToUpperInvariant(),
            sign,
            color,
            () => OnCurrencyButtonClicked(priceType),
            () => TryToShowOffer(isUpgrade, weaponId, abilityId, heroId)
        );
    }

    /// <summary>
    /// Uses the overload with one button, so neither a shop nor an offer follows.
    /// </summary>
    public void NotEnoughClanCurrencyToBuy(string itemName, Color itemColor) =>
        ShowDialogMessage(
            TextsManager
                .GetTextFormat(
                    "dialog_message_not_enough_currency_to_buy",
                    TextsManager.GetText(itemName),
                    UIConfig.Instance.clanCurrencySign,
                    UIConfig.GetHexColor(itemColor),
                    UIConfig.Instance.ClanCurrencyColorHex
                )
                .ToUpperInvariant()
        );

    public void NotEnoughCurrencyToWakeUpHero(HeroData heroData)
    {
        UIConfig config = UIConfig.Instance;
        // Unlike the other purchase prompts, this one keeps the case of its text, and the null
        // callback means that refusing ends the matter without an offer.
        AskToBuy(
            TextsManager.GetTextFormat(
                "dialog_message_not_enough_currency_to_wake_up",
                TextsManager.GetText(heroData.name),
                config.hardCurrencySign,
                UIConfig.GetHexColor(config.GetRarityColorSet(heroData.rarity).color),
                config.HardCurrencyColorHex
            ),
            config.hardCurrencySign,
            config.HardCurrencyColorHex,
            () => OnCurrencyButtonClicked(PriceType.Hard),
            null
        );
    }

    /// <summary>Opens the shop at a currency.</summary>
    public void OnCurrencyButtonClicked(PriceType priceType)
    {
        // Soft and hard currency open the shop at their own category. Other types open the shop
        // screen without choosing one.
        if (priceType == PriceType.Soft)
            ShopScreenMainTab.OpenAndShow(EShopCategory.Gold);
        else if (priceType == PriceType.Hard)
            ShopScreenMainTab.OpenAndShow(EShopCategory.Ionites);
        else
            GameUI.OpenScreen(UIScreens.ShopScreen);
    }

    /// <summary>
    /// The sign and colour are needed apart from the message because they go into the label of the
    /// confirm button. The cancel button keeps its default label.
    /// </summary>
    private void AskToBuy(string message, string sign, string color, Action onBuy, Action? onRefused) =>
        ShowDialogMessage(
            message,
            onBuy,
            onRefused,
            TextsManager.GetTextFormat("dialog_message_buy_currency", sign, color)
        );

    /// <summary>Shows an offer for something that the player couldn't afford.</summary>
    public void TryToShowOffer(bool isUpgrade, WeaponId weaponId, AbilityId abilityId, HeroId heroId)
    {
        // Without a logged-in connection nothing is shown, and the refusal simply closes the
        // prompt.
        if (Meta.ServerConnection.CanAsk(loggedIn: true))
            OffersConfig.Instance.TryShowOffer(
                new()
                {
                    type = isUpgrade
                        ? OffersConfig.Offer.Context.Type.NotEnoughCurrencyToUpgrade
                        : OffersConfig.Offer.Context.Type.NotEnoughCurrencyToBuy,
                    weaponId = weaponId,
                    abilityId = abilityId,
                    heroId = heroId,
                }
            );
    }
}
