using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>
/// A part of a texture, as the interface shows it, or an icon of the kit. Content names either: an icon, else a file.
/// </summary>
public sealed class Sprite : Asset, IParsable<Sprite>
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

    /// <summary>The icon or sprite file of a name; nothing for an empty one.</summary>
    public static Sprite Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out var sprite) ? sprite : null!;

    public static bool TryParse(
        [NotNullWhen(true)] string? s,
        IFormatProvider? provider,
        [MaybeNullWhen(false)] out Sprite result
    )
    {
        result = null;
        if (string.IsNullOrWhiteSpace(s))
            return false;
        s = s.Trim();
        result = UiKit.Sprite(s);
        // A picture is a sprite of its own; another file cuts several from one.
        if (result == null && !Assets.Has<Sprite>(s) && Assets.Has<Texture>(s))
            result = new Sprite(Assets.Get<Texture>(s)) { AssetName = s };
        result ??= Assets.Get<Sprite>(s);
        return true;
    }
}
