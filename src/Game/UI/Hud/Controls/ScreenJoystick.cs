namespace Game.UI.GameScreenComponents;

/// <summary>An on-screen joystick: a ring with a knob, moved by mouse or touch.</summary>
public sealed class ScreenJoystick : GameScreenComponent
{
    [Flags]
    public enum ConditionType
    {
        Always = 0,
        OnFoot = 1,
        InVehicle = 2,
    }

    [Flags]
    public enum InputProvider
    {
        Speed = 1,
        Steer = 2,

        /// <summary>Read by the code that turns the hero; the knob doesn't move.</summary>
        Direction = 4,
    }

    private const int Nobody = -1;
    private const float Smallest = 0.01f;

    [Authored]
    private bool _notInTutorial;

    [Authored]
    private ConditionType _conditions;

    /// <summary>Control modes of vehicles that this joystick supports.</summary>
    [Authored]
    private LocalSettings.VehicleMode[] _controlModes = [];

    [Authored]
    private InputProvider _providesInput;

    /// <summary>In vehicles, only visible to the driver.</summary>
    [Authored]
    private bool _inDriverSeat = true;

    /// <summary>Uses a fixed position regardless of the player's setting.</summary>
    [Authored]
    private bool _ignoreIsFixed;

    [Authored]
    private bool _isFixedOverride;

    [Authored]
    private bool _isCameraStick;

    /// <summary>Distance in canvas units from the centre to full deflection.</summary>
    [Authored]
    private float _radius = 100;

    /// <summary>Dead zone: smaller movements are ignored.</summary>
    [Authored]
    private float _deadRadius = 5;

    [Authored]
    private UI2.DraggableArea? _draggableArea;

    [Authored]
    private FadeGroup _fadeGroup = null!;

    /// <summary>Anchored at the lower left of the canvas, the origin of pointer positions.</summary>
    [Authored]
    private UiRect _base = null!;

    [Authored]
    private UiRect _stick = null!;

    private bool _enabled;
    private bool _isPressed;
    private bool _followsMouse;
    private Vector2 _initialPosition;
    private int _pointerId = Nobody;
    private bool _shouldBeVisible;
    private bool _isFixed;
    private float _distance;
    private float _direction;

    public bool IsCameraStick => _isCameraStick;
    public bool ConditionVehicle => (_conditions & ConditionType.InVehicle) != 0;
    public UiRect Base => _base;

    /// <summary>Pressed beyond the dead zone.</summary>
    public bool IsPressed => _followsMouse || _isPressed && Deflection > _deadRadius;
    public float DistanceNormalized => Math.Clamp(_distance / _radius, 0, 1);

    /// <summary>Drag distance in canvas units.</summary>
    public Vector2 Delta { get; private set; }

    // If the knob doesn't move, the drag distance counts.
    private float Deflection =>
        (_providesInput & (InputProvider.Speed | InputProvider.Steer)) != 0 ? _distance : Delta.Length();

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (value)
                SwitchOn();
            else
            {
                _pointerId = Nobody;
                _fadeGroup.SetActive(false);
                _distance = 0;
                Delta = default;
                _isPressed = _followsMouse = false;
            }
            _enabled = value;
        }
    }

    private void SwitchOn()
    {
        if (!_enabled)
            _draggableArea.OrNull()?.SetCurrentJoystick(this);
        _isFixed = _ignoreIsFixed ? _isFixedOverride : LocalSettings.Instance.FixedJoystick;
        if (_isPressed && Deflection > _deadRadius || !BattleManager.IsTutorial)
            return;
        bool isVisible = UIManager.Instance.ShouldBeVisible(HudElement.MovementJoystick);
        if (isVisible || _shouldBeVisible)
            _fadeGroup.SetActive(isVisible);
        _shouldBeVisible = isVisible;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _initialPosition = _base.AnchoredPosition;
    }

    /// <summary>Stores the ring's current position as the one to which the joystick returns when released.</summary>
    public void RestAtBase()
    {
        _initialPosition = _stick.AnchoredPosition = _base.AnchoredPosition;
        _stick.Object.LocalScale = _base.Object.LocalScale;
    }

    public void ResetPointerId() => _pointerId = Nobody;

    /// <summary>
    /// The captured mouse drags the joystick without any limit, unless a finger holds it. Call this each frame.
    /// </summary>
    /// <param name="way">Movement in canvas units; null when the mouse is released.</param>
    public void FollowMouse(Vector2? way)
    {
        _followsMouse = way != null && !_isPressed;
        // After a finger it goes on from there: a jump would turn the view.
        if (!_isPressed)
            Delta = way is { } by ? Delta + by : default;
    }

    /// <summary>Whether the joystick is currently needed.</summary>
    public bool CheckConditions()
    {
        Character? character = BattleManager.Instance.OrNull()?.LocalCharacter.OrNull();
        if (
            character == null
            || LocalSettings.Instance.IsSpectator
            || _notInTutorial && BattleManager.IsTutorial
        )
            return false;
        if (_conditions == ConditionType.Always)
            return true;
        if (character.IsDead || !character.IsInsideVehicle() || character.CurrentControllable is not { } seat)
            return (_conditions & ConditionType.OnFoot) != 0;
        return ConditionVehicle
            && _controlModes.Contains(seat.ControlMode)
            && (!_inDriverSeat || GameplayConfig.Instance.IsControllableDriverSeat(seat.Type));
    }

    public void OnPointerDown(PointerEvent data, bool force)
    {
        if (_pointerId != Nobody && !force)
            return;
        _pointerId = data.Id;
        if (!_isFixed)
            _base.AnchoredPosition = ScreenToCanvas(data.Position);
        _fadeGroup.SetActive(true);
        HandleDrag(data);
        _isPressed = true;
    }

    public void OnDrag(PointerEvent data)
    {
        if (data.Id == _pointerId)
            HandleDrag(data);
    }

    public void OnPointerUp(PointerEvent data, bool force)
    {
        if (data.Id == _pointerId || force)
            Release();
    }

    private void Release()
    {
        _pointerId = Nobody;
        if (!IsPressed)
            Delta = default;
        if (BattleManager.IsTutorial && _shouldBeVisible)
            _base.AnchoredPosition = _initialPosition;
        else if (!_isFixed)
            _fadeGroup.SetActive(false);
        _stick.AnchoredPosition = _base.AnchoredPosition;
        _isPressed = false;
    }

    public void HandleDrag(PointerEvent data)
    {
        Vector2 from = _base.AnchoredPosition;
        Delta = ScreenToCanvas(data.Position) - from;
        float reach = 2 * _radius;
        if (_isFixed && Delta.Length() > reach)
            Delta = Vector2.Normalize(Delta) * reach;
        bool isUpright = (_providesInput & InputProvider.Speed) != 0,
            isLevel = (_providesInput & InputProvider.Steer) != 0;
        // Without a moving knob, the base stays as well.
        if (!isUpright && !isLevel)
            return;
        _stick.AnchoredPosition = from + new Vector2(isLevel ? Delta.X : 0, isUpright ? Delta.Y : 0);
        Vector2 way = _stick.AnchoredPosition - from;
        _distance = way.Length();
        if (_distance <= Smallest)
            return;
        _direction = Trig.Atan2(way.Y, way.X) * (180 / MathF.PI);
        if (!_isFixed)
            _base.AnchoredPosition = _stick.AnchoredPosition - way / _distance * MathF.Min(reach, _distance);
    }

    public static Vector2 ScreenToCanvas(Vector2 point)
    {
        CustomCanvasScaler scaler = UIManager.Instance.CanvasScaler;
        Vector2 screen = App.ScreenSize;
        return point * (scaler.IsWideScreen ? scaler.Reference.Y / screen.Y : scaler.Reference.X / screen.X);
    }

    /// <summary>Adds the joystick's input to the record.</summary>
    public void GetPlayerInput(ref PlayerInput input)
    {
        if (!_enabled)
            return;
        bool isPressed = _isPressed && IsPressed;
        (float sin, float cos) = Trig.SinCos(_direction * (MathF.PI / 180));
        if ((_providesInput & InputProvider.Speed) != 0)
        {
            input.speed = isPressed ? sin : 0;
            if (isPressed)
                input.vAxisNormalized = DistanceNormalized;
        }
        if ((_providesInput & InputProvider.Steer) == 0)
            return;
        input.strafe = isPressed ? cos : 0;
        if (isPressed)
            input.hAxisNormalized = DistanceNormalized;
    }

    public override void OnScreenEnable(Character? target)
    {
        if (!LocalSettings.Instance.IsSpectator)
            _fadeGroup.SetActive(true, true);
    }

    /// <summary>Releases the joystick and ignores touches until the pointer id is reset.</summary>
    public override void OnScreenDisable()
    {
        Release();
        _fadeGroup.SetActive(false, true);
        _base.AnchoredPosition = _stick.AnchoredPosition = _initialPosition;
        _distance = 0;
        Delta = default;
        _followsMouse = false;
        _pointerId = 0;
    }
}
