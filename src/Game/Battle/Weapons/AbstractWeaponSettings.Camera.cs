namespace Game;

// How the battle camera stands while this posture is held.
public partial class AbstractWeaponSettings
{
    [Authored]
    public float cameraHeightMult = 1;

    [Authored]
    public float cameraSlopeMult = 1;

    [Authored]
    public float cameraOffsetMult = 1;
}
