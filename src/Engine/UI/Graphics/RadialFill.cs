using SkiaSharp;

namespace Engine;

/// <summary>The part of a rectangle covered by a clockwise radial fill from the top.</summary>
internal static class RadialFill
{
    private static readonly SKPathBuilder Builder = new();

    public static void Clip(SKCanvas canvas, float w, float h, float amount)
    {
        var reach = w + h;
        Builder.Reset();
        Builder.MoveTo(w / 2, h / 2);
        Builder.LineTo(w / 2, h / 2 - reach);
        for (var part = 0.125f; part < amount; part += 0.125f)
            Corner(part);
        Corner(amount);
        Builder.Close();
        using var path = Builder.Snapshot();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);

        void Corner(float part)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau);
            Builder.LineTo(w / 2 + sin * reach, h / 2 - cos * reach);
        }
    }
}
