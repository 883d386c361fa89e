using Game.Meta;

namespace Game.UI;

/// <summary>
/// Animates the rewards of a match in order: rating and division, experience in the level bar, badges, and rewards
/// for new levels. The animation can be skipped at any time.
/// </summary>
public sealed partial class GameResultRewardsView : Component
{
    /// <summary>Rating points for a full bar.</summary>
    private const int DivisionWidth = 500;
    private const float CountTime = 1.5f;
    private const float LevelUpCountTime = 1;

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Button _skipAnimationButton = null!;

    [Authored]
    private RankView _currentRankView = new();

    [Authored]
    private RankView _nextRankView = new();

    [Authored]
    private Text _currentRatingLabel = null!;

    [Authored]
    private Text _nextRatingLabel = null!;

    [Authored]
    private Text _ratingIncrementLabel = null!;

    [Authored]
    private ProgressBar _ratingBar = null!;

    [Authored]
    private Text _currentLevelLabel = null!;

    [Authored]
    private Text _nextLevelLabel = null!;

    [Authored]
    private ProgressBar _levelBar = null!;

    /// <summary>Shows the reason for the reward.</summary>
    [Authored]
    private Text _goalLabel = null!;

    [Authored]
    private CustomCanvasGroup _goalGroup = null!;

    [Authored]
    private float _showGoalTime = 0.9f;

    [Authored]
    private float _hideGoalTime = 0.3f;

    /// <summary>Seconds between two rewards; longer than the animation of the level bar.</summary>
    [Authored]
    private float _goalDelay = 1.3f;

    [Authored]
    private Vector2 _goalFadeOffset = new(0, 40);

    [Authored]
    private Curve _hideGoalCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Text _totalCurrencyLabel = null!;

    [Authored]
    private InfiniteScrollContent _patchesScrollContent = null!;

    [Authored]
    private float _showPatchTime = 0.25f;

    [Authored]
    private CustomCanvasGroup _patchesFadeGroup = null!;

    /// <summary>Blocks clicks while rewards for new levels are pending.</summary>
    [Authored]
    private Graphic? _levelupRewardsClickDisabler;

    [Authored]
    private SceneObject? _levelUpEffect;

    [Authored]
    private AudioClipPlayer? _ratingAudioPlayer;

    [Authored]
    private AudioClipPlayer? _levelUpAudioPlayer;

    [Authored]
    private AudioClipPlayer? _currencyAudioPlayer;

    private UiRect _rect = null!;
    private Vector2 _goalLabelStartPosition;
    private Vector2 _goalLabelEndPosition;
    private List<DeltaValues> _deltaValues = [];
    private MatchDoneEvent? _data;
    private int _startRating;
    private int _currentRatingLevel;
    private int _currentLevel;
    private int _rewardIndex;
    private long _currentCurrencyReward;

    /// <summary>Number of the latest animation of the total.</summary>
    private int _currencyCount;
    private bool _alreadySkipped;
    private bool _arePatchesShown;

    /// <summary>Raised when the animation has finished.</summary>
    public event Action? onDone;

    public Canvas Canvas => _canvas;
    public UiRect RectTransform => _rect;
    public int DeltaValuesCount => _deltaValues.Count;

    private static PlayerProgressionConfig Progress => PlayerProgressionConfig.Instance;
    private int FinalRating => _data!.account.rating;

    /// <summary>Instantiates the view for a screen.</summary>
    public static GameResultRewardsView Create(GameResultRewardsView template, UiRect root)
    {
        GameResultRewardsView view = template.Clone(root.Object);
        view.Object.IsActive = true;
        view.Init();
        return view;
    }

    private void Init()
    {
        _rect = Object.Get<UiRect>()!;
        _ratingBar.OnBarMax += _ => ChangeDivision(1);
        _ratingBar.OnBarMin += _ => ChangeDivision(-1);
        _ratingBar.OnBarFinish += _ => Run(ShowRewards());
        _levelBar.OnBarMax += _ => OnLevelUp();
        _levelBar.OnBarFinish += _ => TryShowPatches();
        _skipAnimationButton.Clicked.Add(() => OnSkipAnimationButtonClick(true, true, false));
        _goalLabelStartPosition = _goalLabel.Rect.AnchoredPosition;
        _goalLabelEndPosition = _goalLabelStartPosition + _goalFadeOffset;
    }

    public void SetData(MatchDoneEvent data)
    {
        StopTasks();
        _data = data;
        _deltaValues = GetDeltaValues(data);
        _skipAnimationButton.Object.IsActive = true;
        _alreadySkipped = _arePatchesShown = false;
        _rewardIndex = 0;
        BlockForLevels(data.levelupRewards.Length > 0);
        SetStartValues(false);
        List<PatchData> badges = [];
        foreach (MatchDoneEvent.PatchReward earned in data.patchRewards)
            if (PatchesConfig.Instance.GetPatch(earned.patchId) is { } badge)
                badges.AddRange(Enumerable.Repeat(badge, earned.amount));
        _patchesScrollContent.SetData(badges);
        _patchesScrollContent.ResetPosition();
        _patchesFadeGroup.SetActive(false, true, false);
    }

    private void SetStartValues(bool afterSkip)
    {
        // The roulette's screen moves the view up.
        _rect.Y = 0;
        _startRating = FinalRating - _data!.ratingDelta;
        _currentRatingLevel = Progress.GetRatingLevel(_startRating);
        PlayerProgressionConfig.DivisionIconSet division = Progress.GetDivisionIconSet(
            afterSkip ? FinalRating : _startRating
        );
        _currentRankView.Init(division.lowerRatingLevel);
        _nextRankView.Init(division.upperRatingLevel);
        UpdateRatingLabels(division);
        _ratingIncrementLabel.Value = $"{_startRating}";
        float part = (float)_startRating / DivisionWidth;
        _ratingBar.Init(part - MathF.Floor(part));
        PlaceNextRank(division.isCup ? 0 : 1);
        int experience = GetStartExperience(_data);
        _currentLevel = Progress.GetLevel(experience);
        int from = Progress.GetExperience(_currentLevel),
            to = Progress.GetExperience(_currentLevel + 1);
        _levelBar.Init(to > from ? (float)(experience - from) / (to - from) : 0);
        ShowLevel(_currentLevel);
        ShowTotal(0);
    }

    private void ShowLevel(int level)
    {
        string word = TextsManager.GetText("gameresults_level");
        _currentLevelLabel.Value = $"{word} {level}";
        _nextLevelLabel.Value = $"{word} {level + 1}";
    }

    private void ShowTotal(long currency)
    {
        _currentCurrencyReward = currency;
        _totalCurrencyLabel.Value = TextsManager.GetTextFormat(
            "gameresults_total",
            UIConfig.FormatSoftCurrency(currency)
        );
    }

    private void UpdateRatingLabels(PlayerProgressionConfig.DivisionIconSet division)
    {
        _currentRatingLabel.Value = $"{division.lowerRatingLevel}";
        _nextRatingLabel.Value = division.isCup ? "" : $"{division.upperRatingLevel}";
    }

    private void BlockForLevels(bool blocks)
    {
        if (_levelupRewardsClickDisabler.Exists())
            _levelupRewardsClickDisabler.IsEnabled = blocks;
    }

    public void Show(float delay, bool skipAnimation, bool showEffects)
    {
        if (skipAnimation)
            OnSkipAnimationButtonClick(showEffects, false, true);
        else
            Run(ShowRating(delay));
    }

    public void Enable()
    {
        _canvas.IsEnabled = true;
        UpdateView();
    }

    public void Disable()
    {
        UiElements.Show(_levelUpEffect, false);
        OnSkipAnimationButtonClick(false, false, false);
        UIManager.Instance.HideLevelUpMessage();
        _canvas.IsEnabled = false;
        UpdateView();
    }

    public void UpdateView() => _patchesScrollContent.UpdateContent();

    /// <summary>Jumps to the final values.</summary>
    /// <param name="showLevelUpRewards">Rewards for new levels are still shown one by one.</param>
    /// <param name="rouletteRewards">Includes the roulette's rewards in the total.</param>
    public void OnSkipAnimationButtonClick(bool showEffects, bool showLevelUpRewards, bool rouletteRewards)
    {
        if (_alreadySkipped || _data == null)
            return;
        _currencyAudioPlayer.OrNull()?.Stop();
        _ratingAudioPlayer.OrNull()?.Stop();
        _skipAnimationButton.Object.IsActive = false;
        StopTasks();
        SetStartValues(true);
        UiElements.Show(_levelUpEffect, false);
        _goalGroup.SetActive(false);
        int from = _startRating / DivisionWidth,
            to = FinalRating / DivisionWidth;
        if (from != to && showEffects)
        {
            _currentRankView.ChangeRating(to, to < from);
            _nextRankView.ChangeRating(to + 1, to < from);
        }
        _ratingBar.SetDelta((float)_data.ratingDelta / DivisionWidth, true);
        ShowRatingDelta(_data.ratingDelta);
        FillLastLevel(showEffects);
        ShowLevel(Progress.GetLevel(_data.account.experience));
        ShowTotal(
            GetCurrencyReward(
                DeltaValuesCount,
                true,
                showLevelUpRewards ? 0 : _data.levelupRewards.Length,
                rouletteRewards ? _data.rouletteResults.Length : 0
            )
        );
        _patchesFadeGroup.SetActive(true, true, false);
        _patchesScrollContent.ResetPosition();
        _alreadySkipped = true;
        if (showLevelUpRewards)
            Run(ShowLevelupRewards());
        else
            Finish();
    }

    private void FillLastLevel(bool showEffects)
    {
        if (_deltaValues is not [var first, .., var last])
        {
            if (_deltaValues is [var only])
                _levelBar.SetDelta(only.Share, true);
            return;
        }
        if (last.currentLevelExperience != first.currentLevelExperience)
        {
            UiElements.Show(_levelUpEffect, showEffects);
            _levelBar.Init(0);
        }
        _levelBar.SetDelta(
            _deltaValues
                .Where(step => step.currentLevelExperience == last.currentLevelExperience)
                .Sum(step => step.Share),
            true
        );
    }

    private void Finish()
    {
        BlockForLevels(false);
        onDone?.Invoke();
    }
}
