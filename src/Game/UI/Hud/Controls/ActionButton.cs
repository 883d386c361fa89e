namespace Game.UI;

/// <summary>A HUD button for touch, mouse and keyboard. A press is stored until it is read once.</summary>
public class ActionButton : FastBehaviour
{
    [Authored]
    private HudElement _hudElement;

    /// <summary>Shows the remaining cooldown.</summary>
    [Authored]
    protected Image _background = null!;

    [Authored]
    protected Image _icon = null!;

    /// <summary>Opacity while the button is disabled.</summary>
    [Authored]
    private float _disabledAlpha = 0.35f;

    [Authored]
    private TutorialButtonIndicator? _indicator;

    [Authored]
    private HapticsConfig.ActionButtons _buttonType;

    [Authored]
    private Key _keyCode;

    /// <summary>An alternative key, or a button of the captured mouse.</summary>
    [Authored]
    private Key _otherKeyCode;

    /// <summary>Shows the name of the key.</summary>
    [Authored]
    private SceneObject? _keyLabel;

    private UiRect _rectTransform = null!;
    private CustomCanvasGroup _customCanvasGroup = null!;
    private TapButton? _button;
    private ScalableButton? _scalableButton;
    private bool _externalHideButtonFlag;
    private bool _isPressed;

    /// <summary>Hidden by a tutorial.</summary>
    protected bool _shouldHide;

    public UiRect RectTransform => _rectTransform;
    public bool Enabled => _customCanvasGroup.Enabled;

    protected static bool IsSpectator => LocalSettings.Instance.IsSpectator;

    public virtual void Init()
    {
        _rectTransform = Object.Get<UiRect>()!;
        _customCanvasGroup = Object.Get<CustomCanvasGroup>()!;
        _button = Object.Get<TapButton>();
        _scalableButton = Object.Get<ScalableButton>();
        if (_button.Exists())
            _button.OnPointerDown += OnClick;
    }

    /// <summary>For a spectator, the buttons only show the state of the followed hero.</summary>
    public void OnClick(PointerEvent? e)
    {
        if (IsSpectator)
            return;
        _isPressed = true;
        HapticsConfig.Instance.PlayUIHapticEffect((int)_buttonType);
    }

    /// <summary>Returns true once per press, or continuously for a button that is held.</summary>
    public bool IsPressed()
    {
        if (!_button.Exists())
            return _scalableButton.OrNull() is { IsDownAndFocused: true }
                || (Keys.Held(_keyCode) && !UI2.DialogMessageScreen.IsModal);
        if (!_isPressed)
            return false;
        _isPressed = false;
        if ((UIManager.Instance.TutorialRestrictedHud & _hudElement) != 0)
            UIManager.Instance.TutorialRestrictedHud = HudElement.None;
        return true;
    }

    public void SetExternalHideFlag(bool flag) => _externalHideButtonFlag = flag;

    public void SetActive(bool enabled, bool immediately = false) =>
        _customCanvasGroup.SetActive(enabled && !_externalHideButtonFlag, immediately);

    /// <param name="hasCooldown">The button becomes available by itself, so its background isn't dimmed.</param>
    public void UpdateColor(bool disable, bool hasCooldown)
    {
        UIConfig config = UIConfig.Instance;
        _icon.Color = config.whiteColor.WithAlpha(disable ? _disabledAlpha : 1);
        Color ground = config.actionButtonBackgroundColor;
        _background.Color = disable && !hasCooldown ? ground.WithAlpha(_disabledAlpha) : ground;
    }

    public virtual void OnScreenEnable()
    {
        _indicator.OrNull()?.Reset();
        if (_keyLabel.Exists())
            _keyLabel.IsActive = !IsSpectator;
        _customCanvasGroup.SetActive(false, true, false);
    }

    public virtual void OnScreenDisable() => _indicator.OrNull()?.Stop();

    /// <summary>Called when the battle's scene is destroyed. Drop every reference to its objects.</summary>
    public virtual void OnBattleLeft() { }

    public virtual void OnGameOver() => _indicator.OrNull()?.Stop();

    /// <summary>Called every frame while the target is alive.</summary>
    public virtual void UpdateState(Character target, bool immediately)
    {
        UIManager screens = UIManager.Instance;
        _shouldHide = !screens.ShouldBeVisible(_hudElement);
        if (_indicator.Exists() && BattleManager.IsTutorial)
            if ((screens.TutorialRestrictedHud & _hudElement) != 0)
                _indicator.SetActive(true, false);
            else
                _indicator.SetActive(screens.ShowIndicator, false);
        if (
            _button.Exists()
            && Enabled
            && !IsSpectator
            && !UI2.DialogMessageScreen.IsModal
            && (Keys.WentDown(_keyCode) || Keys.WentDown(_otherKeyCode))
        )
            _button.Pointer(new(), PointerPhase.Down);
    }

    /// <summary>The cooldown is a radial fill that disappears at the end.</summary>
    protected void ShowProgress(float progress) => _background.FillAmount = 1 - progress;
}
