namespace Game;

public sealed class ClanFlagData
{
    // Of the cloth, in pixels and as a part of its size.
    private const float Left = 55;
    private const float Bottom = 110;
    private const float Shown = 0.78f;

    public ClanFlagId id;
    public ItemRarity rarity;

    /// <summary>The cloth as it hangs in the lobby.</summary>
    public Texture? texture;

    private Sprite? _sprite;

    /// <summary>The part of the cloth that is shown flat.</summary>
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
