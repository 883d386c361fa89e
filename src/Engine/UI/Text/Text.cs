using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Letters in a rectangle. Knows the tags <c>b</c>, <c>i</c>, <c>size</c> and <c>color</c>; others show as text.
/// Signs of the kit's icons show as icons.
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

    /// <summary>A look of the kit. Font, size and colour are its own until they are set here.</summary>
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

    /// <summary>With <see cref="FitsSize"/> the letters are as large as fits, between these two.</summary>
    [Authored]
    public int MinSize
    {
        get;
        set => Set(ref field, value);
    } = 8;

    /// <summary>0 for the usual size: the letters then only shrink.</summary>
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

    /// <summary>A single line that is still too long ends in "…".</summary>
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
    /// By itself a text takes pointers only for what waits for them on its own object: it would keep them from a
    /// button below it.
    /// </summary>
    [Authored]
    public override bool IsTarget
    {
        get => _isTarget ?? Rect.Parts.HasPointerTarget;
        set => _isTarget = value;
    }

    /// <summary>Width of the longest line when nothing wraps.</summary>
    public virtual float PreferredWidth
    {
        get
        {
            Shape();
            return _naturalWidth;
        }
    }

    /// <summary>Height at the width of the rectangle.</summary>
    public virtual float PreferredHeight => HeightAt(Rect.Rect.Width);

    /// <summary>Where lines and characters stand now.</summary>
    public TextLayout Layout
    {
        get
        {
            Arrange(Rect.Rect.Size);
            return _layout;
        }
    }

    /// <summary>How its letters are written, for others that lay out a text as it does.</summary>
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
    /// What is drawn: the text as it was given, in the order in which it is read, whatever the getter of
    /// <see cref="Value"/> makes of it.
    /// </summary>
    protected virtual string Shown => _value;

    /// <summary>Where the letters really stand.</summary>
    protected virtual Align ShownAlign => Align;

    public override void Changed()
    {
        _isShaped = _isArranged = false;
        base.Changed();
    }

    internal override float ContentWidth() => MathF.Ceiling(PreferredWidth);

    internal override float ContentHeight(float width) => MathF.Ceiling(HeightAt(width));

    internal override void Resized() => _isArranged = false;

    internal override void Paint(UiBrush brush)
    {
        if (_value.Length == 0)
            return;
        Arrange(brush.Size);
        var canvas = brush.Canvas;
        var shadow = _style?.Shadow ?? new(0, 0, 0, 0.33f);
        var outline = _style?.Outline ?? 0;
        if (shadow.A > 0)
        {
            var drop = (_style?.ShadowDrop ?? 1.5f) * _layout.Scale;
            var paint = brush.FillAsIs(shadow);
            foreach (var ink in _layout.Inks)
                Draw(canvas, ink, drop, paint);
        }
        if (outline > 0)
        {
            var paint = brush.LineAsIs(new(0, 0, 0, 0.75f), outline * 1.6f);
            foreach (var ink in _layout.Inks)
                Draw(canvas, ink, 0, paint);
        }
        foreach (var ink in _layout.Inks)
        {
            var paint = ink.HasColor ? brush.FillOver(ink.Color) : brush.Fill(Color.White);
            Draw(canvas, ink, 0, paint);
        }
    }

    private static void Draw(SKCanvas canvas, in TextInk ink, float drop, SKPaint paint)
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
        var limit = Wraps ? room.X : float.PositiveInfinity;
        if (FitsSize)
            Fit(room, limit);
        else
            _layout.Break(limit, 1);
        if (Cuts && _layout.Lines is [{ Width: var width }] && width > room.X + 1)
        {
            var scale = _layout.Scale;
            _layout.Shape(_layout.Shorten(room.X), Format);
            _layout.Break(float.PositiveInfinity, scale);
            // What was cut off is needed again when there is more room.
            _isShaped = false;
        }
        _layout.Arrange(room, ShownAlign);
    }

    // The largest whole size that fits, found by halves.
    private void Fit(Vector2 room, float limit)
    {
        var low = Math.Max(1, MinSize);
        var high = Math.Max(low, MaxSize > 0 ? MaxSize : Size);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            var size = _layout.Break(limit, (float)middle / Size);
            if (size.X <= room.X + 0.5f && size.Y <= room.Y + 0.5f)
                low = middle;
            else
                high = middle - 1;
        }
        _layout.Break(limit, (float)low / Size);
    }
}
