using Game.Meta;
using RouletteResult = Game.Meta.MatchDoneEvent.RouletteResult;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>Between the match and its result: what the player got, then a game of chance for more.</summary>
public sealed partial class FakeGameResultScreen : AbstractScreen
{
    /// <summary>How far the rewards make way for the roulette.</summary>
    private const float RewardsViewShift = 320;
    private const float CountTime = 1.5f;

    public struct ContinueButton
    {
        public Button button;
        public CustomCanvasGroup buttonGroup;
        public FXFadeGroup? fxGroup;

        public readonly void SetActive(bool flag, bool immediately)
        {
            buttonGroup.SetActive(flag, immediately, false);
            fxGroup.OrNull()?.SetActive(flag, immediately, false);
        }
    }

    [Authored]
    private Image _background = null!;

    [Authored]
    private float _startShowDelay = 0.5f;

    [Authored]
    private GameResultRewardsView _rewardsViewTemplate = null!;

    [Authored]
    private UiRect _rewardsViewRoot = null!;

    [Authored]
    private ContinueButton _continueButton;

    [Authored]
    private Roulette _roulette = null!;

    /// <summary>Nothing can be pressed while the roulette turns.</summary>
    [Authored]
    private Graphic _clickDisabler = null!;

    [Authored]
    private float _rouletteRewardDelay = 1;

    [Authored]
    private float _rewardsViewShiftTime = 0.4f;

    [Authored]
    private Curve _rewardsViewShiftCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Button _videoAdsButton = null!;

    [Authored]
    private CustomCanvasGroup _videoAdsGroup = null!;

    /// <summary>Until the roulette has all its energy again.</summary>
    [Authored]
    private CustomCanvasGroup _timerGroup = null!;

    [Authored]
    private Text _timerLabel = null!;

    /// <summary>Here, else on a screen of its own.</summary>
    [Authored]
    private bool _showRouletteAutomatically = true;

    private GameResultRewardsView _rewardsView = null!;
    private MatchDoneEvent _data = new();
    private RouletteResult[] _rouletteResults = [];
    private DateTimeOffset _dateTime;
    private bool _isShown;
    private bool _canShowContinueButton;
    private bool _videoAdsShown;

    private bool HasTimeout =>
        _rouletteResults is [var first, ..] && first.energyRecoveryTimeout > Roulette.MinRecoveryTimeout;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _rewardsView = GameResultRewardsView.Create(_rewardsViewTemplate, _rewardsViewRoot);
        _rewardsView.onDone += OnRewardsViewDone;
        _continueButton.button.Clicked.Add(OnContinueButtonClick);
        _roulette.ManadatoryInit();
        _roulette.onCircleDone += OnCircleDone;
        _roulette.onRouletteDone += OnRouletteDone;
        _videoAdsButton.Clicked.Add(OnVideoRewardsButton);
    }

    public void Init(MatchDoneEvent data)
    {
        _data = data;
        _rouletteResults = data.rouletteResults;
        ResultBackground.Show(_background, data.levelId);
        _clickDisabler.IsEnabled = false;
        _rewardsView.SetData(data);
        _rewardsView.Show(_startShowDelay, false, true);
        if (_rouletteResults.Length > 0)
            _roulette.Init(_rouletteResults, null);
        _roulette.SetActive(false, true);
        _dateTime = Clock.Utc.AddSeconds(_rouletteResults.FirstOrDefault()?.energyRecoveryTimeout ?? 0);
        _canShowContinueButton = _videoAdsShown = false;
        _videoAdsGroup.SetActive(false, true, false);
        AnalyticsManager.Instance.FirstTimeOnlineGameResultScreen();
        UpdateRoulettePosition();
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _isShown = true;
        _continueButton.SetActive(_canShowContinueButton, true);
        _rewardsView.Enable();
        UIManager.Instance.HideDialogMessage();
    }

    public override void Disable()
    {
        base.Disable();
        _isShown = false;
        _continueButton.SetActive(false, true);
        _rewardsView.Disable();
    }

    public void TryToReset()
    {
        StopTasks();
        _roulette.ResetRoulette();
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        _rewardsView.UpdateView();
        if (HasTimeout)
            _timerLabel.Value = TimeFormatter.Format(Math.Max(0, (long)(_dateTime - Clock.Utc).TotalSeconds));
    }

    /// <summary>Beside it is room for what premium would add.</summary>
    private void UpdateRoulettePosition() =>
        _roulette.SetPosition(
            Array.Find(_rouletteResults, result => result.state != State.Success)
                is { premiumChanceDelta: <= 0 }
                || LaunchParams.TestFlight
                || Account.Instance.HasPremium
        );

    /// <summary>Leaving the screen ends the rewards, too; nothing turns then.</summary>
    private void OnRewardsViewDone()
    {
        if (!_isShown)
            return;
        if (_rouletteResults.Length == 0)
        {
            ShowContinueButton();
            return;
        }
        _clickDisabler.IsEnabled = true;
        if (HasTimeout && _rouletteResults[0].state == State.Fail)
            TryToEnableTimerGroup();
        if (_showRouletteAutomatically)
            Run(ShowRoulette());
        else
            UIManager.Instance.ActivateRouletteScreen(_data, _rewardsView);
    }

    private void ShowContinueButton()
    {
        _canShowContinueButton = true;
        _continueButton.SetActive(true, false);
    }

    private void OnContinueButtonClick()
    {
        if (!_showRouletteAutomatically)
        {
            UIManager.Instance.ActivateRouletteScreen(_data, _rewardsView);
            return;
        }
        UIManager.Instance.ActivateGameResultScreen(_data, 0, true);
        ClientManager.Instance.StopWatchingGameResult();
    }
}
