using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a text. Supports the tags <c>b</c>, <c>i</c>, <c>size</c> and <c>color</c>; other tags are displayed as
/// text. Characters that stand for icons of the UI kit are drawn as icons.
/// </summary>
public class Text : Graphic
{
    private readonly TextLayout _layout = new();
    private string _value = "";
    private TextStyle? _style;
    private Color? _color;
    private Font? _font;
    private int? _size;
    private bool? _isTarget;
    private bool _isShaped;
    private bool _isArranged;
    private float _naturalWidth;
    private float _measuredFor = float.NaN;
    private float _measuredHeight;
    private static ulong _arrangements;
    private ulong _arrangement;

    /// <summary>A text style of the UI kit. Its font, size and colour apply until they are set here.</summary>
    [Authored]
    public string Style
    {
        get;
        set
        {
            field = value ?? "";
            _style = field == "" ? null : UiKit.Text(field);
            Reshape();
        }
    } = "";

    [Authored]
    public override Color Color
    {
        get => _color ?? _style?.Color ?? Color.White;
        set => _color = value;
    }

    [Authored]
    public virtual string Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            _value = value ?? "";
            Reshape();
        }
    }

    [Authored]
    public Font Font
    {
        get => _font ?? _style?.Font ?? Font.SemiBold;
        set => Set(ref _font, value);
    }

    [Authored]
    public int Size
    {
        get => _size ?? _style?.Size ?? 18;
        set => Set(ref _size, value);
    }

    /// <summary>With <see cref="FitsSize"/>, the font size is the largest between these two that fits.</summary>
    [Authored]
    public int MinSize
    {
        get;
        set => Set(ref field, value);
    } = 8;

    /// <summary>0 for the normal font size: the text then only shrinks.</summary>
    [Authored]
    public int MaxSize
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public bool FitsSize
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public bool HasTags
    {
        get;
        set => Set(ref field, value);
    } = true;

    [Authored]
    public bool Wraps
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Truncates a single line that is too long with "…".</summary>
    [Authored]
    public bool Cuts
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public virtual Align Align
    {
        get;
        set
        {
            field = value;
            _isArranged = false;
        }
    }

    /// <summary>
    /// By default a text receives pointer events only if its own object handles them; otherwise it would block a
    /// button below it.
    /// </summary>
    [Authored]
    public override bool IsTarget
    {
        get => _isTarget ?? Rect.Parts.HasPointerTarget;
        set => _isTarget = value;
    }

    /// <summary>Width of the longest line without wrapping.</summary>
    public virtual float PreferredWidth
    {
        get
        {
            Shape();
            return _naturalWidth;
        }
    }

    /// <summary>Height when wrapped at the current width.</summary>
    public virtual float PreferredHeight => HeightAt(Rect.Rect.Width);

    /// <summary>The positions of lines and characters.</summary>
    public TextLayout Layout
    {
        get
        {
            Arrange(Rect.Rect.Size);
            return _layout;
        }
    }

    /// <summary>The format, for other components that measure text like this one.</summary>
    internal TextFormat Format =>
        new(
            Font.Weight,
            Math.Clamp(Size, 1, 500),
            _style?.IsSlanted ?? false,
            _style?.Spacing ?? 0,
            _style?.IsUpper ?? false,
            HasTags
        );

    /// <summary>
    /// The text that is drawn, in logical order, which can differ from the result of the getter of <see
    /// cref="Value"/>.
    /// </summary>
    protected virtual string Shown => _value;

    /// <summary>The alignment that is used for drawing.</summary>
    protected virtual Align ShownAlign =>
        Object.PoseSource is UiRect { IsFlipped: true } ? FlippedAlignment() : Align;

    /// <summary>The alignment in a flipped layout.</summary>
    public Align FlippedAlignment() => (Align)((int)Align / 3 * 3 + 2 - (int)Align % 3);

    public override void Changed()
    {
        _isShaped = _isArranged = false;
        base.Changed();
    }

    internal override float ContentWidth() => MathF.Ceiling(PreferredWidth);

    internal override float ContentHeight(float width) => MathF.Ceiling(HeightAt(width));

    internal override void Resized() => _isArranged = false;

    internal override ulong Look(Vector2 size)
    {
        Arrange(size);
        return _arrangement;
    }

    internal override SKRect Reach(Vector2 size)
    {
        SKRect all = new(0, 0, size.X, size.Y);
        foreach (TextDrawCall ink in _layout.Inks)
            all = SKRect.Union(
                all,
                ink.Blob?.Bounds ?? SKRect.Create(ink.At.X, ink.At.Y, ink.Size, ink.Size)
            );
        return all;
    }

    internal override void Paint(UiBrush brush)
    {
        if (_value.Length == 0)
            return;
        Arrange(brush.Size);
        SKCanvas canvas = brush.Canvas;
        Color shadow = _style?.Shadow ?? new(0, 0, 0, 0.33f);
        float outline = _style?.Outline ?? 0;
        if (shadow.A > 0)
        {
            float drop = (_style?.ShadowDrop ?? 1.5f) * _layout.Scale;
            SKPaint paint = brush.FillAsIs(shadow);
            foreach (TextDrawCall ink in _layout.Inks)
                if (!ink.IsClear)
                    Draw(canvas, ink, drop, paint);
        }
        if (outline > 0)
        {
            SKPaint paint = brush.LineAsIs(new(0, 0, 0, 0.75f), outline * 1.6f);
            foreach (TextDrawCall ink in _layout.Inks)
                if (!ink.IsClear)
                    Draw(canvas, ink, 0, paint);
        }
        foreach (TextDrawCall ink in _layout.Inks)
        {
            SKPaint paint = ink.HasColor ? brush.FillOver(ink.Color) : brush.Fill(Color.White);
            Draw(canvas, ink, 0, paint);
        }
    }

    private static void Draw(SKCanvas canvas, in TextDrawCall ink, float drop, SKPaint paint)
    {
        if (ink.Blob != null)
        {
            canvas.DrawText(ink.Blob, drop, drop, paint);
            return;
        }
        const float grid = 24;
        canvas.Save();
        canvas.Translate(ink.At.X + drop, ink.At.Y + drop);
        canvas.Scale(ink.Size / grid);
        canvas.DrawPath(ink.Icon!, paint);
        canvas.Restore();
    }

    private void Reshape()
    {
        _isShaped = _isArranged = false;
        base.Changed();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Reshape();
    }

    private void Shape()
    {
        if (_isShaped)
            return;
        _isShaped = true;
        _isArranged = false;
        _measuredFor = float.NaN;
        _layout.Shape(Shown, Format);
        _naturalWidth = _layout.Break(float.PositiveInfinity, 1).X;
    }

    private float HeightAt(float width)
    {
        Shape();
        if (_measuredFor == width)
            return _measuredHeight;
        _isArranged = false;
        _measuredFor = width;
        return _measuredHeight = _layout.Break(Wraps ? width : float.PositiveInfinity, 1).Y;
    }

    private void Arrange(Vector2 room)
    {
        if (_isArranged)
            return;
        Shape();
        _isArranged = true;
        _arrangement = ++_arrangements;
        float limit = Wraps ? room.X : float.PositiveInfinity;
        if (FitsSize)
            Fit(room, limit);
        else
            _layout.Break(limit, 1);
        if (Cuts && _layout.Lines is [{ Width: var width }] && width > room.X + 1)
        {
            float scale = _layout.Scale;
            _layout.Shape(_layout.Shorten(room.X), Format);
            _layout.Break(float.PositiveInfinity, scale);
            // A truncated text needs the removed characters again when there is more space.
            _isShaped = false;
        }
        _layout.Arrange(room, ShownAlign);
    }

    // Binary search for the largest font size that fits.
    private void Fit(Vector2 room, float limit)
    {
        int low = Math.Max(1, MinSize);
        int high = Math.Max(low, MaxSize > 0 ? MaxSize : Size);
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            Vector2 size = _layout.Break(limit, (float)middle / Size);
            if (size.X <= room.X + 0.5f && size.Y <= room.Y + 0.5f)
                low = middle;
            else
                high = middle - 1;
        }
        _layout.Break(limit, (float)low / Size);
    }
}
