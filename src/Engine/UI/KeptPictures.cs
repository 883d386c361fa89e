using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Pictures of neighbouring graphics that have not changed for a while. Without a GPU, painting a button takes many
/// times as long as copying it.
/// </summary>
internal sealed class KeptPictures(GRContext context)
{
    /// <summary>Frames without a change until a graphic becomes part of a picture.</summary>
    private const int FramesUntilCalm = 15;
    private const int FramesUntilDropped = 60;

    /// <summary>Fewer graphics are painted as quickly as a picture.</summary>
    private const int Fewest = 2;

    /// <summary>In pixels, for shadows and smoothed edges.</summary>
    private const float Margin = 4;

    private readonly Dictionary<ulong, Kept> _pictures = [];
    private readonly List<ulong> _unused = [];
    private int _frame;

    // The graphics that are being collected for the next picture.
    private readonly List<DrawItem> _items = [];
    private SKRect _area;
    private ulong _look;

    /// <summary>
    /// Takes a graphic into the current picture, or refuses it. One outside the window is taken, but never painted: a long
    /// list has hundreds of them.
    /// </summary>
    /// <param name="clips">Fingerprint of the masks around it.</param>
    public bool TryAdd(in DrawItem item, ulong clips, SKRect window)
    {
        Graphic graphic = item.Graphic;
        ulong content = graphic.Look(item.Size);
        if (content == 0)
            return false;
        SKRect area = Bounds(item);
        if (!area.IntersectsWith(window))
            return true;
        ulong look = Mix(Mix(content, clips), Bits(item.Alpha));
        look = Mix(Mix(look, Bits(item.Place.M11)), Bits(item.Place.M12));
        look = Mix(Mix(look, Bits(item.Place.M21)), Bits(item.Place.M22));
        look = Mix(Mix(look, Bits(item.Place.M31)), Bits(item.Place.M32));
        look = Mix(Mix(look, Bits(item.Size.X)), Bits(item.Size.Y));
        look = Mix(Mix(look, graphic.Color.ToBits()), graphic.Tint.ToBits());
        look = Mix(look, Bits(graphic.Grey));
        if (graphic.LastLook != look)
        {
            graphic.LastLook = look;
            graphic.CalmSince = _frame;
        }
        if (_frame - graphic.CalmSince < FramesUntilCalm)
            return false;
        if (_items.Count > 0 && !_area.IntersectsWith(area))
            return false;
        _area = _items.Count == 0 ? area : SKRect.Union(_area, area);
        _look = Mix(_look, look);
        _items.Add(item);
        return true;
    }

    /// <summary>Paints the collected graphics, from a picture if possible.</summary>
    /// <param name="paint">Paints graphics one by one.</param>
    public void Flush(SKCanvas canvas, Action<SKCanvas, List<DrawItem>> paint)
    {
        if (_items.Count < Fewest)
        {
            paint(canvas, _items);
        }
        else
        {
            if (!_pictures.TryGetValue(_look, out Kept? kept))
                _pictures[_look] = kept = Make(canvas, paint);
            kept.LastUse = _frame;
            canvas.ResetMatrix();
            canvas.DrawImage(kept.Image, kept.At, SKSamplingOptions.Default);
        }
        _items.Clear();
        _look = 0;
    }

    /// <summary>Called after each frame: frees pictures that are no longer shown.</summary>
    public void Sweep()
    {
        _frame++;
        foreach ((ulong look, Kept kept) in _pictures)
        {
            if (_frame - kept.LastUse > FramesUntilDropped)
                _unused.Add(look);
        }
        foreach (ulong look in _unused)
        {
            _pictures.Remove(look, out Kept? kept);
            kept!.Image.Dispose();
        }
        _unused.Clear();
    }

    public void Clear()
    {
        foreach (Kept kept in _pictures.Values)
            kept.Image.Dispose();
        _pictures.Clear();
    }

    public static ulong Mix(ulong to, ulong value)
    {
        to = (to ^ value) * 0x9E3779B97F4A7C15;
        return to ^ to >> 29;
    }

    public static ulong Mix(ulong to, object? reference) =>
        Mix(to, reference == null ? 0 : (ulong)RuntimeHelpers.GetHashCode(reference));

    public static ulong Bits(float value) => BitConverter.SingleToUInt32Bits(value);

    private Kept Make(SKCanvas canvas, Action<SKCanvas, List<DrawItem>> paint)
    {
        SKRectI window = canvas.DeviceClipBounds;
        SKRectI area = SKRectI.Intersect(SKRectI.Ceiling(_area, true), window);
        using SKSurface surface = SKSurface.Create(
            context,
            true,
            new SKImageInfo(
                Math.Max(area.Width, 1),
                Math.Max(area.Height, 1),
                SKColorType.Rgba8888,
                SKAlphaType.Premul
            )
        );
        surface.Canvas.Clear();
        surface.Canvas.Translate(-area.Left, -area.Top);
        paint(surface.Canvas, _items);
        return new(surface.Snapshot(), new(area.Left, area.Top));
    }

    /// <summary>The part of the window that a graphic may cover.</summary>
    private static SKRect Bounds(in DrawItem item)
    {
        SKRect own = item.Graphic.Reach(item.Size);
        (Vector2 low, Vector2 high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner < 4; corner++)
        {
            Vector2 p = Vector2.Transform(
                new((corner & 1) == 0 ? own.Left : own.Right, corner < 2 ? own.Top : own.Bottom),
                item.Place
            );
            (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        }
        return new(low.X - Margin, low.Y - Margin, high.X + Margin, high.Y + Margin);
    }

    private sealed class Kept(SKImage image, SKPoint at)
    {
        public readonly SKImage Image = image;
        public readonly SKPoint At = at;
        public int LastUse;
    }
}
