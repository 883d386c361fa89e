/*
 * Describes a skin by plain values, from which it derives the shards it needs and the sprite to
 * show under the current censorship.
 */
namespace Game;

/// <summary>A skin: a texture that is put on a weapon's model.</summary>
public sealed record WeaponSkinData
{
    public enum VisualType
    {
        Default,
        Centered,
        Scaled,
    }

    public WeaponSkinId id;
    public ItemRarity rarity;
    public bool giveAtStart = true;
    public CensorshipManager.ContentType censoredType;
    public Sprite? sprite;
    public Sprite? censoredSprite;
    public Vector4 SkinTextureTiling = new(5, 5, 0, 0);
    public bool hideIfLocked;
    public string name = "";
    public VisualType visualType;
    public WeaponId weaponId;

    public int requiredShards => giveAtStart ? 0 : 1;

    /// <summary>
    /// Evaluated at each read. A censored skin without a censoredSprite gives null, not the normal
    /// sprite.
    /// </summary>
    public Sprite? Sprite => CensorshipManager.IsCensored(censoredType) ? censoredSprite : sprite;
}
