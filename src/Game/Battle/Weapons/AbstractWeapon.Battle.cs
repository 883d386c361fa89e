/*
 * Carries the weapon's class, assigned from its catalogue entry by Spawn and SetupWeapon.
 */
namespace Game;

public abstract partial class AbstractWeapon
{
    public WeaponClass Class { get; set; }

    [Pending("the settings for the owner's posture")]
    public AbstractWeaponSettings? GetSettings(Character? owner) => null;
}
