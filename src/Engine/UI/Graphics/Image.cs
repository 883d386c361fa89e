/*
 * Paints up to two layers: a panel style, or a plain rectangle if there is no style, icon or
 * sprite, and above it an icon or else the sprite. The setters of Style and Icon look up their UI
 * kit objects, so Paint and Look work with the results instead of names. Panels and plain
 * rectangles take the fill amount into their own drawing, while an icon or sprite without a style
 * is clipped by Cut. A property that affects painting also has to be mixed into Look.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a panel or bar of the UI kit, a sprite or an icon; without any of them a plain rectangle.</summary>
public class Image : Graphic
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private PanelStyle? _style;
    private SKPath? _icon;

    /// <summary>The name of a panel, button, bar or frame style of the UI kit, painted under the sprite.</summary>
    [Authored]
    public string Style
    {
        get;
        set
        {
            _style = string.IsNullOrEmpty(value) ? null : UiKit.Panel(value);
            field = value ?? "";
        }
    } = "";

    /// <summary>The name of an icon of the UI kit, instead of a sprite.</summary>
    [Authored]
    public string Icon
    {
        get;
        set
        {
            _icon = string.IsNullOrEmpty(value) ? null : UiKit.Icon(value);
            field = value ?? "";
        }
    } = "";

    [Authored]
    public Sprite? Sprite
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

    [Authored]
    public FillMode Fill { get; set; }

    [Authored]
    public virtual float FillAmount { get; set; } = 1;

    /// <summary>
    /// Divides a bar of the UI kit into segments, for example for the rounds of a magazine. Drawn undivided if they
    /// would be too narrow.
    /// </summary>
    [Authored]
    public int Pieces { get; set; }

    /// <summary>Keeps the sprite's aspect ratio. Such an image shows nothing without a sprite.</summary>
    [Authored]
    public bool KeepsAspect { get; set; }

    /// <summary>Set by the control that uses this image as its face.</summary>
    internal bool IsDisabled { get; set; }

    internal bool HasDisabledStyle => _style?.Disabled != null;

    /// <summary>
    /// A disabled image whose style has no disabled variant keeps its normal look.
    /// </summary>
    internal PanelStyle? PanelStyle => IsDisabled ? _style?.Disabled ?? _style : _style;

    /// <summary>Sets the rectangle's size to that of the sprite.</summary>
    public void SetNativeSize()
    {
        if (!Sprite.Exists())
            return;
        Rect.AnchorMax = Rect.AnchorMin;
        Rect.SizeDelta = Sprite.Size;
    }

    internal override float ContentWidth() => Sprite.OrNull()?.Size.X ?? 0;

    internal override float ContentHeight(float width) => Sprite.OrNull()?.Size.Y ?? 0;

    internal override ulong Look(Vector2 size)
    {
        Sprite? sprite = Sprite.OrNull();
        Texture? texture = sprite?.Texture.OrNull();
        // The result 0 means that the look can't be told, so an image with a render texture has no
        // fingerprint.
        if (texture is RenderTexture)
            return 0;
        ulong look = KeptPictures.Mix(KeptPictures.Mix(1, PanelStyle), _icon);
        look = KeptPictures.Mix(KeptPictures.Mix(look, sprite), texture?.Image);
        look = KeptPictures.Mix(look, texture?.Version ?? 0);
        // Without a fill mode the amount counts as 1, so changing it then leaves the fingerprint
        // alone.
        look = KeptPictures.Mix(look, KeptPictures.Bits(Fill == FillMode.None ? 1 : FillAmount));
        look = KeptPictures.Mix(look, IsFlipped ? 1u : 0);
        // Packs three values into separate bits: Horizontal with 3 pieces and KeepsAspect gives 1
        // in the upper half and 3 * 2 + 1 = 7 in the lower.
        return KeptPictures.Mix(look, (ulong)Fill << 32 | (uint)Pieces << 1 | (KeepsAspect ? 1u : 0));
    }

    private bool IsFlipped => Object.PoseSource is UiRect { IsFlipped: true };

    internal override SKRect Reach(Vector2 size)
    {
        // A shadow of size 8 and drop 2 adds 8 * 1.5 + 2 = 14 on each side; a fully transparent
        // one adds nothing.
        float shadow = _style is { Shadow.A: > 0 } style ? style.ShadowSize * 1.5f + style.ShadowDrop : 0;
        return new(-shadow, -shadow, size.X + shadow, size.Y + shadow);
    }

    internal override void Paint(UiBrush brush)
    {
        SKCanvas canvas = brush.Canvas;
        Sprite? sprite = Sprite.OrNull();
        // A named icon takes precedence over the sprite, and a sprite with a path is painted as an
        // icon too.
        SKPath? icon = _icon ?? sprite?.Path;
        bool isEmpty = icon == null && sprite == null;
        bool fillsFromRight = Fill == FillMode.Horizontal && IsFlipped;
        if (fillsFromRight)
        {
            canvas.Save();
            // Mirrors around the vertical centre line, so that a fill from the left appears from
            // the right. It is undone before the icon or sprite is painted, which would otherwise
            // be mirrored as well.
            canvas.Scale(-1, 1, brush.Size.X / 2, 0);
        }
        if (PanelStyle is { } style)
            PanelPainter.Paint(brush, style, Fill, FillAmount, Pieces);
        else if (isEmpty && !KeepsAspect)
            Area(brush);
        if (fillsFromRight)
            canvas.Restore();
        if (isEmpty)
            return;
        // With a style the panel shows the amount, and the icon or sprite on it stays whole.
        bool isCut = _style == null && Fill != FillMode.None && FillAmount < 1;
        if (isCut)
        {
            // Leaves before the Save below, so that the canvas stack stays balanced.
            if (!(FillAmount > 0))
                return;
            canvas.Save();
            Cut(canvas, brush.Size);
        }
        if (icon != null)
            PaintIcon(brush, icon);
        else
            PaintSprite(brush, sprite!);
        if (isCut)
            canvas.Restore();
    }

    private void Area(UiBrush brush)
    {
        (float w, float h) = (brush.Size.X, brush.Size.Y);
        // Clamped because the sizes below are multiplied by it. A vertical fill of 0.25 at height
        // 40 covers y from 30 to 40.
        float amount = Fill == FillMode.None ? 1 : Math.Clamp(FillAmount, 0, 1);
        SKPaint paint = brush.Fill(Color.White);
        if (Fill == FillMode.Vertical)
            brush.Canvas.DrawRect(0, h * (1 - amount), w, h * amount, paint);
        else if (Fill == FillMode.Radial && amount < 1)
            brush.Canvas.DrawArc(new(0, 0, w, h), -90, 360 * amount, true, paint);
        else
            brush.Canvas.DrawRect(0, 0, w * amount, h, paint);
    }

    private void Cut(SKCanvas canvas, Vector2 size)
    {
        // Here the canvas isn't mirrored, so a flipped layout moves the clip instead: width 200
        // and amount 0.25 keep x from 150 to 200.
        float left = IsFlipped ? size.X * (1 - FillAmount) : 0;
        if (Fill == FillMode.Horizontal)
            canvas.ClipRect(new(left, 0, left + size.X * FillAmount, size.Y));
        else if (Fill == FillMode.Vertical)
            canvas.ClipRect(new(0, size.Y * (1 - FillAmount), size.X, size.Y));
        else
            RadialFill.Clip(canvas, size.X, size.Y, FillAmount);
    }

    private void PaintIcon(UiBrush brush, SKPath icon)
    {
        const float grid = 24;
        // The icon fills the largest centred square. An area of 48 × 30 gives side 30, an offset
        // of 9 from the left and a scale of 30 / 24 = 1.25.
        float side = MathF.Min(brush.Size.X, brush.Size.Y);
        SKCanvas canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate((brush.Size.X - side) / 2, (brush.Size.Y - side) / 2);
        canvas.Scale(side / grid);
        // Only arrows are mirrored in a flipped layout. The canvas is already scaled to grid
        // units, so the axis is at 12.
        if (IsFlipped && UiKit.IsArrow(icon))
            canvas.Scale(-1, 1, grid / 2, 0);
        canvas.DrawPath(icon, brush.Fill(Color.White));
        canvas.Restore();
    }

    private void PaintSprite(UiBrush brush, Sprite sprite)
    {
        if (sprite.Texture.OrNull()?.Image is not { } image)
            return;
        Rect part = sprite.Part;
        SKRect from = new(part.X, part.Y, part.X + part.Width, part.Y + part.Height);
        Vector2 size = brush.Size;
        // The smaller ratio makes the whole sprite fit: a part of 100 × 50 in an area of 80 × 80
        // becomes 80 × 40, placed 20 from the top. An empty part skips this, which avoids a
        // division by zero.
        if (KeepsAspect && part.Width > 0 && part.Height > 0)
            size =
                new Vector2(part.Width, part.Height) * MathF.Min(size.X / part.Width, size.Y / part.Height);
        Vector2 at = (brush.Size - size) / 2;
        SKRect to = new(at.X, at.Y, at.X + size.X, at.Y + size.Y);
        brush.Canvas.DrawImage(image, from, to, Smooth, brush.Tinted(null));
    }
}
