namespace Game;

/// <summary>Where a weapon looks for targets.</summary>
public partial class AimWeaponSettings : Component
{
    [Authored]
    public EllipticCone viewCone = null!;
}
