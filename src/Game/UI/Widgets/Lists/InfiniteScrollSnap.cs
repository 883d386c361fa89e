namespace Game.UI;

/// <summary>Lets a virtualized list snap to the item in the centre, or to a page if it was flicked.</summary>
public sealed class InfiniteScrollSnap : Component, IPointerTarget
{
    /// <summary>Snaps to the next page if the list was flicked fast enough.</summary>
    [Authored]
    private bool _useLastVelocity;

    /// <summary>Minimum speed of a flick; slower ones snap to the centred item.</summary>
    [Authored]
    private float _velocityThreshold = 10;

    /// <summary>The list snaps once it is slower than this.</summary>
    [Authored]
    private float _speedThreshold = 1;

    [Authored]
    private float _snapTime = 0.2f;

    [Authored]
    private Curve? _snapMovementCurve;

    private IReadOnlyList<InfiniteScrollItemView> _targets = [];
    private ScrollView? _scrollRect;
    private InfiniteScrollItemView? _snapTarget;
    private InfiniteScrollItemView? _closestTarget;
    private float _timer,
        _initialPosition,
        _targetPosition;
    private bool _isDragging;
    private bool _isSnaping = true;
    private bool _isTargetForcedSet;
    private Vector2 _lastVelocity;

    /// <summary>Another item is closest to the centre. Also raised during a drag.</summary>
    public event Action<InfiniteScrollItemView>? onSnapTargetChanged;

    /// <summary>Time at which the last drag started.</summary>
    public float DragTime { get; set; }

    public bool IsMoving => _isDragging || !_isSnaping || _timer < _snapTime;

    /// <summary>Setting it scrolls to that item.</summary>
    public InfiniteScrollItemView? SnapTarget
    {
        get => _snapTarget;
        set
        {
            if (_snapTarget == value)
                return;
            _snapTarget = value;
            _isSnaping = false;
            _isTargetForcedSet = true;
        }
    }

    public PointerPhase Phases => PointerPhase.BeginDrag | PointerPhase.EndDrag;

    protected override void OnWake() => _timer = _snapTime;

    public void SetTargets(IReadOnlyList<InfiniteScrollItemView> targets) => _targets = targets;

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        _isDragging = phase == PointerPhase.BeginDrag;
        if (_isDragging)
        {
            _isSnaping = _isTargetForcedSet = false;
            DragTime = (float)Clock.Now;
        }
        else
            _lastVelocity = View.Velocity;
    }

    private ScrollView View => _scrollRect ??= Object.Get<ScrollView>()!;
    private bool IsHorizontal => View.Horizontal;
    private float ViewLength => IsHorizontal ? View.Viewport.Rect.Width : View.Viewport.Rect.Height;

    // Increases while the list scrolls back to its start.
    private float Position
    {
        get => IsHorizontal ? View.Content.AnchoredPosition.X : -View.Content.AnchoredPosition.Y;
        set =>
            View.Content.AnchoredPosition = IsHorizontal
                ? View.Content.AnchoredPosition with
                {
                    X = value,
                }
                : View.Content.AnchoredPosition with
                {
                    Y = -value,
                };
    }

    /// <summary>Distance of an item from the centre of the viewport.</summary>
    private float Distance(InfiniteScrollItemView item)
    {
        Vector2 at = item.RectTransform.AnchoredPosition;
        return Position + (IsHorizontal ? at.X : -at.Y) - ViewLength / 2;
    }

    /// <summary>Called by the list each frame.</summary>
    public void UpdateSnap()
    {
        if (_targets.Count == 0)
            return;
        if (!_isTargetForcedSet)
        {
            _snapTarget = FindClosestToCenter();
            if (_snapTarget != null && _snapTarget != _closestTarget)
            {
                _closestTarget = _snapTarget;
                onSnapTargetChanged?.Invoke(_snapTarget);
            }
            Vector2 speed = Vector2.Abs(View.Velocity);
            if (_isDragging || !_useLastVelocity && Math.Max(speed.X, speed.Y) > _speedThreshold)
                return;
        }
        if (!_snapTarget.Exists())
            return;
        if (!_isSnaping)
        {
            View.Velocity = Vector2.Zero;
            _timer = 0;
            _initialPosition = Position;
            float speed = IsHorizontal ? _lastVelocity.X : -_lastVelocity.Y;
            _targetPosition =
                _useLastVelocity && MathF.Abs(speed) >= _velocityThreshold
                    ? GetTargetPositionByVelocity(_initialPosition, speed, ViewLength)
                    : _initialPosition - Distance(_snapTarget);
            _isSnaping = true;
            return;
        }
        if (_timer >= _snapTime)
            return;
        _timer = Math.Min(_timer + Clock.Delta, _snapTime);
        float part = _timer / _snapTime;
        part = Math.Clamp(_snapMovementCurve?.Evaluate(part) ?? part, 0, 1);
        float position = _initialPosition + (_targetPosition - _initialPosition) * part;
        if (_useLastVelocity)
        {
            float content = IsHorizontal ? View.Content.Rect.Width : View.Content.Rect.Height;
            position = Math.Clamp(position, Math.Min(0, ViewLength - content), 0);
        }
        Position = position;
    }

    private InfiniteScrollItemView? FindClosestToCenter()
    {
        InfiniteScrollItemView? closest = null;
        float least = float.MaxValue;
        foreach (InfiniteScrollItemView item in _targets)
        {
            float distance = MathF.Abs(Distance(item));
            if (item.CanvasEnabled && distance < least)
                (closest, least) = (item, distance);
        }
        return closest;
    }

    /// <summary>The next page boundary in the direction of the flick.</summary>
    internal static float GetTargetPositionByVelocity(float position, float velocity, float page)
    {
        if (page <= 0)
            return position;
        float rest = position % page;
        return position - (velocity > 0 ? rest : page - MathF.Abs(rest));
    }
}
