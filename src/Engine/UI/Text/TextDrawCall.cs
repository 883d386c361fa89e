using SkiaSharp;

namespace Engine;

/// <summary>A part of a text that is drawn with one call: glyphs of one colour, or an icon.</summary>
internal readonly record struct TextDrawCall(
    SKTextBlob? Blob,
    SKPath? Icon,
    bool HasColor,
    uint Color,
    SKPoint At,
    float Size
)
{
    /// <summary>Invisible: it only takes up space.</summary>
    public bool IsClear => HasColor && (byte)Color == 0;
}
