namespace Game.UI;

/// <summary>Announces a new level. The effect also shows the previous one.</summary>
public sealed class LevelUpMessage : GrowingPopup
{
    public sealed class LevelNumberFX
    {
        public sealed class NumberFX
        {
            public SceneObject root = null!;
            public MeshHolder element = null!;
        }

        public SceneObject root = null!;

        /// <summary>Meshes of the digits 0 to 9.</summary>
        public Mesh[] numberMeshes = [];

        // Four digits each, filled from the right.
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

        private void SetDigits(int number, NumberFX[] places)
        {
            string digits = number > 0 ? number.ToString() : "";
            int first = Math.Max(0, places.Length - digits.Length);
            for (int i = 0; i < places.Length; i++)
            {
                places[i].root.IsActive = i >= first;
                if (i >= first)
                    places[i].element.Mesh = numberMeshes[digits[i - first] - '0'];
            }
        }
    }

    [Authored]
    private Button _claimButton = null!;

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private LevelNumberFX _levelNumberFX = null!;

    private Action? _claim;

    protected override bool BlocksAtOnce => true;

    /// <summary>Called once, before the dialog is first shown.</summary>
    public void Init()
    {
        _claimButton.Clicked.Add(OnClaim);
        _levelNumberFX.SetActive(false);
    }

    public void Show(int level, Action? claim)
    {
        _claim = claim;
        _levelNumberFX.SetNumber(level);
        _levelNumberFX.SetActive(true);
        Grow();
    }

    public void Hide() => Shrink();

    private void OnClaim()
    {
        if (IsBusy)
            return;
        Action? claim = _claim;
        _claim = null;
        claim?.Invoke();
    }

    protected override void Fade(bool isShown, bool immediately) =>
        _canvasGroup.SetActive(isShown, false, false);

    protected override void OnHideRoutineFinish() => _levelNumberFX.SetActive(false);
}
