using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Caches paints, gradients and filters, and holds the tint of the graphic that is being painted.</summary>
internal sealed class UiBrush
{
    private const int MostKept = 2000;

    private readonly Dictionary<(int R, int G, int B, int Grey), SKColorFilter> _filters = [];
    private readonly Dictionary<(PanelStyle, int), SKShader> _faces = [];
    private readonly Dictionary<(int Strength, int Height), SKShader> _sheens = [];
    private readonly Dictionary<float, SKMaskFilter> _blurs = [];

    // One paint per mode, so that few properties change between draw calls.
    private readonly SKPaint _fill = new() { IsAntialias = true };
    private readonly SKPaint _tinted = new() { IsAntialias = true, IsDither = true };
    private readonly SKPaint _blurred = new() { IsAntialias = true };
    private readonly SKPaint _line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
    };
    private SKShader? _shader;
    private SKColorFilter? _filter;
    private float _blur;
    private float _width;

    private Color _tint;

    public SKCanvas Canvas { get; set; } = null!;
    public Vector2 Size { get; private set; }
    public Color Ink { get; private set; }
    public float Grey { get; private set; }

    public void Take(Graphic graphic, float alpha, Vector2 size)
    {
        Size = size;
        _tint = graphic.Tint;
        Color ink = graphic.Color * _tint;
        Ink = ink.WithAlpha(ink.A * alpha);
        Grey = Math.Clamp(graphic.Grey, 0, 1);
    }

    /// <summary>A solid colour, multiplied by the graphic's colour.</summary>
    public SKPaint Fill(Color color) => Prepare(_fill, Mix(color * Ink));

    public SKPaint Line(Color color, float width)
    {
        return Prepare(Wide(width), Mix(color * Ink));
    }

    /// <summary>A solid colour that takes only the opacity of the graphic's colour.</summary>
    public SKPaint FillAsIs(Color color) => Prepare(_fill, Mix(color.WithAlpha(color.A * Ink.A)));

    /// <summary>A colour that replaces the graphic's own, with its tint and opacity applied.</summary>
    public SKPaint FillOver(uint bits)
    {
        Color color = Color.FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return Prepare(_fill, Mix(color * _tint.WithAlpha(Ink.A)));
    }

    public SKPaint LineAsIs(Color color, float width)
    {
        return Prepare(Wide(width), Mix(color.WithAlpha(color.A * Ink.A)));
    }

    /// <summary>For images and gradients: applies the graphic's colour as a filter.</summary>
    public SKPaint Tinted(SKShader? shader) => Shade(shader, Filter());

    public SKPaint Blurred(Color color, float size)
    {
        if (_blur != size)
        {
            if (!_blurs.TryGetValue(size, out SKMaskFilter? blur))
                _blurs[size] = blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size / 2);
            _blurred.MaskFilter = blur;
            _blur = size;
        }
        return Prepare(_blurred, Mix(color.WithAlpha(color.A * Ink.A)));
    }

    /// <summary>The vertical gradient of a panel, cached by its height rounded to whole units.</summary>
    public SKShader Face(PanelStyle style, float height)
    {
        (PanelStyle style, int) key = (style, (int)MathF.Ceiling(height));
        if (_faces.TryGetValue(key, out SKShader? shader))
            return shader;
        if (_faces.Count >= MostKept)
            Drop(_faces);
        (SKColor top, SKColor bottom) = (ToSkia(style.Top), ToSkia(style.Bottom));
        bool isRim = style.IsSoft && style.Top.A == 0;
        shader = style.IsSoft
            ? SKShader.CreateRadialGradient(
                new(key.Item2 / 2f, key.Item2 / 2f),
                MathF.Max(0.5f, key.Item2 * (isRim ? 0.72f : 0.5f)),
                isRim ? [top, bottom.WithAlpha(0), bottom] : [top, bottom.WithAlpha(0)],
                isRim ? [0, 0.56f, 1] : null,
                SKShaderTileMode.Clamp
            )
            : SKShader.CreateLinearGradient(
                default,
                new(0, MathF.Max(1, key.Item2)),
                [top, bottom],
                SKShaderTileMode.Clamp
            );
        return _faces[key] = shader;
    }

    /// <summary>A white highlight that fades out downwards.</summary>
    public SKPaint Sheen(float strength, float height)
    {
        (int, int) key = ((int)(strength * 100), (int)height);
        if (!_sheens.TryGetValue(key, out SKShader? shader))
        {
            if (_sheens.Count >= MostKept)
                Drop(_sheens);
            _sheens[key] = shader = SKShader.CreateLinearGradient(
                default,
                new(0, MathF.Max(1, height)),
                [SKColors.White.WithAlpha(Byte(strength)), SKColors.White.WithAlpha(0)],
                SKShaderTileMode.Clamp
            );
        }
        return Shade(shader, null);
    }

    public static SKColor ToSkia(Color c)
    {
        uint bits = c.ToBits();
        return new((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }

    private SKColor Mix(Color c)
    {
        if (Grey > 0)
        {
            float light = 0.299f * c.R + 0.587f * c.G + 0.114f * c.B;
            c = Color.Lerp(c, new(light, light, light, c.A), Grey);
        }
        return ToSkia(c);
    }

    private static SKPaint Prepare(SKPaint paint, SKColor color)
    {
        paint.Color = color;
        return paint;
    }

    private SKPaint Shade(SKShader? shader, SKColorFilter? filter)
    {
        if (_shader != shader)
            _tinted.Shader = _shader = shader;
        if (_filter != filter)
            _tinted.ColorFilter = _filter = filter;
        return Prepare(_tinted, SKColors.White.WithAlpha(Byte(Ink.A)));
    }

    private SKPaint Wide(float width)
    {
        if (_width != width)
            _line.StrokeWidth = _width = width;
        return _line;
    }

    private SKColorFilter? Filter()
    {
        (int, int, int, int) key = (Step(Ink.R), Step(Ink.G), Step(Ink.B), Step(Grey));
        if (key == (255, 255, 255, 0))
            return null;
        if (_filters.TryGetValue(key, out SKColorFilter? filter))
            return filter;
        if (_filters.Count >= MostKept)
            Drop(_filters);
        float g = Grey;
        (float lr, float lg, float lb) = (0.299f * g, 0.587f * g, 0.114f * g);
        float keep = 1 - g;
        return _filters[key] = SKColorFilter.CreateColorMatrix([
            (lr + keep) * Ink.R,
            lg * Ink.R,
            lb * Ink.R,
            0,
            0,
            lr * Ink.G,
            (lg + keep) * Ink.G,
            lb * Ink.G,
            0,
            0,
            lr * Ink.B,
            lg * Ink.B,
            (lb + keep) * Ink.B,
            0,
            0,
            0,
            0,
            0,
            1,
            0,
        ]);
    }

    private static void Drop<TKey, TValue>(Dictionary<TKey, TValue> kept)
        where TKey : notnull
        where TValue : IDisposable
    {
        foreach (TValue value in kept.Values)
            value.Dispose();
        kept.Clear();
    }

    private static int Step(float v) => (int)(Math.Clamp(v, 0, 4) * 255 + 0.5f);

    private static byte Byte(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
}
