using Game.Meta;
using ContinueButton = Game.UI.FakeGameResultScreen.ContinueButton;
using Result = Game.Meta.MatchDoneEvent.RouletteResult;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>
/// Shows the roulette in front of the level that was played, and adds its rewards to the match's coins. Watching a
/// video earns a second spin.
/// </summary>
public abstract class RouletteHostScreen : AbstractScreen
{
    /// <summary>Duration of the coin counter's animation in seconds.</summary>
    private const float CountTime = 1.5f;

    [Authored]
    private Image _background = null!;

    [Authored]
    private ContinueButton _continueButton;

    [Authored]
    private Roulette _roulette = null!;

    /// <summary>Blocks clicks while the circles spin.</summary>
    [Authored]
    private Graphic _clickDisabler = null!;

    /// <summary>Seconds between winning a circle and opening its kit.</summary>
    [Authored]
    private float _rouletteRewardDelay = 1;

    [Authored]
    private Button _videoAdsButton = null!;

    [Authored]
    private CustomCanvasGroup _videoAdsGroup = null!;

    /// <summary>Countdown until energy has recovered.</summary>
    [Authored]
    private CustomCanvasGroup _timerGroup = null!;

    [Authored]
    private Text _timerLabel = null!;

    private GameResultRewardsView? _rewardsView;
    private Result[] _rouletteResults = [];
    private DateTimeOffset _dateTime;
    private bool _canShowContinueButton;
    private bool _videoAdsShown;

    protected MatchDoneEvent Match { get; private set; } = new();

    private bool HasTimeout =>
        _rouletteResults is [var first, ..] && first.energyRecoveryTimeout > Roulette.MinRecoveryTimeout;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _continueButton.button.Clicked.Add(OnContinueButtonClick);
        _videoAdsButton.Clicked.Add(OnVideoRewardsButton);
        _roulette.ManadatoryInit();
        _roulette.onCircleDone += OnCircleDone;
        _roulette.onRouletteDone += OnRouletteDone;
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _continueButton.SetActive(_canShowContinueButton, true);
        UIManager.Instance.HideDialogMessage();
    }

    public override void Disable()
    {
        base.Disable();
        _continueButton.SetActive(false, true);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (HasTimeout)
            _timerLabel.Value = TimeFormatter.Format(Math.Max(0, (long)(_dateTime - Clock.Utc).TotalSeconds));
    }

    public void TryToReset()
    {
        StopTasks();
        _roulette.ResetRoulette();
    }

    /// <param name="rewardsView">The view that shows the match's coins.</param>
    protected void SetMatch(MatchDoneEvent data, GameResultRewardsView? rewardsView)
    {
        // The last match's animations may not have ended.
        StopTasks();
        (Match, _rewardsView) = (data, rewardsView);
        ResultBackground.Show(_background, data.levelId);
        _clickDisabler.IsEnabled = _canShowContinueButton = _videoAdsShown = false;
        SetResults(data.rouletteResults, null);
        _roulette.SetActive(false, true);
        _videoAdsGroup.SetActive(false, true, false);
        _timerGroup.SetActive(false, true, false);
        AnalyticsManager.Instance.FirstTimeOnlineGameResultScreen();
    }

    /// <summary>If false, the roulette leaves room at its side.</summary>
    protected virtual bool StandsInCenter(Result[] results) => true;

    protected virtual void OnContinueButtonClick()
    {
        UIManager.Instance.ActivateGameResultScreen(Match, 0, true);
        UI2.PostmatchScreen.LeaveFinishedMatch();
    }

    /// <summary>Whoever has left the screen continues where he was when he returns.</summary>
    protected Wait WaitUntilShown() => Wait.Until(() => Canvas is { IsEnabled: true });

    protected void ShowContinueButton(bool isShown)
    {
        _canShowContinueButton = isShown;
        _continueButton.SetActive(isShown, false);
    }

    protected IEnumerator<Wait> ShowRoulette()
    {
        _clickDisabler.IsEnabled = true;
        if (_rouletteResults is [{ state: State.Fail }, ..])
            TryToEnableTimerGroup();
        _roulette.SetActive(true, false);
        yield return Wait.Seconds(_roulette.FadeTime);
        _roulette.StartRoullete();
    }

    private void SetResults(Result[] results, Result[]? lastResults)
    {
        _rouletteResults = results;
        _dateTime = Clock.Utc.AddSeconds(results.FirstOrDefault()?.energyRecoveryTimeout ?? 0);
        _roulette.SetPosition(StandsInCenter(results));
        if (results.Length > 0)
            _roulette.Init(results, lastResults);
    }

    private void TryToEnableTimerGroup() => _timerGroup.SetActive(HasTimeout, !HasTimeout, HasTimeout);

    private void OnCircleDone(int index)
    {
        TryToEnableTimerGroup();
        Run(ShowRouletteReward(index));
    }

    private IEnumerator<Wait> ShowRouletteReward(int index)
    {
        yield return Wait.Seconds(_rouletteRewardDelay);
        yield return WaitUntilShown();
        UIManager screens = UIManager.Instance;
        KitId kit = GameResultConfig.Instance.roulettes.ElementAtOrDefault(index)?.kitId ?? default;
        screens.ActivateKitOpeningScreen(
            KitsConfig.Instance.GetKit(kit),
            _rouletteResults[index].rewards,
            null
        );
        yield return Wait.Until(() => !screens.IsBusy && !screens.IsKitOpeningScreenActive());
        if (_rewardsView.Exists())
            yield return Wait.For(_rewardsView.ShowCurrency(GetTotal(_rewardsView, index), CountTime));
        _roulette.Continue();
    }

    /// <summary>The total for the coin counter. After a video its rewards are added to those of the match.</summary>
    private long GetTotal(GameResultRewardsView view, int index)
    {
        long total = view.GetCurrencyReward(
            view.DeltaValuesCount,
            true,
            Match.levelupRewards.Length,
            _videoAdsShown ? Match.rouletteResults.Length : index + 1
        );
        return _videoAdsShown
            ? total
                + _rouletteResults
                    .Take(index + 1)
                    .Sum(circle => GameResultRewardsView.GetSoftCurrency(circle.rewards))
            : total;
    }

    private void OnRouletteDone()
    {
        _clickDisabler.IsEnabled = false;
        ShowContinueButton(true);
        TryToEnableVideoAdsButton();
    }

    private void TryToEnableVideoAdsButton()
    {
        if (
            !_videoAdsShown
            && Account.Instance.RouletteRewardAvailable
            && AdvertisingManager.IsRewardedAdReady
        )
            _videoAdsGroup.SetActive(true);
    }

    private void OnVideoRewardsButton()
    {
        UIManager screens = UIManager.Instance;
        if (!ServerConnection.CanAsk(loggedIn: true))
        {
            screens.ShowConnectToChangeAccountMessage();
            return;
        }
        ShowContinueButton(false);
        AdvertisingManager.ShowRewardedAd("RouletteSpin", Claim, () =>
            Fail(screens.ShowErrorDuringPerformOperationMessage)
        );

        void Claim()
        {
            screens.ShowPerformingOperationMessage();
            Account.Instance.ClaimVideoAdsReward(VideoAdsShown, () => Fail(screens.ShowDisconnectMessage));
        }

        void Fail(Action tell)
        {
            tell();
            ShowContinueButton(true);
        }
    }

    private void VideoAdsShown(Result[] results)
    {
        UIManager.Instance.HideDialogMessage();
        _videoAdsGroup.SetActive(false, true, false);
        _videoAdsShown = _clickDisabler.IsEnabled = true;
        SetResults(results, _rouletteResults);
        if (!HasTimeout)
            _timerGroup.SetActive(false, true, false);
        _roulette.StartRoullete();
    }
}
