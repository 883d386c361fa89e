using System.Numerics;

namespace Engine;

/// <summary>A part of a texture, as the interface shows it, or an icon of the kit.</summary>
public sealed class Sprite : Asset
{
    public Sprite() { }

    public Sprite(Texture texture, Rect? part = null, Vector2? pivot = null, float units = 100)
    {
        Texture = texture;
        Part = part ?? new(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new(0.5f);
        Units = units;
    }

    /// <summary>An icon of the kit; takes the place of the texture.</summary>
    [Authored]
    public string Icon
    {
        get;
        set
        {
            Path = string.IsNullOrEmpty(value) ? null : UiKit.Icon(value);
            field = value ?? "";
        }
    } = "";

    [Authored]
    public Texture? Texture { get; set; }

    /// <summary>In pixels of the texture, from its top left corner.</summary>
    [Authored]
    public Rect Part { get; set; }

    /// <summary>0 to 1, from the lower left corner of the part.</summary>
    [Authored]
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>Pixels in one unit of length.</summary>
    [Authored]
    public float Units { get; set; } = 100;

    public Vector2 Size => Path != null ? new(24) : new(Part.Width, Part.Height);

    internal SkiaSharp.SKPath? Path { get; private set; }
}
