/// <summary>Two arrow buttons that scroll a list by one item.</summary>
public sealed class ScrollButtons : Component
{
    public enum ScrollType
    {
        Horizontal,
        Vertical,
    }

    [Authored]
    private ScrollView _scrollRect = null!;

    [Authored]
    private Button _topLeftButton = null!;

    [Authored]
    private Button _bottomRightButton = null!;

    [Authored]
    private ScrollType _scrollType;

    [Authored]
    private float _smoothTime = 0.1f;

    [Authored]
    private float _stopThreshold = 0.001f;

    /// <summary>
    /// Ease.Damp reads and updates this by reference, so it has to survive from frame to frame.
    /// </summary>
    private float _velocity;

    /// <summary>Scroll position to animate to; negative if there is none.</summary>
    private float _target = -1;

    private bool IsVertical => _scrollType == ScrollType.Vertical;

    /// <summary>0 is the left or bottom end.</summary>
    private float Position
    {
        get => IsVertical ? _scrollRect.Normalized.Y : _scrollRect.Normalized.X;
        // Writes one axis and passes the other back unchanged.
        set =>
            _scrollRect.Normalized = IsVertical
                ? new(_scrollRect.Normalized.X, value)
                : new(value, _scrollRect.Normalized.Y);
    }

    protected override void OnWake()
    {
        // Vertical positions increase upward, horizontal ones to the right.
        _topLeftButton.Clicked.Add(() => Scroll(IsVertical ? 1 : -1));
        _bottomRightButton.Clicked.Add(() => Scroll(IsVertical ? -1 : 1));
    }

    /// <summary>
    /// One step is a share of the whole range: with 5 children, a direction of 1 moves the target
    /// from 0.5 to 0.7. It starts from the current position, so a second click during the animation
    /// doesn't add to the earlier target.
    /// </summary>
    public void Scroll(float direction)
    {
        // An empty list is skipped, because the step is divided by this count.
        int entries = _scrollRect.Content.Object.Children.Count;
        if (entries > 0)
            _target = Math.Clamp(Position + direction / entries, 0, 1);
    }

    protected override void OnFrame()
    {
        Vector2 content = _scrollRect.Content.Rect.Size,
            window = _scrollRect.Viewport.Rect.Size;
        // If the content fits into the window, both buttons are disabled.
        bool canScroll = IsVertical ? content.Y > window.Y : content.X > window.X;
        float position = Position;
        (bool back, bool on) = (canScroll && position > 0, canScroll && position < 1);
        // The top button leads towards 1 and the left one towards 0, so the two limits swap roles
        // with the axis.
        _topLeftButton.IsInteractable = IsVertical ? on : back;
        _bottomRightButton.IsInteractable = IsVertical ? back : on;
        // The player is scrolling.
        if ((IsVertical ? _scrollRect.Velocity.Y : _scrollRect.Velocity.X) != 0)
            _target = -1;
        if (_target < 0)
            return;
        Position = position = Math.Clamp(
            Ease.Damp(position, _target, ref _velocity, _smoothTime, float.PositiveInfinity, Clock.Delta),
            0,
            1
        );
        // Ends the animation without jumping to the target; the rest is smaller than the
        // threshold.
        if (Math.Abs(_target - position) < _stopThreshold)
            _target = -1;
    }
}
