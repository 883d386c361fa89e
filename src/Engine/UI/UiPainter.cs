using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Paints the whole UI to a canvas of the window's size, or of a bitmap's.</summary>
public static class UiPainter
{
    private static readonly SKColor Ground = new(0x14, 0x1D, 0x2A);
    private static readonly DrawOrder Order = new();
    private static readonly UiBrush Brush = new();
    private static readonly SKRoundRect Edge = new();
    private static readonly List<int> Masks = [];
    private static readonly List<DrawItem> Single = [];

    /// <summary>How the framebuffer is cleared before the UI is painted.</summary>
    public static ClearMode Clear { get; set; } = ClearMode.Depth;

    /// <summary>The UI has an opaque background, so the scene doesn't have to be rendered.</summary>
    public static bool HidesWorld => Clear is ClearMode.Sky or ClearMode.Color;

    public static void Paint(SKCanvas c) => Paint(c, null);

    /// <param name="kept">Where to keep pictures of what doesn't change; null to paint everything anew.</param>
    internal static void Paint(SKCanvas c, KeptPictures? kept)
    {
        if (HidesWorld)
            c.Clear(Ground);
        Order.Gather();
        if (kept == null)
        {
            PaintItems(c, Order.Items);
        }
        else
        {
            (int clip, ulong look) = (-1, 0ul);
            SKRect window = c.DeviceClipBounds;
            foreach (DrawItem item in Order.Items)
            {
                if (item.Alpha <= 0 || item.Graphic.Color.A * item.Graphic.Tint.A <= 0)
                    continue;
                if (item.Clip != clip)
                    (clip, look) = (item.Clip, LookOfClip(item.Clip));
                if (kept.TryAdd(item, look, window))
                    continue;
                kept.Flush(c, PaintItems);
                if (kept.TryAdd(item, look, window))
                    continue;
                Single.Add(item);
                PaintItems(c, Single);
                Single.Clear();
            }
            kept.Flush(c, PaintItems);
            kept.Sweep();
        }
        c.ResetMatrix();
        Overlay.Paint(c);
    }

    private static void PaintItems(SKCanvas c, List<DrawItem> items)
    {
        SKMatrix window = c.TotalMatrix;
        bool isPlain = window.IsIdentity;
        Brush.Canvas = c;
        c.Save();
        int clip = -1;
        foreach (DrawItem item in items)
        {
            if (item.Alpha <= 0)
                continue;
            if (item.Clip != clip)
            {
                clip = item.Clip;
                c.Restore();
                c.Save();
                Clip(c, clip, window);
            }
            Brush.Take(item.Graphic, item.Alpha, item.Size);
            if (Brush.Ink.A <= 0)
                continue;
            SKMatrix place = ToSkia(item.Place);
            c.SetMatrix(isPlain ? place : window.PreConcat(place));
            item.Graphic.Paint(Brush);
        }
        c.Restore();
    }

    /// <summary>A fingerprint of a mask and those around it.</summary>
    private static ulong LookOfClip(int clip)
    {
        ulong look = 0;
        for (; clip >= 0; clip = Order.Clips[clip].Outer)
        {
            ClipItem mask = Order.Clips[clip];
            look = KeptPictures.Mix(look, (ulong)mask.Place.GetHashCode());
            look = KeptPictures.Mix(look, KeptPictures.Bits(mask.Size.X));
            look = KeptPictures.Mix(look, KeptPictures.Bits(mask.Size.Y));
            look = KeptPictures.Mix(look, KeptPictures.Bits(mask.Radius));
        }
        return look;
    }

    private static void Clip(SKCanvas c, int clip, in SKMatrix window)
    {
        for (; clip >= 0; clip = Order.Clips[clip].Outer)
            Masks.Add(clip);
        for (int i = Masks.Count - 1; i >= 0; i--)
        {
            ClipItem mask = Order.Clips[Masks[i]];
            c.SetMatrix(window.PreConcat(ToSkia(mask.Place)));
            SKRect area = new(0, 0, mask.Size.X, mask.Size.Y);
            if (mask.Radius > 0)
            {
                Edge.SetRect(area, mask.Radius, mask.Radius);
                c.ClipRoundRect(Edge, SKClipOperation.Intersect, true);
            }
            else
            {
                c.ClipRect(area, SKClipOperation.Intersect, true);
            }
        }
        Masks.Clear();
    }

    private static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
