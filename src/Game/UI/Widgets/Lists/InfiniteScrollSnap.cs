namespace Game.UI;

/// <summary>Brings a recycling list to rest with an entry in the middle, or page by page the way it was thrown.</summary>
public sealed class InfiniteScrollSnap : Component, IPointerTarget
{
    /// <summary>Pages by the speed at which it was let go.</summary>
    [Authored]
    private bool _useLastVelocity;

    /// <summary>Slower throws only centre.</summary>
    [Authored]
    private float _velocityThreshold = 10;

    /// <summary>Faster lists glide on first.</summary>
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

    /// <summary>Another entry is in the middle, also while it is dragged.</summary>
    public event Action<InfiniteScrollItemView>? onSnapTargetChanged;

    /// <summary>When the last drag began.</summary>
    public float DragTime { get; set; }

    public bool IsMoving => _isDragging || !_isSnaping || _timer < _snapTime;

    /// <summary>Set, the list goes there.</summary>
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

    // Grows as the list is scrolled back to its start.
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

    /// <summary>How far an entry is from the middle of the view.</summary>
    private float Distance(InfiniteScrollItemView item)
    {
        Vector2 at = item.RectTransform.AnchoredPosition;
        return Position + (IsHorizontal ? at.X : -at.Y) - ViewLength / 2;
    }

    /// <summary>One step, by the list.</summary>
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

    /// <summary>The next edge of a page in the direction of the throw.</summary>
    internal static float GetTargetPositionByVelocity(float position, float velocity, float page)
    {
        if (page <= 0)
            return position;
        float rest = position % page;
        return position - (velocity > 0 ? rest : page - MathF.Abs(rest));
    }
}
