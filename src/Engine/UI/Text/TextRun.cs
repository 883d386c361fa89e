namespace Engine;

/// <summary>Characters of one font, size, colour and direction.</summary>
internal struct TextRun
{
    public int Start;
    public int End;
    public Face Face;
    public float Size;
    public float Slant;
    public uint Color;
    public bool HasColor;
    public byte Level;
    public int FirstGlyph;
    public int GlyphCount;

    /// <summary>A single character that an icon of the kit stands for.</summary>
    public SkiaSharp.SKPath? Icon;
}
