namespace Game;

public sealed class ClanFlagData
{
    // Visible part of the flag texture, in pixels and as a fraction of its size.
    private const float Left = 55;
    private const float Bottom = 110;
    private const float Shown = 0.78f;

    public ClanFlagId id;
    public ItemRarity rarity;

    /// <summary>Texture of the flag model in the lobby.</summary>
    public Texture? texture;

    private Sprite? _sprite;

    /// <summary>The part of the texture that is shown in the UI.</summary>
    public Sprite? Sprite
    {
        get
        {
            if (_sprite.Exists() || !texture.Exists())
                return _sprite;
            float width = texture.Width * Shown,
                height = texture.Height * Shown;
            return _sprite = new(
                texture,
                new(
                    Math.Min(Left, texture.Width - width),
                    Math.Max(texture.Height - Bottom - height, 0),
                    width,
                    height
                )
            );
        }
    }
}
