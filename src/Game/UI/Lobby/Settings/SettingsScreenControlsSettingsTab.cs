/*
 * Lets the player drag and scale copies of the HUD controls in a scaled-down preview. OnStart
 * reads the default layout, connects the handlers and calls UpdateTabData, which fits the sandbox
 * into the tab and loads the stored or default places. Touch, drag and slider handlers share the
 * selection in CurrentControl, and ValidatePosition tells them whether a place is allowed. Nothing
 * is stored until SaveLayout runs. The buttons, ReadDefaultLayout, ToList and ToLayout rely on the
 * same order of controls, so they must change together.
 */
using Game.UI;
using Game.UI.GameScreenComponents;
using Layout = Game.LocalSettings.UILayoutData;

namespace Game.UI2;

/// <summary>Position and size of the HUD controls. The player edits copies of them in a preview.</summary>
public sealed class SettingsScreenControlsSettingsTab : UiTab, IPointerTarget
{
    /// <summary>Scales a square's incircle to the average of its incircle and circumcircle.</summary>
    private const float Roundness = 1.20710678f;

    [Authored]
    private Button _confirmButton = null!;

    [Authored]
    private Button _resetButton = null!;

    /// <summary>The area for the preview.</summary>
    [Authored]
    private UiRect _layoutRoot = null!;

    /// <summary>Has the size of the HUD, scaled down to the preview.</summary>
    [Authored]
    private UiRect _sandbox = null!;

    /// <summary>
    /// Abilities, context action, crouch, dash, weapon, reload, emoji, second context action, joystick.
    /// </summary>
    [Authored]
    private TapButton[] _buttons = [];

    [Authored]
    private Color _default = Color.White;

    [Authored]
    private Color _selected = Color.White;

    [Authored]
    private Color _dragged = Color.White;

    [Authored]
    private Color _restricted = Color.White;

    [Authored]
    private FadeGroup _scaleSliderFade = null!;

    [Authored]
    private Slider _scaleSlider = null!;

    [Authored]
    private float _sliderMagnetThreshold = 0.05f;

    /// <summary>
    /// Empty until OnStart has filled it; UpdateTabData takes the length as the sign that the tab
    /// is ready.
    /// </summary>
    private Vector3[] _defaultLayout = [];
    /// <summary>
    /// False during the touch that selects a control and true once a control is released, so
    /// selecting can't move anything by accident.
    /// </summary>
    private bool _canDrag;
    /// <summary>
    /// Scale to return to when the slider is released at a size that isn't allowed.
    /// </summary>
    private float _previousScale;
    private Vector2 _previousPosition;
    private TapButton? _currentControl;

    public PointerPhase Phases => PointerPhase.Down;

    /// <summary>
    /// Assigning null deselects: the old control gets its default colour back and the slider fades
    /// out.
    /// </summary>
    public TapButton? CurrentControl
    {
        get => _currentControl;
        set
        {
            if (value == _currentControl)
                return;
            Paint(_currentControl, _default);
            // The slider takes over the scale of the new control while OnScaleChanged isn't
            // subscribed, so a mere selection doesn't count as scaling. It also keeps the handler
            // from being added twice.
            _scaleSlider.Changed.Clear();
            _currentControl = value;
            _scaleSliderFade.SetActive(value.Exists());
            if (!value.Exists())
                return;
            Paint(value, _selected);
            _scaleSlider.Value = value.Object.LocalScale.X;
            _scaleSlider.Changed.Add(OnScaleChanged);
        }
    }

    private static void Paint(TapButton? control, Color background)
    {
        // Null is normal here, since nothing is selected at first or after a deselection.
        if (!control.Exists())
            return;
        control.background!.Color = background;
        control.body!.Color = Color.White;
    }

    protected override void OnStart()
    {
        base.OnStart();
        _defaultLayout = ReadDefaultLayout();
        _confirmButton.Clicked.Add(SaveLayout);
        _resetButton.Clicked.Add(() =>
        {
            CurrentControl = null;
            LoadLayout(_defaultLayout);
        });
        _scaleSlider.Released.Add(OnScaleReleased);
        foreach (TapButton control in _buttons)
            SetupButton(control);
        UpdateTabData();
    }

    /// <summary>Reads the layout from the prefab, because a battle may have changed the HUD itself.</summary>
    internal static Vector3[] ReadDefaultLayout()
    {
        ActionButtonsComponent? hud = Array
            .Find(UIScreensConfig.Instance.ScreenTemplates, screen => screen is HUDScreen)
            ?.Object.GetBelow<ActionButtonsComponent>(true);
        return
        [
            Read(hud?.SingleAbilityButton),
            Read(hud?.SecondAbilityButton),
            Read(hud?.ContextButton),
            Read(hud?.CrouchButton),
            Read(hud?.DashButton),
            Read(hud?.SwitchWeaponButton),
            Read(hud?.ReloadButton),
            Read(hud?.EmojiButton),
            Read(hud?.ExtraContextButton),
            Read(hud?.MovementJoystick),
        ];

        // A missing part gives a zero vector instead of being left out, so the later entries keep
        // their index.
        static Vector3 Read(Component? part) =>
            part.OrNull()?.Object.Get<UiRect>() is { } rect ? HUDScreen.GetPositionAndSize(rect) : default;
    }

    public override void UpdateTabData()
    {
        // The tab isn't initialized yet; this is called again later.
        if (_defaultLayout.Length == 0)
            return;
        // The places are about to be loaded again, which discards edits that weren't saved.
        CurrentControl = null;
        // With keys and a mouse there is no stick.
        _buttons[^1].Object.IsActive = Pointers.HasTouchScreen;
        // Without a HUD screen to measure, the preview assumes 1600 by 900.
        Vector2 screen = UIManager.Instance.Object.GetBelow<HUDScreen>(true) is { } hud
            ? hud.Object.Get<UiRect>()!.Rect.Size
            : new(1600, 900);
        Vector2 room = _layoutRoot.Rect.Size;
        _sandbox.Size = screen;
        // The smaller ratio makes the whole screen fit: 800 by 600 of room for 1600 by 900 gives
        // 0.5 and 0.67, so 0.5 is used.
        float scale = Math.Min(room.X / screen.X, room.Y / screen.Y);
        _sandbox.Object.LocalScale = new(scale, scale, 1);
        Layout stored = LocalSettings.Instance.UiLayoutData;
        LoadLayout(stored.isCustom ? ToList(stored) : _defaultLayout);
    }

    private static Vector3[] ToList(Layout layout) =>
        [
            layout.abilitiesButton,
            layout.secondAbilitiesButton,
            layout.contextButtonPosition,
            layout.crounchButtonPosition,
            layout.dashButtonPosition,
            layout.switchWeaponButtonPosition,
            layout.reloadButtonPosition,
            layout.emojiButtonPosition,
            layout.extraContextButtonPosition,
            layout.joystickPosition,
        ];

    /// <summary>
    /// Z holds the size. An entry whose size isn't positive is replaced by the default with the
    /// same index, so a control without a stored place still appears. The array needs an entry for
    /// each button.
    /// </summary>
    public void LoadLayout(Vector3[] places)
    {
        for (int i = 0; i < _buttons.Length; i++)
            HUDScreen.SetPositionAndSize(
                _buttons[i].RectTransform,
                places[i].Z > 0 ? places[i] : _defaultLayout[i]
            );
    }

    /// <summary>Applies to the next battle.</summary>
    public void SaveLayout()
    {
        // Taken in the order of the buttons. ToLayout reads the indexes 0 to 9, so fewer than ten
        // buttons would make it throw.
        Vector3[] places =
        [
            .. _buttons.Select(control => HUDScreen.GetPositionAndSize(control.RectTransform)),
        ];
        LocalSettings.Instance.UiLayoutData = ToLayout(places) with { isCustom = true };
        CurrentControl = null;
    }

    /// <param name="places">Position and size of the controls, in the order of the buttons of this tab.</param>
    internal static Layout ToLayout(Vector3[] places) =>
        new()
        {
            abilitiesButton = places[0],
            secondAbilitiesButton = places[1],
            contextButtonPosition = places[2],
            crounchButtonPosition = places[3],
            dashButtonPosition = places[4],
            switchWeaponButtonPosition = places[5],
            reloadButtonPosition = places[6],
            emojiButtonPosition = places[7],
            extraContextButtonPosition = places[8],
            joystickPosition = places[9],
        };

    /// <summary>The first touch selects a control; further touches can drag it.</summary>
    private void SetupButton(TapButton control)
    {
        UiRect rect = control.RectTransform;
        control.OnPointerDown += _ =>
        {
            // A touch on another control only selects it; dragging becomes possible after the
            // release.
            if (control != _currentControl)
                _canDrag = false;
            CurrentControl = control;
            _previousScale = control.Object.LocalScale.X;
            control.Object.Index = int.MaxValue;
        };
        control.OnPointerUp += _ => _canDrag = true;
        // Kept so that a drag ending in a forbidden place can be undone.
        control.OnBeginDrag += _ => _previousPosition = rect.AnchoredPosition;
        control.OnDrag += e =>
        {
            if (!_canDrag)
                return;
            // The pointer moves in screen units, while the control lives inside two scaled
            // parents. With a canvas scale of 2 and a sandbox scale of 0.5, a movement of 10 stays
            // 10; without the division the control would drift away from the finger.
            rect.AnchoredPosition +=
                e.Delta / (UIManager.Instance.CanvasScaler.Scale * _sandbox.Object.LocalScale.X);
            control.body!.Color = ValidatePosition(control) ? _dragged : _restricted;
        };
        control.OnEndDrag += _ =>
        {
            // Checked again only at the end, so a control can be dragged across others to a free
            // place.
            if (!ValidatePosition(control))
                rect.AnchoredPosition = _previousPosition;
            control.body!.Color = Color.White;
        };
    }

    /// <summary>
    /// Applies the scale even where it isn't allowed and only colours the control; OnScaleReleased
    /// decides whether it stays.
    /// </summary>
    public void OnScaleChanged(float scale)
    {
        if (!_currentControl.Exists())
            return;
        _currentControl.Object.LocalScale = new(scale, scale, 1);
        _currentControl.body!.Color = ValidatePosition(_currentControl) ? Color.White : _restricted;
    }

    private void OnScaleReleased(float scale)
    {
        if (!_currentControl.Exists())
            return;
        if (!ValidatePosition(_currentControl))
        {
            // Only the slider is set back here. Scaling the control itself is left to
            // OnScaleChanged, which listens to the slider.
            _scaleSlider.Value = _previousScale;
            return;
        }
        // With a threshold of 0.05 and a maximum of 1.5, a scale of 1.46 becomes 1.5 and 0.97
        // becomes 1, while 1.2 stays.
        _scaleSlider.Value = Snap(scale, _scaleSlider.Min, _scaleSlider.Max, _sliderMagnetThreshold);
        _previousScale = _scaleSlider.Value;
    }

    /// <summary>Snaps to the minimum, the maximum and the default scale.</summary>
    internal static float Snap(float scale, float least, float most, float reach) =>
        scale >= most - reach ? most
        : Math.Abs(scale - 1) <= reach ? 1
        : scale <= least + reach ? least
        : scale;

    /// <summary>Whether the control is inside the screen and far enough from the others.</summary>
    public bool ValidatePosition(TapButton control)
    {
        (Vector2 center, float radius) = GetCircle(control);
        // The center must be farther from each edge than the radius. In a width of 1600 a radius
        // of 100 allows X between 100 and 1500, both excluded.
        Vector2 room = _sandbox.Rect.Size;
        if (
            center.X <= radius
            || center.X >= room.X - radius
            || center.Y <= radius
            || center.Y >= room.Y - radius
        )
            return false;
        foreach (TapButton other in _buttons)
        {
            // Hidden controls take no room, such as the joystick on a device without a touch
            // screen.
            if (other == control || !other.Object.IsActive)
                continue;
            (Vector2 otherCenter, float otherRadius) = GetCircle(other);
            // Roundness adds a margin because the controls may reach beyond their incircles: two
            // radii of 50 need a distance of about 120.7 instead of 100.
            if (Vector2.Distance(center, otherCenter) < (radius + otherRadius) * Roundness)
                return false;
        }
        return true;
    }

    /// <summary>The circle around the control as rendered: it is scaled around its pivot.</summary>
    private static (Vector2 Center, float Radius) GetCircle(TapButton control)
    {
        UiRect rect = control.RectTransform;
        Rect place = Utils.SceneObjectUtils.GetRectInParentSpace(rect);
        float scale = control.Object.LocalScale.X;
        Vector2 size = place.Size;
        // The pivot stays in place when the control is scaled, so the center moves away from it.
        // With a minimum of 200, a size of 100, a pivot of 0 and a scale of 2, the center is at
        // 300 and the radius is 100. The radius comes from the width alone.
        Vector2 pivot = place.Min + rect.Pivot * size;
        return (pivot + (new Vector2(0.5f) - rect.Pivot) * size * scale, size.X * scale / 2);
    }

    /// <summary>
    /// A press that reaches the tab itself ends the selection.
    /// </summary>
    public void Pointer(PointerEvent e, PointerPhase phase) => CurrentControl = null;
}
