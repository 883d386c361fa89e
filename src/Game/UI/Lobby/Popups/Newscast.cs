using Game.UI;

namespace Game.UI2;

/// <summary>Shows the pop-ups of the lobby one after the other when the player enters it.</summary>
public sealed class Newscast : Component
{
    private const int News = 0;
    private const int Marathon = 1;
    private const int Season = 2;

    /// <summary>Blocks input to the lobby while a pop-up is open.</summary>
    [Authored]
    private SceneObject _popupShield = null!;

    [Authored]
    private NewsScreen _newsPopup = null!;

    [Authored]
    private DailyRewardScreen _dailyRewardScreen = null!;

    [Authored]
    private OneTmeOfferPopup _oneTmeOfferPopup = null!;

    /// <summary>News, daily reward, end of a season.</summary>
    [Authored]
    private FadeGroup[] _animated = [];

    [Authored]
    private Text _seasonHeader = null!;

    [Authored]
    private Text _seasonDates = null!;

    [Authored]
    private float _timeout = 1;

    /// <summary>
    /// Number of matches played when all pop-ups were last shown, or −1. What the player closed then, such as an
    /// unclaimed present, comes back after the next match.
    /// </summary>
    private int _lastShownAfter = -1;

    /// <summary>The last season whose end was announced. Its reward can also be claimed in the leagues screen.</summary>
    private LeagueSeasonId _announcedSeason;
    private bool _isRunning;
    private bool _awaitingPopup;
    private int _currentPopup;

    protected override void OnWake()
    {
        foreach (FadeGroup panel in _animated)
            Hide(panel);
        _popupShield.IsActive = false;
        UIManager.Instance.OnScreenEnabled += OnShow;
    }

    /// <summary>
    /// Shows all pop-ups after the start and after each match, and only offers otherwise. New players see none.
    /// </summary>
    public void StartNewscast()
    {
        if (!TutorialConfig.IsMetaTutorialFinished || _isRunning)
            return;
        _isRunning = true;
        bool showsAll = _lastShownAfter != Account.Instance.MatchesCount;
        _lastShownAfter = Account.Instance.MatchesCount;
        _popupShield.IsActive = showsAll;
        Run(showsAll ? ShowQueue() : ShowOtherPopups());
    }

    public void StopNewscast()
    {
        StopTasks();
        _isRunning = _awaitingPopup = false;
        _popupShield.IsActive = false;
        Hide(_animated[_currentPopup]);
        _oneTmeOfferPopup.Hide();
    }

    protected override void OnDestroyed()
    {
        if (UIManager.Instance.Exists())
            UIManager.Instance.OnScreenEnabled -= OnShow;
    }

    /// <summary>Also true between two pop-ups, when going back must not leave the lobby.</summary>
    public bool IsOpen => _isRunning;

    public void ClosePopup() => _awaitingPopup = false;

    public void CloseSoldOffer() => _oneTmeOfferPopup.CloseIfSold();

    /// <summary>Closes the open pop-up like its close button, which may ask first.</summary>
    public void OnBackButtonClicked()
    {
        if (_oneTmeOfferPopup.IsOpen)
            _oneTmeOfferPopup.OnBackButtonClicked();
        else
            ClosePopup();
    }

    /// <summary>Opening a chest is part of the sequence; any other screen ends it.</summary>
    private void OnShow(UIScreens screen)
    {
        if (!_isRunning)
            return;
        if (screen == UIScreens.MainScreen)
            _awaitingPopup = false;
        else if (screen == UIScreens.LootboxOpenScreen)
            _oneTmeOfferPopup.Hide();
        else
            StopNewscast();
    }

    private IEnumerator<Wait> ShowPopup(int index)
    {
        _currentPopup = index;
        _animated[index].Object.IsActive = true;
        _animated[index].SetActive(true);
        _awaitingPopup = true;
        yield return Wait.Until(() => !_awaitingPopup);
        if (_animated[index].Object.IsActive)
            _animated[index].SetActive(false);
        yield return Wait.RealSeconds(_animated[index].FadeTime);
        Hide(_animated[index]);
    }

    /// <summary>Also deactivates the panel, because cards that were added later don't fade with it.</summary>
    private static void Hide(FadeGroup panel)
    {
        panel.SetActive(false, true, false);
        panel.Object.IsActive = false;
    }

    private IEnumerator<Wait> ShowQueue()
    {
        Account account = Account.Instance;
        if (account.HasNewsToRead)
        {
            bool isAnswered = false;
            yield return Wait.Seconds(_timeout);
            _newsPopup.UpdateNews(_ => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
            while (_newsPopup.HasUnreadPosts)
            {
                _newsPopup.ShowNext();
                yield return Wait.For(ShowPopup(News));
            }
        }
        if (
            account.NextDailyMarathonRewardTime < Clock.Utc.UtcDateTime
            && FreeRewardsConfig.Instance.dailyMarathonRewards.Length > 0
            && !IsDailyMarathonBlockedByQuest
        )
        {
            _dailyRewardScreen.Init(hasWorked =>
            {
                if (!hasWorked)
                    _awaitingPopup = false;
            });
            yield return Wait.For(ShowPopup(Marathon));
        }
        if (
            account is { IsThereActivePvpLeagueSeason: true, SeasonFinishReward.isRewardAvailable: true }
            && account.SeasonFinishReward.season != _announcedSeason
        )
        {
            _announcedSeason = account.SeasonFinishReward.season;
            // The reward belongs to the previous season.
            LeagueSeasonData? season = LeagueSeasonConfig.Instance.GetSeason(
                account.SeasonFinishReward.season
            );
            // An update may have removed it.
            _seasonDates.Object.IsActive = season != null;
            _seasonHeader.Value =
                season == null
                    ? TextsManager.GetTextFormat(
                        "leagues_season_header",
                        account.SeasonFinishReward.season.value
                    )
                    : TextsManager.GetText(season.name);
            _seasonDates.Value = TextsManager.GetTextFormat(
                "leagues_dates",
                (account.LeagueSeasonStartTime - TimeSpan.FromSeconds(season?.durationSeconds ?? 0)).ToString(
                    "d",
                    TextsManager.Culture
                ),
                account.LeagueSeasonStartTime.ToString("d", TextsManager.Culture)
            );
            yield return Wait.For(ShowPopup(Season));
        }
        yield return Wait.For(ShowOtherPopups());
    }

    private static bool IsDailyMarathonBlockedByQuest =>
        FreeRewardsConfig.Instance.dailyMarathonMetaQuestPool is { value: > 0 } pool
        && !Account.Instance.CheckQuestPoolState(pool, TutorialConfig.QuestState.RewardTaken);

    private IEnumerator<Wait> ShowOtherPopups()
    {
        AskForRating();
        ShopManager.Instance.UpdateData();
        ShopNotificationsManager offers = ShopNotificationsManager.Instance;
        for (int kind = 0; kind < 2; kind++)
        {
            bool isOnce = kind == 0;
            while (
                _oneTmeOfferPopup.ShowOffer(
                    isOnce ? offers.GetOneTimeOfferToShow() : offers.GetUsualOfferToShow(),
                    ClosePopup,
                    isOnce
                )
            )
            {
                _awaitingPopup = true;
                yield return Wait.Until(() => !_awaitingPopup);
            }
        }
        StopNewscast();
    }

    /// <summary>Asks the player to rate the game after a win, without waiting for the answer.</summary>
    private static void AskForRating()
    {
        Account account = Account.Instance;
        if (
            VersionsConfig.Instance.site.Length > 0
            && account.WinStreak > 0
            && DevToDevManager.Instance.AverageFps >= GameplayConfig.Instance.MinAverageFps
            && account.CanShowCustomRateUs
        )
            account.PrepareToShowRateUs(true, () => DialogMessageScreen.ShowRateUs(null), null);
    }

    /// <summary>Debug command: shows all pop-ups again.</summary>
    public void DebugShow()
    {
        StopNewscast();
        (_lastShownAfter, _announcedSeason) = (-1, default);
        StartNewscast();
    }

    /// <summary>Debug command: shows only the offers.</summary>
    public void DebugShowUTO()
    {
        StopNewscast();
        _isRunning = true;
        Run(ShowOtherPopups());
    }
}
