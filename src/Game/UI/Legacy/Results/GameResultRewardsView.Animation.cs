using Game.Meta;

namespace Game.UI;

// Animates the rewards step by step.
public sealed partial class GameResultRewardsView
{
    private const float RankSlideTime = 0.5f;

    /// <summary>
    /// Distance between the badges of two divisions. Without a next division the current one is centred.
    /// </summary>
    private const float RankSlideWidth = 361;

    private IEnumerator<Wait> ShowRating(float delay)
    {
        yield return Wait.Seconds(delay);
        int delta = _data!.ratingDelta;
        if (delta == 0)
        {
            Run(ShowRewards());
            yield break;
        }
        _ratingBar.SetDelta((float)delta / DivisionWidth);
        _ratingAudioPlayer.OrNull()?.Play();
        for (float time = 0; time < CountTime; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            ShowRatingDelta((int)(delta * Math.Min(time / CountTime, 1)));
        }
        _ratingAudioPlayer.OrNull()?.Stop();
    }

    private void ShowRatingDelta(int delta)
    {
        UIConfig config = UIConfig.Instance;
        string color = delta < 0 ? config.DarkRedColorHex : config.GoldColorHex;
        _ratingIncrementLabel.Value =
            $"{_startRating} <color={color}>{(delta < 0 ? "-" : "+")}{Math.Abs(delta)}</color>";
    }

    private void ChangeDivision(int step)
    {
        // A rating exactly at the lower bound still belongs to the division.
        if (step < 0 && _currentRatingLevel * DivisionWidth == FinalRating)
            return;
        _currentRatingLevel += step;
        _currentRankView.ChangeRating(_currentRatingLevel, step < 0);
        PlayerProgressionConfig.DivisionIconSet division = Progress.GetDivisionIconSet(
            _currentRatingLevel * DivisionWidth
        );
        ShowNextRank(!division.isCup);
        if (!division.isCup)
            _nextRankView.ChangeRating(_currentRatingLevel + 1, step < 0);
        UpdateRatingLabels(division);
    }

    private void ShowNextRank(bool show) =>
        Run(RealTime.Pass(RankSlideTime, part => PlaceNextRank(show ? part : 1 - part)));

    private void PlaceNextRank(float part)
    {
        _nextRankView.SetAlpha(part);
        _rect.OffsetMax = _rect.OffsetMax with { X = (1 - part) * RankSlideWidth };
    }

    private IEnumerator<Wait> ShowRewards()
    {
        yield return Wait.Frame;
        for (int i = 0; i < _deltaValues.Count; i++)
        {
            ApplyReward(i);
            yield return Wait.Seconds(_goalDelay);
        }
        // Needed if the last reward did not move the bar.
        TryShowPatches();
    }

    private void ApplyReward(int rewardIndex)
    {
        _rewardIndex = rewardIndex;
        DeltaValues step = _deltaValues[rewardIndex];
        _levelBar.SetDelta(step.Share);
        if (!step.showMessage)
            return;
        UIConfig config = UIConfig.Instance;
        string message = GetRewardReason(step.reason) + ":";
        if (step.overallExperience > 0)
            message += $"  {TextsManager.GetText("gameresults_reward_experience")} +{step.overallExperience}";
        // The currency sign is transparent: it only reserves space.
        if (step.deltaCurrency > 0)
            message +=
                $"  <color={config.SoftCurrencyColorHex[..7]}00>{config.softCurrencySign}</color> +{step.deltaCurrency}";
        _goalGroup.SetActive(false, true, false);
        Run(ShowRewardMessage(message));
        Run(ShowCurrency(GetCurrencyReward(rewardIndex + 1, false, 0, 0), CountTime));
    }

    private IEnumerator<Wait> ShowRewardMessage(string message)
    {
        _goalLabel.Value = message;
        _goalLabel.Rect.AnchoredPosition = _goalLabelStartPosition;
        _goalGroup.SetActive(true, false, false);
        yield return Wait.Seconds(_showGoalTime);
        _goalGroup.SetActive(false, false, false);
        for (float time = 0; time < _hideGoalTime; )
        {
            time += Clock.Delta;
            _goalLabel.Rect.AnchoredPosition = Vector2.Lerp(
                _goalLabelStartPosition,
                _goalLabelEndPosition,
                _hideGoalCurve.Evaluate(Math.Min(time / _hideGoalTime, 1))
            );
            yield return Wait.Frame;
        }
    }

    /// <summary>Animates the total to a new value. Ends when the next animation of it begins.</summary>
    public IEnumerator<Wait> ShowCurrency(long newCurrencyReward, float time)
    {
        long start = _currentCurrencyReward;
        if (newCurrencyReward == start || time <= 0)
            yield break;
        int count = ++_currencyCount;
        _currencyAudioPlayer.OrNull()?.Play();
        for (float elapsed = 0; elapsed < time; )
        {
            yield return Wait.Frame;
            if (count != _currencyCount)
                yield break;
            elapsed += Clock.Delta;
            ShowTotal(start + (long)((newCurrencyReward - start) * (double)Math.Min(elapsed / time, 1)));
        }
        _currencyAudioPlayer.OrNull()?.Stop();
    }

    private void OnLevelUp()
    {
        _levelBar.Stop();
        _levelBar.Init(0);
        ShowLevel(++_currentLevel);
        _levelUpAudioPlayer.OrNull()?.Play();
        UiElements.Restart(_levelUpEffect);
    }

    private void TryShowPatches()
    {
        if (_arePatchesShown || _alreadySkipped || _rewardIndex + 1 < _deltaValues.Count)
            return;
        _arePatchesShown = true;
        Run(ShowPatches());
    }

    private IEnumerator<Wait> ShowPatches()
    {
        float time = _showPatchTime * _patchesScrollContent.DataCount;
        _patchesFadeGroup.SetActive(true, false, false);
        _patchesScrollContent.ResetPosition();
        _patchesScrollContent.Show(time);
        yield return Wait.For(ShowCurrency(GetCurrencyReward(DeltaValuesCount, true, 0, 0), time));
        _alreadySkipped = true;
        _skipAnimationButton.Object.IsActive = false;
        Run(ShowLevelupRewards());
    }

    private IEnumerator<Wait> ShowLevelupRewards()
    {
        UIManager screens = UIManager.Instance;
        for (int i = 0; i < _data!.levelupRewards.Length; i++)
        {
            MatchDoneEvent.LevelUpReward reward = _data.levelupRewards[i];
            bool isAccepted = false;
            // Closing the view hides the message, so it is shown again when the view opens.
            while (!isAccepted && screens.ShowLevelUpMessage(reward.level, Accept))
            {
                yield return Wait.Until(() => isAccepted || !_canvas.IsEnabled);
                yield return Wait.Until(() =>
                    _canvas.IsEnabled && !screens.IsBusy && !screens.IsKitOpeningScreenActive()
                );
            }
            yield return Wait.For(
                ShowCurrency(GetCurrencyReward(DeltaValuesCount, true, i + 1, 0), LevelUpCountTime)
            );

            void Accept()
            {
                isAccepted = true;
                screens.HideLevelUpMessage();
                screens.ActivateKitOpeningScreen(
                    KitsConfig.Instance.GetKit(Progress.LevelupReward.visualKitId),
                    reward.rewards,
                    null
                );
            }
        }
        Finish();
    }

    private sealed class RankView
    {
        public UiRect rect = null!;
        public Image image = null!;
        public Image? imageBack;
        public Text nameLabel = null!;
        public CanvasGroup canvasGroup = null!;
        public AudioClipPlayer? ratingUpAudioPlayer;
        public AudioClipPlayer? ratingDownAudioPlayer;

        private SceneObject? _effect;

        public void Init(int rating)
        {
            RemoveEffect();
            PlayerProgressionConfig.DivisionIconSet division = Progress.GetDivisionIconSet(rating);
            nameLabel.Value = Name(division);
            UiElements.Show(image, division.Icon);
            UiElements.Show(imageBack, division.iconBack);
        }

        /// <summary>
        /// Plays the division's effect, which has an image of its own; without an effect the static image stays.
        /// </summary>
        public void ChangeRating(int ratingLevel, bool ratingDown)
        {
            Init(ratingLevel * DivisionWidth);
            PlayerProgressionConfig.DivisionIconSet division = Progress.GetDivisionIconSet(
                ratingLevel * DivisionWidth
            );
            SceneObject? template = ratingDown ? division.EffectDownTemplate : division.EffectTemplate;
            if (template.Exists())
            {
                image.IsEnabled = false;
                if (imageBack.Exists())
                    imageBack.IsEnabled = false;
                _effect = template.Clone(rect.Object);
                _effect.LocalPosition = new(0, -34, 0);
                _effect.LocalScale = new(1.72f, 1.72f, 1);
                UiElements.Restart(_effect);
            }
            AudioClipPlayer? sound = ratingDown ? ratingDownAudioPlayer : null;
            (sound.OrNull() ?? ratingUpAudioPlayer.OrNull())?.Play();
        }

        public void SetAlpha(float value) => canvasGroup.Alpha = value;

        private static string Name(PlayerProgressionConfig.DivisionIconSet division) =>
            TextsManager.GetText(division.name).ToUpperInvariant();

        private void RemoveEffect()
        {
            if (_effect.Exists())
                _effect.Destroy();
            _effect = null;
        }
    }
}
