using SkiaSharp;

namespace Engine;

/// <summary>Paints the panels, bars and rings of the UI kit.</summary>
internal static class PanelPainter
{
    private const float NarrowestPiece = 3;

    private static readonly SKRoundRect Outer = new();
    private static readonly SKRoundRect Inner = new();

    public static void Paint(UiBrush brush, PanelStyle style, FillMode fill, float amount, int pieces)
    {
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        if (w <= 0 || h <= 0)
            return;
        amount = fill == FillMode.None || !(amount < 1) ? 1 : MathF.Max(0, amount);
        if (style.Ring > 0)
            Ring(brush, style, amount);
        else if (pieces > 1 && w / pieces >= NarrowestPiece)
            Row(brush, style, amount, pieces);
        else if (style.Well.A > 0)
            Bar(brush, style, fill, amount);
        else
            Panel(brush, style, fill, amount);
    }

    public static float Radius(PanelStyle style, float w, float h) =>
        MathF.Min(style.Radius, MathF.Min(w, h) / 2);

    private static void Panel(UiBrush brush, PanelStyle style, FillMode fill, float amount)
    {
        if (amount <= 0)
            return;
        SKCanvas canvas = brush.Canvas;
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        float r = Radius(style, w, h);
        if (fill != FillMode.None && amount < 1)
        {
            canvas.Save();
            if (fill == FillMode.Horizontal)
                canvas.ClipRect(new(-40, -40, w * amount, h + 40));
            else if (fill == FillMode.Vertical)
                canvas.ClipRect(new(-40, h * (1 - amount), w + 40, h + 40));
            else
                RadialFill.Clip(canvas, w, h, amount);
        }
        if (style.Shadow.A > 0)
        {
            SKPaint paint = brush.Blurred(style.Shadow, style.ShadowSize);
            canvas.DrawRoundRect(0, style.ShadowDrop, w, h, r, r, paint);
        }
        float face = h - style.Lip;
        if (style.Lip > 0)
        {
            Set(Outer, 0, 0, w, h, r);
            Set(Inner, 0, 0, w, face, r);
            canvas.DrawRoundRectDifference(Outer, Inner, brush.Fill(style.LipColor));
        }
        SKPaint tinted = brush.Tinted(brush.Face(style, style.IsSoft ? MathF.Min(w, h) : face));
        if (style.IsSoft)
        {
            float side = MathF.Min(w, h);
            canvas.Save();
            canvas.Scale(w / side, h / side);
            canvas.DrawRect(0, 0, side, side, tinted);
            canvas.Restore();
        }
        else if (r <= 0)
        {
            canvas.DrawRect(0, 0, w, face, tinted);
        }
        else
        {
            canvas.DrawRoundRect(0, 0, w, face, r, r, tinted);
        }
        if (style.Gloss > 0)
        {
            // A highlight from above, and a bright upper edge.
            float half = MathF.Min(face / 2, 40);
            float inner = MathF.Max(0, r - 2.5f);
            canvas.DrawRoundRect(2.5f, 2.5f, w - 5, half, inner, inner, brush.Sheen(style.Gloss, half));
        }
        if (style.Line.A > 0)
        {
            float half = style.LineWidth / 2;
            float inner = MathF.Max(0, r - half);
            canvas.DrawRoundRect(
                half,
                half,
                w - style.LineWidth,
                face - style.LineWidth,
                inner,
                inner,
                brush.Line(style.Line, style.LineWidth)
            );
        }
        if (fill != FillMode.None && amount < 1)
            canvas.Restore();
    }

    private static void Bar(UiBrush brush, PanelStyle style, FillMode fill, float amount)
    {
        SKCanvas canvas = brush.Canvas;
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        float r = Radius(style, w, h);
        canvas.DrawRoundRect(0, 0, w, h, r, r, brush.FillAsIs(style.Well));
        if (amount <= 0)
            return;
        float inset = style.WellInset;
        (float iw, float ih) = (w - 2 * inset, h - 2 * inset);
        float inner = MathF.Max(0, r - inset);
        SKPaint tinted = brush.Tinted(brush.Face(style, ih));
        canvas.Save();
        canvas.Translate(inset, inset);
        if (fill == FillMode.Vertical)
        {
            float height = ih * amount;
            canvas.ClipRect(new(0, ih - height, iw, ih));
            canvas.DrawRoundRect(0, 0, iw, ih, inner, inner, tinted);
        }
        else
        {
            float width = iw * amount;
            // A short bar keeps its round end and is clipped by the round start of the background.
            float hidden = MathF.Max(0, 2 * inner - width);
            if (hidden > 0)
            {
                Set(Outer, 0, 0, iw, ih, inner);
                canvas.ClipRoundRect(Outer, SKClipOperation.Intersect, true);
            }
            canvas.DrawRoundRect(-hidden, 0, width + hidden, ih, inner, inner, tinted);
        }
        canvas.Restore();
    }

    private static void Row(UiBrush brush, PanelStyle style, float amount, int pieces)
    {
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        float step = w / pieces;
        float width = step - MathF.Min(2.5f, step / 3);
        float radius = MathF.Min(MathF.Min(style.Radius, 2), width / 2);
        // Rounded up, so that the last round is still visible.
        int full = (int)MathF.Ceiling(amount * pieces - 0.01f);
        for (int i = 0; i < pieces; i++)
        {
            SKPaint paint = i < full ? brush.Fill(style.Top) : brush.FillAsIs(style.Well);
            brush.Canvas.DrawRoundRect(i * step, 0, width, h, radius, radius, paint);
        }
    }

    private static void Ring(UiBrush brush, PanelStyle style, float amount)
    {
        float side = MathF.Min(brush.Size.X, brush.Size.Y) - style.Ring;
        (float x, float y) = ((brush.Size.X - side) / 2, (brush.Size.Y - side) / 2);
        SKRect around = new(x, y, x + side, y + side);
        if (style.Well.A > 0)
            brush.Canvas.DrawOval(around, brush.LineAsIs(style.Well, style.Ring));
        if (amount > 0)
            brush.Canvas.DrawArc(around, -90, 360 * amount, false, brush.Line(style.Top, style.Ring));
    }

    private static void Set(SKRoundRect shape, float x, float y, float w, float h, float r) =>
        shape.SetRect(new(x, y, x + w, y + h), r, r);
}
