/*
 * Describes an avatar and picks its icon by the current language's censorship.
 */
namespace Game;

public sealed class AvatarData
{
    public AvatarId id;
    public ItemRarity rarity;
    public bool GiveAtStart = true;
    public CensorshipManager.ContentType censoredType;
    public Sprite? icon;
    public Sprite? censoredIcon;
    public bool hideIfLocked;

    /// <summary>
    /// A censored avatar without a censoredIcon gives null, not the normal icon.
    /// </summary>
    public Sprite? Icon => CensorshipManager.IsCensored(censoredType) ? censoredIcon : icon;
}
