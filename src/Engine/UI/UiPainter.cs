using SkiaSharp;

namespace Engine;

/// <summary>Paints the whole interface into a canvas of the window's size, or of a bitmap's.</summary>
public static class UiPainter
{
    [Pending("paints all canvases")]
    public static void Paint(SKCanvas c) { }
}
