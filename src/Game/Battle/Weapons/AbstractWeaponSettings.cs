namespace Game;

/// <summary>How a weapon behaves in one posture.</summary>
public partial class AbstractWeaponSettings : Component
{
    [Authored]
    public float runSpeedMult = 1;

    [Authored]
    public AimWeaponSettings aimSettings = null!;
}
