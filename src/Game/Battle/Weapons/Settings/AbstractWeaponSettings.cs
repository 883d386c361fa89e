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

    /// <summary>Takes the blend of two settings, of which the first may be these.</summary>
    public virtual void Lerp(AbstractWeaponSettings a, AbstractWeaponSettings b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (aimSettings.Exists() && a.aimSettings.Exists() && b.aimSettings.Exists())
            aimSettings.Lerp(a.aimSettings, b.aimSettings, t);
        runSpeedMult = Ease.Lerp(a.runSpeedMult, b.runSpeedMult, t);
        aimedRunSpeedMult = Ease.Lerp(a.aimedRunSpeedMult, b.aimedRunSpeedMult, t);
        runBackSpeedMult = Ease.Lerp(a.runBackSpeedMult, b.runBackSpeedMult, t);
        aimedRunBackSpeedMult = Ease.Lerp(a.aimedRunBackSpeedMult, b.aimedRunBackSpeedMult, t);
        strafeSpeedMult = Ease.Lerp(a.strafeSpeedMult, b.strafeSpeedMult, t);
        aimedStrafeSpeedMult = Ease.Lerp(a.aimedStrafeSpeedMult, b.aimedStrafeSpeedMult, t);
        turnSpeedMult = Ease.Lerp(a.turnSpeedMult, b.turnSpeedMult, t);
        aimTurnSpeedMult = Ease.Lerp(a.aimTurnSpeedMult, b.aimTurnSpeedMult, t);
        fireRateMult = Ease.Lerp(a.fireRateMult, b.fireRateMult, t);
        fireLockTime = Ease.Lerp(a.fireLockTime, b.fireLockTime, t);
        cameraHeightMult = Ease.Lerp(a.cameraHeightMult, b.cameraHeightMult, t);
        cameraSlopeMult = Ease.Lerp(a.cameraSlopeMult, b.cameraSlopeMult, t);
        cameraOffsetMult = Ease.Lerp(a.cameraOffsetMult, b.cameraOffsetMult, t);
    }

    /// <summary>Scales these settings by another's factors, more so the nearer to 1 the weight is.</summary>
    public virtual void Mult(AbstractWeaponSettings other, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (aimSettings.Exists() && other.aimSettings.Exists())
            aimSettings.Mult(other.aimSettings, t);
        runSpeedMult *= Ease.Lerp(1, other.runSpeedMult, t);
        aimedRunSpeedMult *= Ease.Lerp(1, other.aimedRunSpeedMult, t);
        runBackSpeedMult *= Ease.Lerp(1, other.runBackSpeedMult, t);
        aimedRunBackSpeedMult *= Ease.Lerp(1, other.aimedRunBackSpeedMult, t);
        strafeSpeedMult *= Ease.Lerp(1, other.strafeSpeedMult, t);
        aimedStrafeSpeedMult *= Ease.Lerp(1, other.aimedStrafeSpeedMult, t);
        turnSpeedMult *= Ease.Lerp(1, other.turnSpeedMult, t);
        aimTurnSpeedMult *= Ease.Lerp(1, other.aimTurnSpeedMult, t);
        fireRateMult *= Ease.Lerp(1, other.fireRateMult, t);
        fireLockTime *= Ease.Lerp(1, other.fireLockTime, t);
        cameraHeightMult *= Ease.Lerp(1, other.cameraHeightMult, t);
        cameraSlopeMult *= Ease.Lerp(1, other.cameraSlopeMult, t);
        cameraOffsetMult *= Ease.Lerp(1, other.cameraOffsetMult, t);
    }
}
