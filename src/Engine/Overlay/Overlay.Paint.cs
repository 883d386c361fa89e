using SkiaSharp;

namespace Engine;

public static partial class Overlay
{
    private static readonly SKPaint Ink = new() { IsAntialias = true };
    private static readonly SKFont Letters = new(FontFace.Of(500).Typeface) { Subpixel = true };

    /// <summary>Draws this frame's elements above everything else.</summary>
    internal static void Paint(SKCanvas c)
    {
        foreach (ref readonly Element e in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_now))
        {
            switch (e.Kind)
            {
                case Kind.Box:
                    Fill(c, e.Area, 5, new Color(0.05f, 0.06f, 0.08f, 0.55f) * e.Color);
                    Write(c, e, e.Text, Align.UpperCenter, 4);
                    break;
                case Kind.Label:
                    Write(c, e, e.Text, e.Align, 0);
                    break;
                case Kind.Button:
                    Color back =
                        e.IsDown ? new Color(0.12f, 0.14f, 0.18f, 0.95f)
                        : e.IsHot ? new Color(0.34f, 0.38f, 0.45f, 0.95f)
                        : new Color(0.23f, 0.26f, 0.31f, 0.9f);
                    Fill(c, e.Area, 4, back * e.Color);
                    Write(c, e, e.Text, Align.MiddleCenter, 0);
                    break;
                case Kind.Field:
                    // Lighter than the boxes behind it.
                    Fill(c, e.Area, 3, new Color(0.3f, 0.34f, 0.42f, e.Caret >= 0 ? 0.95f : 0.5f) * e.Color);
                    string text = e.Caret >= 0 ? e.Text.Insert(e.Caret, "|") : e.Text;
                    c.Save();
                    c.ClipRect(SKRect.Create(e.Area.X, e.Area.Y, e.Area.Width, e.Area.Height));
                    Write(c, e, text, Align.MiddleLeft, 5);
                    c.Restore();
                    break;
                case Kind.Slider:
                    Rect line = e.Area with { Y = e.Area.Y + e.Area.Height / 2 - 2, Height = 4 };
                    Fill(c, line, 2, new Color(0.3f, 0.34f, 0.42f, 0.8f) * e.Color);
                    float knob = MathF.Min(e.Area.Height, 14);
                    float at = e.Area.X + (e.Area.Width - knob) * e.Part;
                    Rect place = new(at, e.Area.Y + (e.Area.Height - knob) / 2, knob, knob);
                    Fill(c, place, knob / 2, new Color(0.75f, 0.8f, 0.88f, 1) * e.Color);
                    break;
            }
        }
    }

    private static void Fill(SKCanvas c, Rect area, float radius, Color color)
    {
        Ink.ColorF = new SKColorF(color.R, color.G, color.B, color.A);
        c.DrawRoundRect(area.X, area.Y, area.Width, area.Height, radius, radius, Ink);
    }

    private static void Write(SKCanvas c, in Element e, string text, Align align, float margin)
    {
        if (text.Length == 0)
            return;
        Letters.Size = e.Size;
        float height = MathF.Round(e.Size * 1.25f);
        int lines = 1;
        foreach (char letter in text)
            lines += letter == '\n' ? 1 : 0;
        (int column, int row) = ((int)align % 3, (int)align / 3);
        float y = e.Area.Y + margin + (e.Area.Height - 2 * margin - lines * height) * row / 2;
        Color color = e.TextColor * e.Color;
        Ink.ColorF = new SKColorF(color.R, color.G, color.B, color.A);
        foreach (Range range in text.AsSpan().Split('\n'))
        {
            string line = text[range];
            float x = e.Area.X + margin;
            if (column > 0)
                x += (e.Area.Width - 2 * margin - Letters.MeasureText(line)) * column / 2;
            c.DrawText(line, MathF.Round(x), MathF.Round(y + e.Size * 0.97f), SKTextAlign.Left, Letters, Ink);
            y += height;
        }
    }
}
