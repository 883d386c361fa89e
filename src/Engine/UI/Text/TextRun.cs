namespace Engine;

/// <summary>Consecutive characters with the same font, size, colour and direction.</summary>
internal struct TextRun
{
    public int Start;
    public int End;
    public FontFace Face;
    public float Size;
    public float Slant;
    public uint Color;
    public bool HasColor;
    public byte Level;
    public int FirstGlyph;
    public int GlyphCount;

    /// <summary>The path of an icon; the run is then a single character.</summary>
    public SkiaSharp.SKPath? Icon;
}
