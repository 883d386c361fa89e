using Game.Meta;
using Game.UI2;
using Result = Game.Meta.MatchDoneEvent.RouletteResult;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>The roulette before the level just played, and what it adds to the match's coins.</summary>
public sealed class RouletteScreen : AbstractScreen
{
    private const float CountTime = 1.5f;

    [Authored]
    private Image _background = null!;

    [Authored]
    private FadeGroup _continueButton = null!;

    [Authored]
    private Roulette _roulette = null!;

    /// <summary>Takes all clicks while the circles turn.</summary>
    [Authored]
    private Graphic _clickDisabler = null!;

    [Authored]
    private float _rouletteRewardDelay = 1;

    /// <summary>Another turn for a video.</summary>
    [Authored]
    private CustomCanvasGroup _videoAdsGroup = null!;

    [Authored]
    private CustomCanvasGroup _timerGroup = null!;

    [Authored]
    private Text _timerLabel = null!;

    private DateTimeOffset _dateTime;
    private MatchDoneEvent _data = new();
    private Result[] _rouletteResults = [];
    private GameResultRewardsView? _rewardsView;
    private bool _canShowContinueButton,
        _videoAdsShown,
        _hasTimeout;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _roulette.ManadatoryInit();
        _roulette.onCircleDone += OnCircleDone;
        _roulette.onRouletteDone += OnRouletteDone;
    }

    public void Init(MatchDoneEvent data, GameResultRewardsView? rewardsView)
    {
        (_data, _rewardsView) = (data, rewardsView);
        LevelData? level = LevelsConfig.Instance.GetLevel(data.levelId);
        _background.IsEnabled = level != null;
        _background.Sprite = level?.gameResultBackground;
        _roulette.Init(data.rouletteResults, null);
        _roulette.SetActive(false, true);
        _roulette.SetPosition(true);
        SetResults(data.rouletteResults);
        ShowContinueButton(false, true);
        _videoAdsGroup.SetActive(false, true, false);
        _videoAdsShown = false;
        AnalyticsManager.Instance.FirstTimeOnlineGameResultScreen();
        Run(ShowRoulette());
    }

    private void SetResults(Result[] results)
    {
        _rouletteResults = results;
        uint seconds = results is [var first, ..] ? first.energyRecoveryTimeout : 0;
        _dateTime = Clock.Utc.AddSeconds(seconds);
        _hasTimeout = seconds > Roulette.MinRecoveryTimeout;
    }

    public void TryToReset()
    {
        StopTasks();
        _roulette.ResetRoulette();
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _continueButton.SetActive(_canShowContinueButton, true, false);
        UIManager.Instance.HideDialogMessage();
    }

    public override void Disable()
    {
        base.Disable();
        _continueButton.SetActive(false, true, false);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (_hasTimeout)
            _timerLabel.Value = TimeFormatter.Format(Math.Max(0, (long)(_dateTime - Clock.Utc).TotalSeconds));
    }

    private void ShowContinueButton(bool isShown, bool immediately = false)
    {
        _canShowContinueButton = isShown;
        _continueButton.SetActive(isShown, immediately);
    }

    private IEnumerator<Wait> ShowRoulette()
    {
        _clickDisabler.IsEnabled = true;
        _timerGroup.SetActive(_hasTimeout && _rouletteResults[0].state == State.Fail, true, false);
        _roulette.SetActive(true, false);
        yield return Wait.Seconds(_roulette.FadeTime);
        _roulette.StartRoullete();
    }

    private void OnCircleDone(int index)
    {
        _timerGroup.SetActive(_hasTimeout, !_hasTimeout);
        Run(ShowRouletteReward(index));
    }

    private IEnumerator<Wait> ShowRouletteReward(int index)
    {
        UIManager screens = UIManager.Instance;
        yield return Wait.Seconds(_rouletteRewardDelay);
        if (GameResultConfig.Instance.roulettes.ElementAtOrDefault(index) is { } roulette)
            screens.ActivateKitOpeningScreen(
                KitsConfig.Instance.GetKit(roulette.kitId),
                _rouletteResults[index].rewards,
                null
            );
        while (screens.IsBusy || screens.IsKitOpeningScreenActive())
            yield return Wait.Frame;
        if (_rewardsView.Exists())
            yield return Wait.For(_rewardsView.ShowCurrency(GetCurrency(_rewardsView, index), CountTime));
        _roulette.Continue();
    }

    /// <summary>After a video what it brought comes on top of all that the match did.</summary>
    private long GetCurrency(GameResultRewardsView view, int index)
    {
        long match = view.GetCurrencyReward(
            view.DeltaValuesCount,
            true,
            _data.levelupRewards.Length,
            _videoAdsShown ? _data.rouletteResults.Length : index + 1
        );
        return _videoAdsShown
            ? match
                + _rouletteResults
                    .Take(index + 1)
                    .SelectMany(result => result.rewards)
                    .Where(reward => reward.type == KitRewardType.SoftCurrency)
                    .Sum(reward => (long)reward.value)
            : match;
    }

    private void OnRouletteDone()
    {
        _clickDisabler.IsEnabled = false;
        ShowContinueButton(true);
        if (
            !_videoAdsShown
            && Account.Instance.RouletteRewardAvailable
            && AdvertisingManager.IsRewardedAdReady
        )
            _videoAdsGroup.SetActive(true);
    }

    private void OnContinueButtonClick()
    {
        UIManager.Instance.ActivateGameResultScreen(_data, 0, true);
        ClientManager.Instance.StopWatchingGameResult();
    }

    private void OnVideoRewardsButton()
    {
        UIManager screens = UIManager.Instance;
        if (!LaunchParams.Offline && ServerConnection.Instance.OrNull() is not { IsAuthed: true })
        {
            screens.ShowConnectToChangeAccountMessage();
            return;
        }
        ShowContinueButton(false);
        AdvertisingManager.ShowRewardedAd(
            "RouletteSpin",
            () =>
            {
                screens.ShowPerformingOperationMessage();
                Account.Instance.ClaimVideoAdsReward(
                    results =>
                    {
                        _videoAdsGroup.SetActive(false, true);
                        VideoAdsShown(results);
                        screens.HideDialogMessage();
                    },
                    () =>
                    {
                        screens.ShowDisconnectMessage();
                        ShowContinueButton(true);
                    }
                );
            },
            () =>
            {
                screens.ShowErrorDuringPerformOperationMessage();
                ShowContinueButton(true);
            }
        );
    }

    private void VideoAdsShown(Result[] results)
    {
        _videoAdsShown = true;
        _roulette.Init(results, _rouletteResults);
        SetResults(results);
        if (!_hasTimeout)
            _timerGroup.SetActive(false, true);
        _clickDisabler.IsEnabled = true;
        _roulette.StartRoullete();
    }
}
