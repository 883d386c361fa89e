using Game.Meta;

namespace Game.UI;

/// <summary>Shown before the match result: the rewards, then the roulette.</summary>
public sealed class FakeGameResultScreen : RouletteHostScreen
{
    /// <summary>Distance that the rewards move up to make room for the roulette.</summary>
    private const float RewardsViewShift = 320;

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
    private float _startShowDelay = 0.5f;

    [Authored]
    private GameResultRewardsView _rewardsViewTemplate = null!;

    [Authored]
    private UiRect _rewardsViewRoot = null!;

    [Authored]
    private float _rewardsViewShiftTime = 0.4f;

    [Authored]
    private Curve _rewardsViewShiftCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>If false, the roulette opens on a screen of its own.</summary>
    [Authored]
    private bool _showRouletteAutomatically = true;

    private GameResultRewardsView _rewards = null!;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _rewards = GameResultRewardsView.Create(_rewardsViewTemplate, _rewardsViewRoot);
        _rewards.onDone += OnRewardsViewDone;
    }

    public void Init(MatchDoneEvent data)
    {
        SetMatch(data, _rewards);
        _rewards.SetData(data);
        _rewards.Show(_startShowDelay, false, true);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _rewards.Enable();
    }

    public override void Disable()
    {
        base.Disable();
        _rewards.Disable();
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        _rewards.UpdateView();
    }

    /// <summary>Off centre there is room for the bonus that premium status would have added.</summary>
    protected override bool StandsInCenter(MatchDoneEvent.RouletteResult[] results) =>
        Array.Find(results, result => result.state != MatchDoneEvent.RouletteResultState.Success)
            is { premiumChanceDelta: <= 0 }
        || LaunchParams.TestFlight
        || Account.Instance.HasPremium;

    protected override void OnContinueButtonClick()
    {
        if (_showRouletteAutomatically)
            base.OnContinueButtonClick();
        else
            UIManager.Instance.ActivateRouletteScreen(Match, _rewards);
    }

    private void OnRewardsViewDone() => Run(GoOn());

    private IEnumerator<Wait> GoOn()
    {
        // Closing the screen ends the rewards as well.
        yield return WaitUntilShown();
        if (Match.rouletteResults.Length == 0)
            ShowContinueButton(true);
        else if (_showRouletteAutomatically)
            yield return Wait.For(MakeRoomForRoulette());
        else
            UIManager.Instance.ActivateRouletteScreen(Match, _rewards);
    }

    private IEnumerator<Wait> MakeRoomForRoulette()
    {
        for (float time = 0; time < _rewardsViewShiftTime; )
        {
            yield return Wait.EndOfFrame;
            time = Math.Min(time + Clock.Delta, _rewardsViewShiftTime);
            _rewards.RectTransform.Y =
                RewardsViewShift * _rewardsViewShiftCurve.Evaluate(time / _rewardsViewShiftTime);
        }
        yield return Wait.For(ShowRoulette());
    }
}
