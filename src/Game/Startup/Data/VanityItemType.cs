/*
 * Tells the kinds of vanity item apart, such as hats and flags.
 */
namespace Game;

public enum VanityItemType
{
    Hat,
    HeroSkin,
    WeaponSkin,
    Avatar,
    Flag,
}
