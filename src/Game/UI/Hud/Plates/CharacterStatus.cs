namespace Game.UI.GameScreenComponents;

/// <summary>
/// Information above a character: name, health bar with recent damage, damage numbers, chat phrase. At the edge of the
/// screen it becomes an indicator.
/// </summary>
public sealed partial class CharacterStatus : FastBehaviour
{
    public enum DrawMode
    {
        Player,
        Ally,
        Enemy,
        Spectator,
    }

    [Authored]
    private GradientBlinkGroup _gradient = null!;

    [Authored]
    private CanvasGroup _canvasGroup = null!;

    [Authored]
    private CanvasGroup _nicknameCanvasGroup = null!;

    [Authored]
    private CanvasGroup _offScreenPointerCanvasGroup = null!;

    /// <summary>All texts that show the name.</summary>
    [Authored]
    private Text[] _texts = [];

    [Authored]
    private CustomCanvasGroup _healthBarFadeGroup = null!;

    [Authored]
    private Image _healthBarFill = null!;

    /// <summary>Shows the health that was lost recently.</summary>
    [Authored]
    private Image _healthBarSecondaryFill = null!;

    [Authored]
    private Image _healthBarBack = null!;

    /// <summary>Seconds before the recent damage starts to disappear.</summary>
    [Authored]
    private float _healthbarUpdateDelay = 0.3f;

    /// <summary>Percent of the bar per 1/60 s.</summary>
    [Authored]
    private int _healthbarUpdateSpeed = 2;

    private UiRect _rectTransform = null!;
    private float _backAlpha;
    private DrawMode _drawMode;
    private Character? _c;
    private bool _updatingHealth;
    private bool _internalEnabledState = true;
    private bool _internalIsHiddenByInvisCache;
    private Coroutine? _updateSecondaryHealthbar;

    public UiRect RectTransform => _rectTransform;
    public GradientBlinkGroup Gradient => _gradient;

    public string Text
    {
        set
        {
            foreach (Text text in _texts)
                text.Value = _drawMode == DrawMode.Player ? "" : value;
        }
    }

    private bool IsInvisible => _c.Exists() && _c.battleLogic.sync.IsHiddenByInvisibility;

    protected override void OnWake()
    {
        base.OnWake();
        _rectTransform = Object.Get<UiRect>()!;
        _backAlpha = _healthBarBack.Color.A;
        _startScale = _chatWheelBackRect.Object.LocalScale;
        _chatWheelIconCustomCanvasGroup = _chatWheelBackRect.Object.Get<CustomCanvasGroup>()!;
        _chatWheelMsgIcon = _chatWheelIconRect.Object.Get<Image>()!;
        AddEvent(EventType.OnUpdate);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _updatingHealth = false;
    }

    public void Init(DrawMode mode, Character character)
    {
        InstantiateBuffElements();
        ClearDamageScore();
        _drawMode = mode;
        _c = character;
        bool hasPlate = mode != DrawMode.Player;
        _nicknameCanvasGroup.Object.IsActive = hasPlate;
        _healthBarFadeGroup.Object.IsActive = hasPlate;
        _offScreenPointerCanvasGroup.Object.IsActive = mode == DrawMode.Ally;
        _gradient.SetActive(hasPlate);
        _damageColor = mode switch
        {
            DrawMode.Player => UIConfig.Instance.redColor,
            DrawMode.Enemy => UIConfig.Instance.whiteColor,
            _ => Color.Clear,
        };
        _gradient.FadeOut();
    }

    /// <summary>Drops the reference to the character.</summary>
    public void Forget()
    {
        _c = null;
        _newest = default;
    }

    public void SetActive(bool enable) => _canvasGroup.Alpha = enable ? 1 : 0;

    /// <summary>Shows or hides everything except the name, which remains after death.</summary>
    public void ToggleElements(bool enable)
    {
        _internalEnabledState = enable;
        bool isShown = enable && !IsInvisible;
        _chatWheelIconCustomCanvasGroup.SetActive(isShown && ShowingChatIcon, true, false);
        _buffCustomCanvasGroup.SetActive(isShown && _hasBuffs, true, false);
        _healthBarFadeGroup.SetActive(isShown, true, false);
        ShowNickname(!IsInvisible);
        if (!isShown)
            ShowingChatIcon = false;
    }

    public void HideAll() => ToggleElements(false);

    public void ShowNickname(bool show)
    {
        if (_drawMode != DrawMode.Player)
            _nicknameCanvasGroup.Alpha = show ? 1 : 0;
    }

    public void ShowHealth(bool show, bool immediate)
    {
        if (_healthBarFadeGroup.Object.IsActive)
            _healthBarFadeGroup.SetActive(show && !IsInvisible, immediate || IsInvisible);
    }

    public void ShowOffScreenPointer(bool show)
    {
        if (_drawMode == DrawMode.Ally)
            _offScreenPointerCanvasGroup.Alpha = show ? 1 : 0;
    }

    public void SetHealthBarColor(Color color)
    {
        _healthBarFill.Color = color;
        _healthBarBack.Color = color.WithAlpha(_backAlpha);
    }

    public void UpdateHealth(float fraction)
    {
        if (_healthBarFadeGroup.Object.IsActiveInTree)
            _healthBarFill.FillAmount = fraction;
    }

    public void Health_onValueChanged(Character character, Health.ChangeInfo change, float timeToShow)
    {
        if (!_healthBarFadeGroup.Object.IsActiveInTree || _updatingHealth)
            return;
        float max = Math.Max(1, character.Health.GetMaxValue());
        _healthBarFill.FillAmount = character.Health.GetValue() / max;
        _healthBarSecondaryFill.FillAmount = Math.Clamp(change.delta / max + _healthBarFill.FillAmount, 0, 1);
        _updateSecondaryHealthbar?.Stop();
        _updateSecondaryHealthbar = Run(ShrinkTrail());
    }

    private IEnumerator<Wait> ShrinkTrail()
    {
        const float rate = 60;
        _updatingHealth = true;
        yield return Wait.Seconds(_healthbarUpdateDelay);
        while (_healthBarSecondaryFill.FillAmount > _healthBarFill.FillAmount)
        {
            yield return Wait.Frame;
            _healthBarSecondaryFill.FillAmount -= _healthbarUpdateSpeed / 100f * rate * Clock.Delta;
        }
        _healthBarSecondaryFill.FillAmount = _healthBarFill.FillAmount;
        _updatingHealth = false;
    }

    protected internal override void OnUpdateEvent()
    {
        WatchInvisibility();
        UpdateChatIcon();
        if (!_updatingHealth && _healthBarSecondaryFill.FillAmount > _healthBarFill.FillAmount)
            _healthBarSecondaryFill.FillAmount = _healthBarFill.FillAmount;
    }

    /// <summary>Restores the requested visibility when the character is no longer invisible.</summary>
    private void WatchInvisibility()
    {
        if (IsInvisible == _internalIsHiddenByInvisCache)
            return;
        _internalIsHiddenByInvisCache = !_internalIsHiddenByInvisCache;
        bool state = _internalEnabledState;
        ToggleElements(!_internalIsHiddenByInvisCache && state);
        _internalEnabledState = state;
    }
}
