namespace Game.UI2;

/// <summary>The lobby: the player's profile and team, and buttons to all other screens.</summary>
public sealed partial class MainScreen : AbstractScreen2
{
    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _level = null!;

    [Authored]
    private Text _experience = null!;

    [Authored]
    private Slider _experienceBar = null!;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private Text? _currentLeagueTitle;

    [Authored]
    private Image? _currentLeagueImage;

    /// <summary>Progress to the next star.</summary>
    [Authored]
    private Slider? _starBar;

    [Authored]
    private SceneObject? _shopButton;

    /// <summary>Replaces the shop button while a free chest is available.</summary>
    [Authored]
    private SceneObject? _chestButton;

    [Authored]
    private SceneObject? _fxSmoke;

    /// <summary>Enabled only while the lobby is visible.</summary>
    [Authored]
    private Animator[] _animators = [];

    [Authored]
    private PremiumPlate? _premiumPlate;

    [Authored]
    private MiniOfferShop? _miniOfferShop;

    [Authored]
    private Newscast? _newscast;

    [Authored]
    private BattleChoice? _battleChoice;

    public override UIScreens GetScreenType() => UIScreens.MainScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        ToggleAnimated(false);
    }

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        InitPreview();
        HideUnusedButtons();
        Meta.ServerConnection.Instance.OrNull()?.OnConnect += RenewOffers;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Meta.ServerConnection.Instance.OrNull()?.OnConnect -= RenewOffers;
    }

    /// <summary>After a login, because a purchase whose response was lost is only known then.</summary>
    private void RenewOffers()
    {
        if (!isScreenEnabled)
            return;
        _miniOfferShop.OrNull()?.Init(this);
        _newscast.OrNull()?.CloseSoldOffer();
    }

    public override void Enable()
    {
        base.Enable();
        ShowPreview();
        ToggleAnimated(true);
        _miniOfferShop.OrNull()?.Init(this);
        GameUI.Instance.CheckMetaConnectionWithPopup(
            () =>
            {
                // Offers that were drawn stay the same after a restart.
                ShopManager.Instance.SaveShopDataChanges(null, null);
                _newscast.OrNull()?.StartNewscast();
            },
            20
        );
    }

    public override void Disable()
    {
        base.Disable();
        _stage.OrNull()?.Disable();
        ToggleAnimated(false);
    }

    /// <summary>The team may have changed as well, for example with the login after a lost response.</summary>
    public override void OnDataChanged()
    {
        base.OnDataChanged();
        if (isScreenEnabled && _stage.Exists())
            _preview.Refresh(_stage, _heroes, ShowFlag);
    }

    private void ToggleAnimated(bool on)
    {
        UiElements.Show(_fxSmoke, on);
        foreach (Animator animator in _animators)
            animator.IsEnabled = on;
    }

    public override void UpdateScreenData()
    {
        Account account = Account.Instance;
        _avatar.Sprite = AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.Icon;
        UiElements.WriteName(_name, account.Name);
        ShowLevel(account);
        ShowBalance(_softCurrency, _hardCurrency);
        ShowLeague(account);
        ShowNames(account);
        UpdateAlerts();
    }

    private void UpdateAlerts()
    {
        foreach (AlertAction alert in _alerts)
            alert.UpdateNotification();
    }

    private void ShowLevel(Account account)
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        int level = rules.GetLevel(account.Experience),
            from = level,
            have = account.Experience,
            next = rules.GetExperience(level + 1);
        if (account.IsMaximumAccountLevel())
        {
            // At the maximum level the bar is full.
            level = rules.MaxPlayerLevel;
            from = level - 1;
            have = next = rules.GetExperience(level);
        }
        // Set the maximum first, because the slider clamps its value.
        _experienceBar.Max = next;
        _experienceBar.Min = rules.GetExperience(from);
        _experienceBar.Value = have;
        _experience.Value = $"{account.Experience}/{next}";
        _level.Value = level.ToString();
    }

    private void ShowLeague(Account account)
    {
        SubLeagueData? league = LeagueConfig.Instance.GetSubLeague(account.CurrentSubLeague);
        if (_currentLeagueTitle.Exists() && league != null)
            _currentLeagueTitle.Value = TextsManager.GetText(league.name);
        else
            Logger.LogWarning(
                "_currentLeagueTitle is null or can't get account league! Plaese assign _currentLeagueTitle in Inspector or check if the league is properly assigned."
            );
        if (_currentLeagueImage.Exists() && league != null)
            LeagueLook.Show(_currentLeagueImage, league);
        else
            Logger.LogWarning(
                "_currentLeagueImage is null or can't get account league! Please assign _currentLeagueImage in Inspector or check if the league is properly assigned."
            );
        if (_starBar.Exists() && LeagueConfig.Instance.GetLastSubLeagueState() is { } stars)
            _starBar.Value = stars.IsTop ? 1 : stars.GetNormalizedProgressForCurrentStar(out _, out _);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (!isScreenEnabled)
            return;
        UpdatePreview();
        _premiumPlate.OrNull()?.UpdateTimer();
        bool isChestReady =
            TutorialConfig.IsMetaTutorialFinished
            && Account.Instance.NextDailyRewardTime <= Clock.Utc.UtcDateTime
            && ShopConfig.Instance.dailyBonus.dailyBonusRewards.Length > 0
            && CanOpen(UIScreens.ShopScreen);
        bool wasChestReady = _chestButton is { IsActive: true };
        UiElements.Show(_chestButton, isChestReady);
        UiElements.Show(_shopButton, !isChestReady && CanOpen(UIScreens.ShopScreen));
        if (isChestReady != wasChestReady)
            UpdateAlerts();
    }

    /// <summary>Closes an overlay, or asks whether to quit the game.</summary>
    public override void OnBackButtonClicked()
    {
        if (_battleChoice is { IsOpen: true })
            _battleChoice.Close();
        else if (_newscast is { IsOpen: true })
            _newscast.OnBackButtonClicked();
        else
            DialogMessageScreen.ShowOkCancelPrompt(
                "dialog_message_quit",
                "dialog_message_quit_the_game",
                App.Quit
            );
    }
}
