using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>
/// A part of a texture for the UI, or an icon of the UI kit. Content files name either; icons take precedence.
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

    /// <summary>An icon of the UI kit, which replaces the texture.</summary>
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

    /// <summary>The rectangle in pixels of the texture, from its top left corner.</summary>
    [Authored]
    public Rect Part { get; set; }

    /// <summary>0 to 1, from the lower left corner of the sprite.</summary>
    [Authored]
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>Pixels per unit.</summary>
    [Authored]
    public float Units { get; set; } = 100;

    public Vector2 Size => Path != null ? new(24) : new(Part.Width, Part.Height);

    internal SkiaSharp.SKPath? Path { get; private set; }

    /// <summary>The icon or sprite file with a name; an empty sprite for an empty name.</summary>
    public static Sprite Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Sprite? sprite) ? sprite : null!;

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
        // An image file is also a sprite; other files define several sprites of one image.
        if (result == null && !Assets.Has<Sprite>(s) && Assets.Has<Texture>(s))
            result = new Sprite(Assets.Get<Texture>(s)) { AssetName = s };
        result ??= Assets.Get<Sprite>(s);
        return true;
    }
}
