using Result = Game.Meta.MatchDoneEvent.RouletteResult;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>Three circles spun after a match, one for each rarity. Winning a circle unlocks the next.</summary>
public sealed class Roulette : Component
{
    /// <summary>Texts and effects next to a circle.</summary>
    public sealed class CircleInfo
    {
        public Text title = null!;
        public Text chanceValue = null!;
        public Image[] backImages = [];

        /// <summary>Shown after a win, and after a loss.</summary>
        public SceneObject? success;
        public SceneObject? failure;

        /// <summary>Effect for a change of the chance.</summary>
        public SceneObject? resetChance;

        /// <summary>Visible while this circle is next.</summary>
        public SceneObject? turn;

        internal Color SetRarity(ItemRarity rarity)
        {
            UIConfig.RarityColorSet look = UIConfig.Instance.GetRarityColorSet(rarity);
            title.Value = TextsManager.GetText(look.localizationKey);
            title.Color = chanceValue.Color = look.textColor;
            foreach (Image image in backImages)
                image.Color = look.color;
            return look.color;
        }

        internal void Reset()
        {
            UiElements.Show(success, false);
            UiElements.Show(failure, false);
            UiElements.Show(resetChance, false);
        }
    }

    private const float NextCircleDelay = 1,
        CellTime = 0.5f;

    /// <summary>In seconds. No countdown is shown for less.</summary>
    public const uint MinRecoveryTimeout = 300;

    [Authored]
    private UiRect _root = null!;

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private RouletteCircle[] _circles = [];

    [Authored]
    private CircleInfo[] _circlesInfo = [];

    /// <summary>Shows the player's energy.</summary>
    [Authored]
    private Image[] _batteryCeils = [];

    [Authored]
    private SceneObject? _batteryFX;

    /// <summary>Animated when a bonus is added.</summary>
    [Authored]
    private Image _bonusImage = null!;

    [Authored]
    private Curve _bonusSizeCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>In degrees.</summary>
    [Authored]
    private Curve _bonusRotationCurve = Curve.Linear(0, 0, 1, 0);

    [Authored]
    private Gradient _bonusGradient = null!;

    [Authored]
    private float _bonusTime = 0.6f;

    [Authored]
    private AudioClipPlayer? _bonusPlayer;

    [Authored]
    private float _doneDelay = 0.5f;

    [Authored]
    private AudioClipPlayer? _rouletteWinPlayer;

    [Authored]
    private AudioClipPlayer? _rouletteLoosePlayer;

    private Result[] _elements = [];
    private Vector2 _defaultPosition;
    private int _lastDoneCircleIndex;

    public event Action? onRouletteDone;

    /// <summary>Raised when a circle was won. The roulette waits for <see cref="Continue"/>.</summary>
    public event Action<int>? onCircleDone;

    public float FadeTime => _canvasGroup.FadeTime;
    public bool IsBusy { get; private set; }

    /// <summary>Called once.</summary>
    public void ManadatoryInit()
    {
        _defaultPosition = _root.AnchoredPosition;
        for (int i = 0; i < _circles.Length; i++)
        {
            int index = i;
            _circles[i].onDone += () => OnCircleDone(index);
            _circles[i].onIgnoreDone += () => OnCircleIgnoreDone(index);
            _circles[i].onBonusChance += () => Run(ShowBonusImage());
            _circles[i].onChanceChanged += chance =>
                _circlesInfo[index].chanceValue.Value = string.Create(
                    TextsManager.Culture,
                    $"{chance * 100:F2}%"
                );
        }
    }

    /// <summary>The server may send fewer results than there are circles.</summary>
    private Result GetResult(int index) =>
        _elements.ElementAtOrDefault(index) ?? new() { state = State.Ignore };

    /// <param name="lastResults">
    /// Results of the first spin, if the player has earned another one by watching a video.
    /// </param>
    public void Init(Result[] results, Result[]? lastResults)
    {
        ResetRoulette();
        _elements = results;
        _lastDoneCircleIndex = -1;
        for (int i = 0; i < _circles.Length; i++)
        {
            Result result = GetResult(i);
            Color color = _circlesInfo[i]
                .SetRarity(GameResultConfig.Instance.roulettes.ElementAtOrDefault(i)?.rarity ?? default);
            _circles[i]
                .Init(result.chance, result.chanceDelta, result.premiumChanceDelta, result.state, color);
        }
        AnalyticsManager.Instance.RouletteAttempt(results, lastResults != null);
        if (lastResults is [var last, ..])
        {
            UiElements.Restart(_batteryFX);
            ResetBattery(last.energy);
            ChangeCell(last.energy, false);
        }
        else
            ResetBattery(GetResult(0).energy + (GetResult(0).state == State.Success ? 1 : 0));
    }

    public void ResetRoulette()
    {
        StopTasks();
        IsBusy = false;
        foreach (RouletteCircle circle in _circles)
            circle.Reset();
        foreach (CircleInfo info in _circlesInfo)
            info.Reset();
        _bonusImage.IsEnabled = false;
        ShiftTo(0);
    }

    public void SetActive(bool flag, bool immediately) => _canvasGroup.SetActive(flag, immediately, false);

    public void SetPosition(bool toCenter) =>
        _root.AnchoredPosition = toCenter ? new(0, _defaultPosition.Y) : _defaultPosition;

    public void StartRoullete()
    {
        IsBusy = true;
        if (_circles.Length > 0 && _elements.Length > 0)
            _circles[0].StartRotation(0);
        else
            Run(Finish(0));
    }

    /// <summary>Called after the reward of a circle has been shown.</summary>
    public void Continue()
    {
        int index = _lastDoneCircleIndex;
        if (index < 0)
            return;
        ShowChangeChance(index);
        if (index + 1 == _circles.Length)
        {
            Run(Finish(_doneDelay));
            return;
        }
        ShiftTo(index + 1);
        _circles[index + 1].StartRotation(NextCircleDelay);
    }

    private void ShiftTo(int index)
    {
        for (int i = 0; i < _circlesInfo.Length; i++)
            UiElements.Show(_circlesInfo[i].turn, i == index);
    }

    private void ShowChangeChance(int index)
    {
        _circles[index].ShowChangeChance();
        _circlesInfo[index].Reset();
        UiElements.Show(_circlesInfo[index].resetChance, true);
    }

    private void OnCircleDone(int index)
    {
        if (GetResult(index).state != State.Success)
        {
            _rouletteLoosePlayer.OrNull()?.Play();
            ShowChangeChance(index);
            UiElements.Show(_circlesInfo[index].failure, true);
            Run(Finish(_doneDelay));
            return;
        }
        _rouletteWinPlayer.OrNull()?.Play();
        UiElements.Show(_circlesInfo[index].success, true);
        if (index == 0)
            ChangeCell(GetResult(0).energy, true);
        _lastDoneCircleIndex = index;
        onCircleDone?.Invoke(index);
    }

    private void OnCircleIgnoreDone(int index)
    {
        Result result = GetResult(index);
        bool changes = result.chanceDelta != 0 || result.premiumChanceDelta != 0;
        Run(Finish(changes ? _doneDelay + _circles[index].DeltaChanceTime : 0));
    }

    private IEnumerator<Wait> Finish(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        IsBusy = false;
        onRouletteDone?.Invoke();
    }

    private void ResetBattery(int energy)
    {
        for (int i = 0; i < _batteryCeils.Length; i++)
            _batteryCeils[i].FillAmount = i < energy ? 1 : 0;
    }

    private void ChangeCell(int index, bool isDrained)
    {
        if (_batteryCeils.ElementAtOrDefault(index) is { } cell)
            Run(RealTime.Pass(CellTime, part => cell.FillAmount = isDrained ? 1 - part : part));
    }

    private IEnumerator<Wait> ShowBonusImage()
    {
        _bonusImage.IsEnabled = true;
        _bonusPlayer.OrNull()?.Play();
        yield return Wait.For(RealTime.Pass(_bonusTime, PoseBonusImage));
        _bonusImage.IsEnabled = false;
    }

    private void PoseBonusImage(float part)
    {
        _bonusImage.Object.LocalScale = VectorUtils.Near(new Vector3(_bonusSizeCurve.Evaluate(part)));
        _bonusImage.Object.LocalAngles = new(0, 0, _bonusRotationCurve.Evaluate(part));
        _bonusImage.Color = _bonusGradient.Evaluate(part);
    }
}
