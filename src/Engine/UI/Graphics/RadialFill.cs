using SkiaSharp;

namespace Engine;

/// <summary>The part of a rectangle covered by a clockwise radial fill from the top.</summary>
internal static class RadialFill
{
    private static readonly SKPathBuilder Builder = new();

    /// <summary>Always the same, because Skia compiles a shader for each number of corners.</summary>
    private const int Parts = 4;

    public static void Clip(SKCanvas canvas, float w, float h, float amount)
    {
        float reach = w + h;
        Builder.Reset();
        Builder.MoveTo(w / 2, h / 2);
        for (int i = 0; i <= Parts; i++)
        {
            (float sin, float cos) = Trig.SinCos(amount * i / Parts * MathF.Tau);
            Builder.LineTo(w / 2 + sin * reach, h / 2 - cos * reach);
        }
        Builder.Close();
        using SKPath path = Builder.Snapshot();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
    }
}
