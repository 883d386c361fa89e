using System.Numerics;

namespace Engine;

/// <summary>
/// Shows part of larger content, which is scrolled by dragging, by the mouse wheel or by a scroll bar.
/// </summary>
public class ScrollView : Component, IPointerTarget
{
    private const float WheelStep = 90;

    private Vector2 _dragFrom;
    private Vector2 _contentFrom;
    private Vector2 _lastPosition;
    private Vector2 _wheel;
    private bool _isDragged;
    private bool _isBarWritten;

    [Authored]
    public UiRect Content { get; set; } = null!;

    /// <summary>The rectangle in which the content is visible; by default the view's own.</summary>
    [Authored]
    public UiRect Viewport
    {
        get => field.Exists() ? field : field = UiRect.Of(Object);
        set;
    } = null!;

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    /// <summary>The content keeps moving after a drag.</summary>
    [Authored]
    public bool Inertia { get; set; } = true;

    /// <summary>The fraction of the velocity that remains after a second.</summary>
    [Authored]
    public float Slide { get; set; } = 0.135f;

    [Authored]
    public ScrollEdge Edge { get; set; }

    /// <summary>Centres content that is smaller than the viewport, instead of aligning it left or top.</summary>
    [Authored]
    public bool Centers { get; set; }

    /// <summary>Canvas units per second.</summary>
    public Vector2 Velocity { get; set; }

    [Authored]
    public ScrollBar? Bar
    {
        get;
        set
        {
            field.OrNull()?.Changed.Remove(OnBar);
            field = value;
            value.OrNull()?.Changed.Add(OnBar);
        }
    }

    /// <summary>Raised on every change of the position, including those made by code.</summary>
    [Authored]
    public Signal<Vector2> Moved { get; } = new();

    /// <summary>0, 0 shows the lower left corner of the content, 1, 1 the upper right one.</summary>
    public Vector2 Normalized
    {
        get
        {
            (Vector2 low, Vector2 high) = Range();
            return new(Part(low.X, high.X), Part(low.Y, high.Y));
        }
        set
        {
            (Vector2 low, Vector2 high) = Range();
            Vector2 way = new(To(low.X, high.X, value.X), To(low.Y, high.Y, value.Y));
            Content.AnchoredPosition += way;
            Velocity = _wheel = Vector2.Zero;
            RaiseMoved();
        }
    }

    public virtual PointerPhase Phases =>
        PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag | PointerPhase.Scroll;

    public virtual void Pointer(PointerEvent e, PointerPhase phase)
    {
        if (!Content.Exists())
            return;
        if (phase == PointerPhase.Scroll)
        {
            // The vertical wheel also scrolls a view that is only horizontal.
            Vector2 turn = Vertical ? new Vector2(-e.Wheel.X, -e.Wheel.Y) : new(e.Wheel.Y - e.Wheel.X, 0);
            _wheel += Free(turn) * WheelStep;
            Velocity = Vector2.Zero;
            return;
        }
        if (e.Button != 0)
            return;
        switch (phase)
        {
            case PointerPhase.BeginDrag:
                _isDragged = true;
                _dragFrom = Viewport.FromScreen(e.Position);
                _contentFrom = Content.AnchoredPosition;
                _wheel = Vector2.Zero;
                break;
            case PointerPhase.Drag when _isDragged:
                Vector2 way = Free(Viewport.FromScreen(e.Position) - _dragFrom);
                Content.AnchoredPosition = _contentFrom + way;
                if (Edge == ScrollEdge.None)
                    break;
                Vector2 beyond = Beyond();
                Rect size = Viewport.Rect;
                Content.AnchoredPosition -=
                    Edge == ScrollEdge.Hard
                        ? beyond
                        : beyond - new Vector2(Stretch(beyond.X, size.Width), Stretch(beyond.Y, size.Height));
                break;
            case PointerPhase.EndDrag:
                _isDragged = false;
                break;
        }
    }

    protected override void OnEnabled()
    {
        if (Content.Exists())
            _lastPosition = Content.AnchoredPosition;
    }

    protected override void OnDisabled()
    {
        _isDragged = false;
        Velocity = _wheel = Vector2.Zero;
    }

    protected override void OnLateFrame()
    {
        if (!Content.Exists())
            return;
        float seconds = Clock.RealDelta;
        if (seconds > 0)
        {
            if (_isDragged)
                Velocity = Inertia
                    ? Vector2.Lerp(
                        Velocity,
                        (Content.AnchoredPosition - _lastPosition) / seconds,
                        MathF.Min(1, seconds * 12)
                    )
                    : Vector2.Zero;
            else
                Glide(seconds);
        }
        if (Content.AnchoredPosition != _lastPosition)
            RaiseMoved();
        else
            SizeBar();
    }

    private void Glide(float seconds)
    {
        Vector2 beyond = Edge == ScrollEdge.None ? Vector2.Zero : Beyond();
        if (beyond == Vector2.Zero && Velocity == Vector2.Zero && _wheel == Vector2.Zero)
            return;
        Vector2 turned = _wheel * (1 - MathF.Exp(-18 * seconds));
        _wheel = _wheel.LengthSquared() < 0.25f ? Vector2.Zero : _wheel - turned;
        Velocity = Inertia ? Velocity * MathF.Pow(Slide, seconds) : Vector2.Zero;
        if (Velocity.LengthSquared() < 1)
            Velocity = Vector2.Zero;
        Vector2 speed = Velocity;
        Vector2 way = speed * seconds + turned;
        if (beyond.X != 0)
            way.X = Back(beyond.X, ref speed.X, seconds);
        if (beyond.Y != 0)
            way.Y = Back(beyond.Y, ref speed.Y, seconds);
        Velocity = speed;
        Content.AnchoredPosition += way;
        if (Edge != ScrollEdge.Hard && (turned == Vector2.Zero || Edge == ScrollEdge.None))
            return;
        // The wheel doesn't scroll beyond the end.
        beyond = Beyond();
        if (beyond == Vector2.Zero)
            return;
        Content.AnchoredPosition -= beyond;
        Velocity = _wheel = Vector2.Zero;
    }

    /// <summary>The next movement towards the end; any remaining speed away from it decreases first.</summary>
    private static float Back(float beyond, ref float speed, float seconds)
    {
        float left = Ease.Damp(beyond, 0, ref speed, 0.1f, float.MaxValue, seconds);
        if (MathF.Abs(left) >= 0.5f)
            return left - beyond;
        speed = 0;
        return -beyond;
    }

    /// <summary>The resistance grows with the distance beyond the end.</summary>
    private static float Stretch(float beyond, float size) =>
        size <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size * MathF.Sign(beyond);

    private void RaiseMoved()
    {
        _lastPosition = Content.AnchoredPosition;
        SizeBar();
        Moved.Raise(Normalized);
    }

    private void SizeBar()
    {
        if (!Bar.Exists())
            return;
        _isBarWritten = true;
        (Rect view, Rect content) = (Viewport.Rect, Area());
        Bar.Size = Bar.IsVertical
            ? view.Height / MathF.Max(content.Height, 1)
            : view.Width / MathF.Max(content.Width, 1);
        Bar.Value = Bar.IsVertical ? Normalized.Y : Normalized.X;
        _isBarWritten = false;
        // The scroll bar is hidden if all content is visible.
        Bar.Object.IsActive = Bar.Size < 0.999f;
    }

    private void OnBar(float value)
    {
        if (!_isBarWritten && Content.Exists() && Bar.Exists())
            Normalized = Bar.IsVertical ? new(Normalized.X, value) : new(value, Normalized.Y);
    }

    private Vector2 Free(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>The content's rectangle in the viewport's space.</summary>
    private Rect Area()
    {
        Rect own = Content.Rect;
        (SceneObject from, SceneObject to) = (Content.Object, Viewport.Object);
        Vector3 a = to.ToLocal(from.ToWorld(new(own.X, own.Y, 0)));
        Vector3 b = to.ToLocal(from.ToWorld(new(own.X + own.Width, own.Y + own.Height, 0)));
        return new(a.X, a.Y, b.X - a.X, b.Y - a.Y);
    }

    /// <summary>The offsets of the content's lower left and upper right corners from those of the viewport.</summary>
    private (Vector2 Low, Vector2 High) Range()
    {
        (Rect view, Rect content) = (Viewport.Rect, Area());
        return (
            new(content.X - view.X, content.Y - view.Y),
            new(
                content.X + content.Width - view.X - view.Width,
                content.Y + content.Height - view.Y - view.Height
            )
        );
    }

    /// <summary>How far the content is scrolled beyond its ends.</summary>
    private Vector2 Beyond()
    {
        (Vector2 low, Vector2 high) = Range();
        return Free(new(Over(low.X, high.X, fromTop: false), Over(low.Y, high.Y, fromTop: true)));
    }

    private float Over(float low, float high, bool fromTop)
    {
        float over =
            high - low <= 0
                ? (
                    Centers ? (low + high) / 2
                    : fromTop ? high
                    : low
                )
            : low > 0 ? low
            : high < 0 ? high
            : 0;
        return MathF.Abs(over) < 0.01f ? 0 : over;
    }

    private static float Part(float low, float high) =>
        high - low > 0.01f ? Math.Clamp((0 - low) / (high - low), 0, 1)
        : low > 0 ? 0
        : 1;

    private static float To(float low, float high, float part) =>
        high - low > 0.01f ? -part * (high - low) - low : 0;
}
