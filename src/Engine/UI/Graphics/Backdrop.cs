/*
 * Repaints what is already on the canvas through an image filter that combines blur, greying and
 * darkening. Paint derives the wanted strengths, rebuilds the filter only if they differ from
 * those it was made for, and applies it as the backdrop of a layer. The component owns the filter
 * and disposes it on replacement and on destruction.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Blurs, desaturates and darkens everything painted before it, within its rectangle.</summary>
public sealed class Backdrop : Graphic
{
    private SKImageFilter? _filter;
    private (float Blur, float Desaturate, float Fade) _filterFor;

    /// <summary>Blur radius at full strength, in canvas units.</summary>
    [Authored]
    public float Radius { get; set; } = 10;

    // Strengths from 0 to 1.
    public float Blur { get; set; }
    public float Desaturate { get; set; }
    public float Fade { get; set; }

    internal override void Paint(UiBrush brush)
    {
        (float, float Desaturate, float Fade) wanted = (Blur * Radius, Desaturate, Fade);
        // With all three strengths at 0 there is nothing to change, so no layer is made.
        if (wanted == default)
            return;
        if (_filter == null || wanted != _filterFor)
        {
            _filter?.Dispose();
            _filter = MakeFilter(wanted);
            _filterFor = wanted;
        }
        SKRect area = new(0, 0, brush.Size.X, brush.Size.Y);
        brush.Canvas.Save();
        brush.Canvas.ClipRect(area);
        // The new layer starts with the filtered content below it. The first Restore draws it
        // back, the second removes the clip.
        brush.Canvas.SaveLayer(new SKCanvasSaveLayerRec { Bounds = area, Backdrop = _filter });
        brush.Canvas.Restore();
        brush.Canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        _filter?.Dispose();
        _filter = null;
    }

    private static SKImageFilter MakeFilter((float Blur, float Desaturate, float Fade) strength)
    {
        float[] luminance = [0.3f, 0.59f, 0.11f];
        // A 4 × 5 colour matrix: each row has the factors of red, green, blue and alpha, and a constant.
        float[] matrix = new float[20];
        // Row 3, column 3: alpha stays as it is.
        matrix[18] = 1;
        for (int to = 0; to < 3; to++)
        {
            for (int from = 0; from < 3; from++)
            {
                float own = from == to ? 1 - strength.Desaturate : 0;
                // Desaturate 1 and Fade 0.5 give each row 0.15, 0.295 and 0.055, a grey of half
                // the brightness.
                matrix[5 * to + from] = (own + strength.Desaturate * luminance[from]) * (1 - strength.Fade);
            }
        }
        using SKColorFilter colors = SKColorFilter.CreateColorMatrix(matrix);
        if (strength.Blur <= 0)
            return SKImageFilter.CreateColorFilter(colors);
        using SKImageFilter blur = SKImageFilter.CreateBlur(
            strength.Blur,
            strength.Blur,
            SKShaderTileMode.Clamp
        );
        // The blur is the input of the colour filter, so it runs first.
        return SKImageFilter.CreateColorFilter(colors, blur);
    }
}
