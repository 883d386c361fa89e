namespace Engine;

/// <summary>
/// Letters in a rectangle. Knows the tags <c>b</c>, <c>i</c>, <c>size</c> and <c>color</c>; others show as text.
/// </summary>
public class Text : Graphic
{
    /// <summary>A look of the kit that fills in font, size, colour and shadow; goes before them.</summary>
    [Authored]
    public string Style
    {
        get;
        set => field = value;
    } = "";

    [Authored]
    public virtual string Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            Changed();
        }
    } = "";

    [Authored]
    public Font Font { get; set; } = Font.SemiBold;

    [Authored]
    public int Size { get; set; } = 18;

    /// <summary>With <see cref="FitsSize"/> the letters are as large as fits, between these two.</summary>
    [Authored]
    public int MinSize { get; set; } = 8;

    [Authored]
    public int MaxSize { get; set; } = 40;

    [Authored]
    public bool FitsSize { get; set; }

    [Authored]
    public bool HasTags { get; set; } = true;

    [Authored]
    public bool Wraps { get; set; } = true;

    [Authored]
    public virtual Align Align { get; set; }

    /// <summary>Width of the longest line when nothing wraps.</summary>
    [Pending("measures the text")]
    public virtual float PreferredWidth => 0;

    /// <summary>Height at the width of the rectangle.</summary>
    [Pending("measures the text")]
    public virtual float PreferredHeight => 0;

    [Pending("lays the text out")]
    public TextLayout Layout { get; } = new();
}
