namespace Game.UI;

/// <summary>Announces a new level, with the former one in the effect. It lives on real time.</summary>
public sealed class LevelUpMessage : Component
{
    public sealed class LevelNumberFX
    {
        public sealed class NumberFX
        {
            public SceneObject root = null!;
            public Text element = null!;
        }

        public SceneObject root = null!;

        // Four places each, filled from the right.
        public NumberFX[] oldNumbersFX = [];
        public NumberFX[] newNumbersFX = [];
        public NumberFX[] newFlameNumbersFX = [];

        public void SetActive(bool active)
        {
            root.IsActive = false;
            root.IsActive = active;
        }

        public void SetNumber(int number)
        {
            SetDigits(number, newNumbersFX);
            SetDigits(number, newFlameNumbersFX);
            SetDigits(number - 1, oldNumbersFX);
        }

        private static void SetDigits(int number, NumberFX[] places)
        {
            string digits = number > 0 ? number.ToString() : "";
            int first = Math.Max(0, places.Length - digits.Length);
            for (int i = 0; i < places.Length; i++)
            {
                places[i].root.IsActive = i >= first;
                if (i >= first)
                    places[i].element.Value = digits[i - first].ToString();
            }
        }
    }

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    [Authored]
    private UiRect _messageRect = null!;

    [Authored]
    private Button _claimButton = null!;

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private LevelNumberFX _levelNumberFX = null!;

    [Authored]
    private Curve _enableScaleCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private float _showDuration = 0.3f;

    [Authored]
    private AudioClipPlayer? _onLevelUpAudioPlayer;

    private Action? _claim;

    public bool IsBusy { get; private set; }

    /// <summary>Once, before it is first shown.</summary>
    public void Init()
    {
        _claimButton.Clicked.Add(OnClaim);
        _levelNumberFX.SetActive(false);
    }

    public void Show(int level, Action? claim)
    {
        _claim = claim;
        StopTasks();
        Run(ShowRoutine(level));
    }

    public void Hide()
    {
        StopTasks();
        Run(HideRoutine());
    }

    private void OnClaim()
    {
        if (IsBusy)
            return;
        Action? claim = _claim;
        _claim = null;
        claim?.Invoke();
    }

    private IEnumerator<Wait> ShowRoutine(int level)
    {
        IsBusy = _canvas.IsEnabled = _raycaster.IsEnabled = true;
        _onLevelUpAudioPlayer.OrNull()?.Play();
        _canvasGroup.SetActive(true, false, false);
        _levelNumberFX.SetNumber(level);
        _levelNumberFX.SetActive(true);
        for (float time = 0; time < _showDuration; )
        {
            yield return Wait.EndOfFrame;
            time = Math.Min(time + Clock.RealDelta, _showDuration);
            Scale(time / _showDuration);
        }
        _messageRect.Object.LocalScale = Vector3.One;
        IsBusy = false;
    }

    private IEnumerator<Wait> HideRoutine()
    {
        IsBusy = true;
        _canvasGroup.SetActive(false, false, false);
        yield return Wait.For(PopupScale.Pass(_showDuration, part => Scale(1 - part)));
        _levelNumberFX.SetActive(false);
        _canvas.IsEnabled = _raycaster.IsEnabled = IsBusy = false;
    }

    private void Scale(float time) => _messageRect.Object.LocalScale = new(_enableScaleCurve.Evaluate(time));
}
