namespace Game;

/// <summary>
/// How a weapon behaves while its owner runs, stands or crouches. In between, the weapon mixes the settings of these
/// postures.
/// </summary>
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

    /// <summary>How long the owner can't change weapons after a shot, in seconds.</summary>
    [Authored]
    public float fireLockTime;

    [Authored]
    public float cameraHeightMult = 1,
        cameraSlopeMult = 1,
        cameraOffsetMult = 1;

    /// <summary>
    /// Sets all values to a mixture of <paramref name="a"/> and <paramref name="b"/>. <paramref name="a"/> may be this
    /// object.
    /// </summary>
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

    /// <summary>
    /// Multiplies all values by those of <paramref name="other"/>. With <paramref name="t"/> below 1, the effect is
    /// weaker.
    /// </summary>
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
