namespace Game.UI;

/// <summary>An area that raises events for taps, and for pointer movement in each frame.</summary>
public sealed class TouchInputRegion : Component, IPointerTarget
{
    public enum Axis
    {
        X,
        Y,
        Both,
    }

    [Authored]
    private Axis _axis = Axis.Both;

    /// <summary>Maximum movement in pixels during a tap.</summary>
    [Authored]
    private float _onClickThreshold = 10;

    private UiRect? _rectTransform;
    private PointerEvent? _eventData;
    private bool _isPointerDown;

    /// <summary>The argument is the position in the area.</summary>
    public event Action<Vector2>? onClick;
    public event Action? onPointerUp;
    public event Action? onPointerDown;

    /// <summary>The argument is the movement in this frame.</summary>
    public event Action<Vector2>? onDrag;

    public UiRect RectTransform => _rectTransform ??= Object.Get<UiRect>()!;
    public PointerPhase Phases => PointerPhase.Down | PointerPhase.Up | PointerPhase.Click;

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        if (phase == PointerPhase.Click)
        {
            Click(e);
            return;
        }
        _eventData = e;
        _isPointerDown = phase == PointerPhase.Down;
        (_isPointerDown ? onPointerDown : onPointerUp)?.Invoke();
    }

    private void Click(PointerEvent e)
    {
        if (onClick == null || Vector2.Distance(e.PressPosition, e.Position) > _onClickThreshold)
            return;
        Vector2 pivot = RectTransform.Pivot;
        Vector3 at = Object.Position;
        onClick(
            Vector2.Abs(
                e.Position
                    - (Vector2.One - pivot) * App.ScreenSize
                    + RectTransform.Rect.Size * pivot
                    - new Vector2(at.X, at.Y)
            )
        );
    }

    protected override void OnFrame()
    {
        if (_isPointerDown && _eventData is { } pointer)
            onDrag?.Invoke(
                _axis switch
                {
                    Axis.X => new(pointer.Delta.X, 0),
                    Axis.Y => new(0, pointer.Delta.Y),
                    _ => pointer.Delta,
                }
            );
    }
}
