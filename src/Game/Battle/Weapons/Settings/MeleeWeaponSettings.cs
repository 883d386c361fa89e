namespace Game;

public sealed class MeleeWeaponSettings : AbstractWeaponSettings
{
    /// <summary>Where strikes land.</summary>
    [Authored]
    public EllipticCone viewCone = null!;
}
