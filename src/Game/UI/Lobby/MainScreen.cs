using Game.UI;

namespace Game.UI2;

/// <summary>The lobby: who the player is, with whom he plays, and the ways to everything else.</summary>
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

    /// <summary>From one star to the next.</summary>
    [Authored]
    private Slider? _starBar;

    [Authored]
    private SceneObject? _shopButton;

    /// <summary>In its place while a free chest waits.</summary>
    [Authored]
    private SceneObject? _chestButton;

    [Authored]
    private SceneObject? _fxSmoke;

    /// <summary>They run only while the lobby is shown.</summary>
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
        HideWaysToNowhere();
    }

    public override void Enable()
    {
        base.Enable();
        ShowPreview();
        ToggleAnimated(true);
        _miniOfferShop.OrNull()?.Init(this);
        GameUI.Instance.CheckMetaConnectionWithPopup(() => _newscast.OrNull()?.StartNewscast(), 20);
    }

    public override void Disable()
    {
        base.Disable();
        _stage.OrNull()?.Disable();
        ToggleAnimated(false);
    }

    private void ToggleAnimated(bool on)
    {
        Part.Show(_fxSmoke, on);
        foreach (Animator animator in _animators)
            animator.IsEnabled = on;
    }

    public override void UpdateScreenData()
    {
        Account account = Account.Instance;
        _avatar.Sprite = AvatarConfig.Instance.GetAvatar(account.AvatarCurrent)?.Icon;
        Part.WriteName(_name, account.Name);
        ShowLevel(account);
        _softCurrency.Value = UIConfig.Delimit(account.SoftCurrency);
        _hardCurrency.Value = UIConfig.Delimit(account.HardCurrency);
        ShowLeague(account);
        ShowNames(account);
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
            // The bar keeps the last step, and it is full.
            level = rules.MaxPlayerLevel;
            from = level - 1;
            have = next = rules.GetExperience(level);
        }
        // The wider range first: a bar never holds more than it can.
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
            _currentLeagueTitle.Value = TextsManager.GetText(league.name) ?? "";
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
        if (_starBar.Exists())
            _starBar.Value = LeagueConfig
                .Instance.GetLastSubLeagueState()
                ?.GetNormalizedProgressForCurrentStar(out _, out _)
                ?? 0;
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
        Part.Show(_chestButton, isChestReady);
        Part.Show(_shopButton, !isChestReady && CanOpen(UIScreens.ShopScreen));
    }

    /// <summary>Closes what lies over the lobby; further back there is only the way out.</summary>
    public override void OnBackButtonClicked()
    {
        if (_battleChoice is { IsOpen: true })
            _battleChoice.Close();
        else if (_newscast is { IsOpen: true })
            _newscast.ClosePopup();
        else
            DialogMessageScreen.ShowOkCancelPrompt(
                "dialog_message_quit",
                "dialog_message_quit_the_game",
                App.Quit
            );
    }
}
