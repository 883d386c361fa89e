namespace Game;

public sealed class AimWeaponSettings : Component
{
    /// <summary>The cone in which targets are searched.</summary>
    [Authored]
    public EllipticCone viewCone = null!;

    [Authored]
    public AimSetting verticalAim = new();

    [Authored]
    public AimSetting horizontalAim = new();

    [Authored]
    public float aimEnableTime = 0.1f;

    [Authored]
    public float aimDisableTime = 0.2f;

    /// <summary>How long the weapon stays raised without a target, in seconds.</summary>
    [Authored]
    public float aimDisableDelay = 0.4f;

    /// <summary>How long the owner must aim at a target before the first shot, in seconds.</summary>
    [Authored]
    public float aimedWaitTime;

    public void Lerp(AimWeaponSettings a, AimWeaponSettings b, float t)
    {
        viewCone.Lerp(a.viewCone, b.viewCone, t);
        verticalAim.Lerp(a.verticalAim, b.verticalAim, t);
        horizontalAim.Lerp(a.horizontalAim, b.horizontalAim, t);
        aimEnableTime = Ease.Lerp(a.aimEnableTime, b.aimEnableTime, t);
        aimDisableTime = Ease.Lerp(a.aimDisableTime, b.aimDisableTime, t);
        aimDisableDelay = Ease.Lerp(a.aimDisableDelay, b.aimDisableDelay, t);
        aimedWaitTime = Ease.Lerp(a.aimedWaitTime, b.aimedWaitTime, t);
    }

    public void Mult(AimWeaponSettings other, float t)
    {
        viewCone.Mult(other.viewCone, t);
        verticalAim.Mult(other.verticalAim, t);
        horizontalAim.Mult(other.horizontalAim, t);
        aimEnableTime *= Ease.Lerp(1, other.aimEnableTime, t);
        aimDisableTime *= Ease.Lerp(1, other.aimDisableTime, t);
        aimDisableDelay *= Ease.Lerp(1, other.aimDisableDelay, t);
        aimedWaitTime *= Ease.Lerp(1, other.aimedWaitTime, t);
    }

    public sealed class AimSetting
    {
        /// <summary>The speed of turning towards the target, in degrees per second.</summary>
        public float angularSpeed = 120;
        public float shootThreshold = 0.5f;

        internal void Lerp(AimSetting a, AimSetting b, float t)
        {
            angularSpeed = Ease.Lerp(a.angularSpeed, b.angularSpeed, t);
            shootThreshold = Ease.Lerp(a.shootThreshold, b.shootThreshold, t);
        }

        internal void Mult(AimSetting other, float t)
        {
            angularSpeed *= Ease.Lerp(1, other.angularSpeed, t);
            shootThreshold *= Ease.Lerp(1, other.shootThreshold, t);
        }
    }
}
