namespace Game;

/// <summary>How a weapon handles in one posture of its owner. The weapon blends several of them each battle tick.</summary>
public class AbstractWeaponSettings : Component
{
    [Authored]
    public AimWeaponSettings? aimSettings;

    [Authored]
    public float runSpeedMult = 1,
        aimedRunSpeedMult = 1,
        runBackSpeedMult = 1,
        aimedRunBackSpeedMult = 1,
        strafeSpeedMult = 1,
        aimedStrafeSpeedMult = 1,
        turnSpeedMult = 1,
        aimTurnSpeedMult = 1,
        fireRateMult = 1;

    /// <summary>Seconds after a shot in which the weapon can't be changed.</summary>
    [Authored]
    public float fireLockTime;

    [Authored]
    public float cameraHeightMult = 1,
        cameraSlopeMult = 1,
        cameraOffsetMult = 1;

    [Pending("takes the blend of two settings")]
    public virtual void Lerp(AbstractWeaponSettings a, AbstractWeaponSettings b, float t) { }

    [Pending("scales these settings by factors")]
    public virtual void Mult(AbstractWeaponSettings other, float t) { }
}
