using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle positioned by anchors relative to its parent. Without a size it fits its content. Reading a rectangle
/// or a position first updates outdated layouts.
/// </summary>
public sealed class UiRect : Component, IPoseSource
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchored;

    // The requested size; NaN where the content decides.
    private Vector2 _own = new(float.NaN);

    // The size assigned by the parent's layout; NaN where it has none.
    private Vector2 _given = new(float.NaN);
    private Vector4 _inset = new(float.NaN);

    private Vector2 _size;
    private Vector2 _origin;
    private UiRect? _above;
    private bool _isPlaced;
    private bool _isStale;
    private bool _pivotMoved;
    private UiParts? _parts;
    private bool _isFlipped;
    private bool _flipsChildren;

    /// <summary>
    /// Flips this rectangle and all below it: left becomes right. Only the place on the screen changes; anchors and
    /// positions keep their values.
    /// </summary>
    public bool FlipsSides
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    }

    /// <summary>What is below this rectangle stays as it is, even if the rectangle is flipped.</summary>
    [Authored]
    public bool NeverFlips { get; set; }

    /// <summary>
    /// Sets anchors and pivot by a preset; for content files. Must be set before the other properties.
    /// </summary>
    [Authored]
    public Anchor Anchor
    {
        get => Anchor.Custom;
        set
        {
            if (value == Anchor.Custom)
                return;
            (_anchorMin, _anchorMax, _pivot) = Anchors.Of(value);
            Inset();
            Touch();
        }
    }

    /// <summary>The lower left anchor, as fractions of the parent's rectangle.</summary>
    [Authored]
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    [Authored]
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>The origin of position, scale and rotation, as fractions of this rectangle.</summary>
    [Authored]
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            _pivotMoved |= value != _pivot;
            Set(ref _pivot, value);
        }
    }

    /// <summary>Requested width and height; NaN where the content or the anchors decide.</summary>
    [Authored]
    public Vector2 Size
    {
        get => _own;
        set
        {
            if (SameOrBothOpen(_own, value) && float.IsNaN(_given.X) && float.IsNaN(_given.Y))
                return;
            _own = value;
            _given = new(float.NaN);
            Resized();
        }
    }

    [Authored]
    public float Width
    {
        get => _own.X;
        set => Size = new(value, _own.Y);
    }

    [Authored]
    public float Height
    {
        get => _own.Y;
        set => Size = new(_own.X, value);
    }

    /// <summary>Position of the pivot relative to its reference point between the anchors.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get
        {
            UiLayout.Refresh();
            return _anchored;
        }
        set => Set(ref _anchored, value);
    }

    [Authored]
    public float X
    {
        get => AnchoredPosition.X;
        set => AnchoredPosition = new(value, _anchored.Y);
    }

    [Authored]
    public float Y
    {
        get => AnchoredPosition.Y;
        set => AnchoredPosition = new(_anchored.X, value);
    }

    /// <summary>Distance from the parent's left edge if the anchors stretch horizontally; for content files.</summary>
    [Authored]
    public float Left
    {
        get => float.NaN;
        set => SetInset(ref _inset.X, value);
    }

    [Authored]
    public float Right
    {
        get => float.NaN;
        set => SetInset(ref _inset.Y, value);
    }

    [Authored]
    public float Top
    {
        get => float.NaN;
        set => SetInset(ref _inset.Z, value);
    }

    [Authored]
    public float Bottom
    {
        get => float.NaN;
        set => SetInset(ref _inset.W, value);
    }

    /// <summary>Size minus the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            UiLayout.Refresh();
            return _size - AnchoredSpan;
        }
        set => Size = value;
    }

    /// <summary>Offset of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * _pivot;
        set
        {
            Vector2 way = value - OffsetMin;
            Vector2 size = SizeDelta - way;
            _anchored += way * (Vector2.One - _pivot);
            Size = size;
            Touch();
        }
    }

    /// <summary>Offset of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - _pivot);
        set
        {
            Vector2 way = value - OffsetMax;
            Vector2 size = SizeDelta + way;
            _anchored += way * _pivot;
            Size = size;
            Touch();
        }
    }

    /// <summary>The rectangle relative to its pivot, in canvas units.</summary>
    public Rect Rect
    {
        get
        {
            UiLayout.Refresh();
            return new(-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y);
        }
    }

    internal Vector2 Extent => _size;
    internal UiRect? Above => Object.Parent?.PoseSource as UiRect;
    internal UiParts Parts => _parts ??= new UiParts(Object);
    internal bool IsStale => _isStale;

    /// <summary>Its layout must arrange the children again.</summary>
    internal bool IsLoose;

    private Vector2 AnchoredSpan => (Above?._size ?? Vector2.Zero) * (_anchorMax - _anchorMin);

    internal static UiRect Of(SceneObject o) => o.PoseSource as UiRect ?? o.Get<UiRect>() ?? o.Add<UiRect>();

    /// <summary>Converts window pixels to this rectangle's local space.</summary>
    public Vector2 FromScreen(Vector2 p) => UiLayout.ToLocal(this, p);

    public bool Contains(Vector2 screen) => Rect.Contains(FromScreen(screen));

    /// <summary>Whether the bounding boxes of two rectangles overlap in the window.</summary>
    public bool Overlaps(UiRect other) => UiLayout.Bounds(this).Overlaps(UiLayout.Bounds(other));

    internal override void Joined()
    {
        // A rectangle created automatically is replaced by the authored one.
        UiRect? made = Object.PoseSource as UiRect;
        Object.PoseSource = this;
        if (made != null)
            Object.Drop(made);
        FillGap();
        Touch();
    }

    /// <summary>Objects without a rectangle between two that have one fill their parent.</summary>
    private void FillGap()
    {
        SceneObject? above = Object.Parent;
        while (above != null && above.PoseSource == null)
            above = above.Parent;
        if (above == null)
            return;
        for (SceneObject gap = Object.Parent!; gap != above; gap = gap.Parent!)
            gap.Add<UiRect>().Anchor = Anchor.Fill;
    }

    void IPoseSource.UpdatePose() => UiLayout.Refresh();

    void IPoseSource.Written()
    {
        UiLayout.Refresh();
        if (!_isPlaced)
            return;
        Vector3 p = Object.LocalPosition;
        _anchored = Flip(new(p.X, p.Y)) - _origin;
    }

    /// <summary>The object was moved in the tree, activated or deactivated, or its components changed.</summary>
    void IPoseSource.TreeChanged()
    {
        _parts = null;
        UiRect? above = Above;
        if (above != _above)
        {
            _above?.ContentChanged();
            _above = above;
            Touch();
            if (above?.Parts.Layout == null)
                _given = new(float.NaN);
        }
        above?.ContentChanged();
        ContentChanged();
    }

    /// <summary>The content may need another size or position.</summary>
    internal void ContentChanged()
    {
        for (UiRect? r = this; r != null; r = r.Above)
        {
            if (r.IsLoose && r._isStale)
                return;
            r.IsLoose = true;
            r.Touch();
            if (!r.FollowsContent)
                return;
        }
    }

    private bool FollowsContent
    {
        get
        {
            if (Parts.Fit != null)
                return true;
            bool isArranged = Above?.Parts.Layout != null;
            return float.IsNaN(_own.X) && (isArranged || _anchorMin.X == _anchorMax.X)
                || float.IsNaN(_own.Y) && (isArranged || _anchorMin.Y == _anchorMax.Y);
        }
    }

    /// <summary>Positions this rectangle and all descendants that depend on it. Its ancestors are up to date.</summary>
    internal void Place()
    {
        _isStale = false;
        UiParts parts = Parts;
        Vector2 old = _size;
        bool flippedChildren = _flipsChildren;
        if (parts.Canvas is { IsRoot: true } canvas)
        {
            Vector2 screen = App.ScreenSize;
            float scale = canvas.Scale;
            _size = screen / scale;
            (_isFlipped, _flipsChildren) = (false, FlipsSides && !NeverFlips);
            // The authored position is kept in case it is moved below another canvas.
            _origin = _pivot * screen - _anchored;
            if (Object.LocalScale != new Vector3(scale, scale, 1))
                Object.LocalScale = new(scale, scale, 1);
        }
        else
        {
            UiRect? above = _above = Above;
            Vector2 aboveSize = above?._size ?? Vector2.Zero;
            Vector2 span = aboveSize * (_anchorMax - _anchorMin);
            FitToContent? fit = parts.Fit;
            bool openX = float.IsNaN(_own.X) && _anchorMin.X == _anchorMax.X || fit is { Horizontal: true };
            bool openY = float.IsNaN(_own.Y) && _anchorMin.Y == _anchorMax.Y || fit is { Vertical: true };
            _size.X =
                !float.IsNaN(_given.X) ? _given.X
                : openX ? Measure.ContentWidth(this)
                : span.X + (float.IsNaN(_own.X) ? 0 : _own.X);
            _size.Y =
                !float.IsNaN(_given.Y) ? _given.Y
                : openY ? Measure.ContentHeight(this, _size.X)
                : span.Y + (float.IsNaN(_own.Y) ? 0 : _own.Y);
            _isFlipped = FlipsSides || above is { _flipsChildren: true };
            _flipsChildren = _isFlipped && !NeverFlips && !parts.NeverFlips;
            _origin = -(above?._pivot ?? Vector2.Zero) * aboveSize + aboveSize * _anchorMin + span * _pivot;
        }
        _isPlaced = true;
        Vector2 place = Flip(_origin + _anchored);
        Object.SetSettledPosition(new(place, Object.LocalPosition.Z));
        bool resized = old != _size || flippedChildren != _flipsChildren;
        if (resized)
            parts.TellResized();
        if (!resized && !IsLoose && !_pivotMoved)
            return;
        // Arranging overwrites anchors, and a clone outside the scene may not know yet which children to ignore.
        if (parts.Layout is { IsEnabled: true } layout && (resized || IsLoose) && Object.IsInScene)
            layout.Arrange(this);
        bool all = resized || _pivotMoved;
        IsLoose = _pivotMoved = false;
        foreach (SceneObject child in Object.Children)
        {
            if (child.PoseSource is UiRect rect && (all || rect._isStale || rect.IsLoose))
                rect.Place();
        }
    }

    /// <summary>Flips the position of the pivot within the parent, if this rectangle is flipped.</summary>
    private Vector2 Flip(Vector2 place)
    {
        if (!_isFlipped || _above == null)
            return place;
        float middle = (0.5f - _above._pivot.X) * _above._size.X;
        return place with { X = 2 * middle - place.X + (2 * _pivot.X - 1) * _size.X };
    }

    /// <summary>This rectangle or one above it flips its layout.</summary>
    internal bool IsFlipped => _isFlipped;

    /// <summary>Called by a layout: the upper left corner relative to the parent's, and the size.</summary>
    internal void Give(float left, float top, float width, float height)
    {
        Vector2 anchor = new(0, 1);
        Vector2 anchored = new(left + _pivot.X * width, -top - (1 - _pivot.Y) * height);
        if (
            _anchorMin == anchor
            && _anchorMax == anchor
            && _anchored == anchored
            && _given == new Vector2(width, height)
        )
            return;
        (_anchorMin, _anchorMax, _anchored, _given) = (anchor, anchor, anchored, new(width, height));
        _isStale = true;
    }

    /// <summary>Requested width, or NaN where the content decides.</summary>
    internal float WantedWidth => Parts.Fit is { Horizontal: true } ? float.NaN : _own.X;
    internal float WantedHeight => Parts.Fit is { Vertical: true } ? float.NaN : _own.Y;

    internal void Touch()
    {
        if (_isStale || Object == null)
            return;
        _isStale = true;
        UiLayout.Add(this);
    }

    private void Resized()
    {
        Touch();
        if (Object != null)
            Above?.ContentChanged();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Touch();
    }

    private void SetInset(ref float field, float value)
    {
        if (float.IsNaN(value))
            return;
        field = value;
        Inset();
        Touch();
    }

    private void Inset()
    {
        if (_anchorMin.X != _anchorMax.X)
        {
            (float left, float right) = (Or0(_inset.X), Or0(_inset.Y));
            _own.X = -left - right;
            _anchored.X = left * (1 - _pivot.X) - right * _pivot.X;
        }
        if (_anchorMin.Y != _anchorMax.Y)
        {
            (float top, float bottom) = (Or0(_inset.Z), Or0(_inset.W));
            _own.Y = -top - bottom;
            _anchored.Y = bottom * (1 - _pivot.Y) - top * _pivot.Y;
        }

        static float Or0(float v) => float.IsNaN(v) ? 0 : v;
    }

    private static bool SameOrBothOpen(Vector2 a, Vector2 b) =>
        (a.X == b.X || float.IsNaN(a.X) && float.IsNaN(b.X))
        && (a.Y == b.Y || float.IsNaN(a.Y) && float.IsNaN(b.Y));
}
