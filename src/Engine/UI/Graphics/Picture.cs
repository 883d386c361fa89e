using SkiaSharp;

namespace Engine;

/// <summary>Shows a whole texture stretched to the rectangle, for example the output of a camera.</summary>
public class Picture : Graphic
{
    [Authored]
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed();
        }
    }

    /// <summary>The visible part (UV rectangle), 0 to 1 from the lower left.</summary>
    [Authored]
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    internal override float ContentWidth() => Texture.OrNull()?.Width ?? 0;

    internal override float ContentHeight(float width) => Texture.OrNull()?.Height ?? 0;

    internal override void Paint(UiBrush brush)
    {
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        if (Texture.OrNull() is not { Image: { } image } texture)
            return;
        SKRect from = new(
            Part.X * texture.Width,
            (1 - Part.Top) * texture.Height,
            Part.Right * texture.Width,
            (1 - Part.Y) * texture.Height
        );
        brush.Canvas.DrawImage(image, from, new(0, 0, w, h), new(SKFilterMode.Linear), brush.Tinted(null));
    }
}
