/*
 * Runs the roulette on the results screen and offers a second run for a rewarded advertisement.
 * ShowRoulette slides the rewards view and starts the first run, and a won circle opens its kit,
 * counts up the currency and lets the roulette continue. OnRouletteDone then shows the continue
 * button and perhaps the offer. Accepting it plays the advertisement, claims new results and
 * restarts the roulette through VideoAdsShown. _rouletteResults holds the run in progress, while
 * _data keeps the first one.
 */
using Game.Meta;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

// The game of chance, once or, for an advertisement, twice.
public sealed partial class FakeGameResultScreen
{
    private IEnumerator<Wait> ShowRoulette()
    {
        UiRect view = _rewardsView.RectTransform;
        for (float time = 0; time < _rewardsViewShiftTime; )
        {
            yield return Wait.EndOfFrame;
            // The cap makes the last step land on the curve's end: for 0.5 s and frames of 0.2 s,
            // time goes 0.2, 0.4, 0.5. A duration of zero skips the loop, and with it the
            // division.
            time = Math.Min(time + Clock.Delta, _rewardsViewShiftTime);
            view.AnchoredPosition = view.AnchoredPosition with
            {
                Y = RewardsViewShift * _rewardsViewShiftCurve.Evaluate(time / _rewardsViewShiftTime),
            };
        }
        _roulette.SetActive(true, false);
        yield return Wait.Seconds(_roulette.FadeTime);
        // Waits out the fade so that the spin begins on a visible roulette.
        _roulette.StartRoullete();
    }

    private void TryToEnableTimerGroup() => _timerGroup.SetActive(HasTimeout, !HasTimeout, HasTimeout);

    private void OnCircleDone(int index)
    {
        TryToEnableTimerGroup();
        // A won circle takes a detour through its reward, which resumes the roulette at its end.
        if (_rouletteResults[index].state == State.Success)
            Run(ShowRouletteReward(index));
    }

    private IEnumerator<Wait> ShowRouletteReward(int index)
    {
        yield return Wait.Seconds(_rouletteRewardDelay);
        UIManager screens = UIManager.Instance;
        screens.ActivateKitOpeningScreen(
            KitsConfig.Instance.GetKit(GameResultConfig.Instance.roulettes[index].kitId),
            _rouletteResults[index].rewards,
            null
        );
        // The count-up and the next circle wait until the kit screen has closed, so they don't run
        // behind it.
        yield return Wait.Until(() => !screens.IsBusy && !screens.IsKitOpeningScreenActive());
        yield return Wait.For(_rewardsView.ShowCurrency(GetTotal(index), CountTime));
        _roulette.Continue();
    }

    /// <summary>With all circles up to this one, and those of the first run when this is the second.</summary>
    private long GetTotal(int index)
    {
        // In the second run the first one counts in full. With 3 circles in the first run and
        // index 1 in the second, the total covers those 3 plus circles 0 and 1 of the new results,
        // which are added below.
        long total = _rewardsView.GetCurrencyReward(
            _rewardsView.DeltaValuesCount,
            true,
            _data.levelupRewards.Length,
            _videoAdsShown ? _data.rouletteResults.Length : index + 1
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
        ShowContinueButton();
        // The offer needs the first run, an available reward and a loaded advertisement. After the
        // second run _videoAdsShown prevents another offer.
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
        // An offline launch has no server to be authorized with, so it skips this check.
        if (!LaunchParams.Offline && !ServerConnection.Instance.IsAuthed)
        {
            screens.ShowConnectToChangeAccountMessage();
            return;
        }
        // The player can't continue while the advertisement and the claim are under way. Both
        // failure callbacks bring the button back, and success starts the second run instead.
        _canShowContinueButton = false;
        _continueButton.SetActive(false, false);
        AdvertisingManager.ShowRewardedAd(
            "RouletteSpin",
            () =>
            {
                screens.ShowPerformingOperationMessage();
                // Watching the advertisement isn't enough: the second run starts when the claim
                // returns its results.
                Account.Instance.ClaimVideoAdsReward(
                    results =>
                    {
                        _videoAdsGroup.SetActive(false, true, false);
                        VideoAdsShown(results);
                        screens.HideDialogMessage();
                    },
                    () =>
                    {
                        screens.ShowDisconnectMessage();
                        ShowContinueButton();
                    }
                );
            },
            () =>
            {
                screens.ShowErrorDuringPerformOperationMessage();
                ShowContinueButton();
            }
        );
    }

    private void VideoAdsShown(MatchDoneEvent.RouletteResult[] results)
    {
        // Set before the roulette restarts, because GetTotal and OnRouletteDone use it to tell the
        // second run from the first.
        _videoAdsShown = true;
        // Kept because the field is overwritten next, and Init takes both the new and the previous
        // results.
        MatchDoneEvent.RouletteResult[] previous = _rouletteResults;
        _rouletteResults = results;
        UpdateRoulettePosition();
        _roulette.Init(results, previous);
        // Looks at the first result: a timeout above zero leaves the timer as it is, while zero or
        // an empty array hides it.
        if (results is not [{ energyRecoveryTimeout: > 0 }, ..])
            _timerGroup.SetActive(false, true, false);
        _roulette.StartRoullete();
    }
}
