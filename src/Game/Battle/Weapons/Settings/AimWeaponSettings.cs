namespace Game;

public sealed class AimWeaponSettings : Component
{
    /// <summary>Where targets are looked for.</summary>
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

    /// <summary>Seconds without a target before the weapon is lowered.</summary>
    [Authored]
    public float aimDisableDelay = 0.4f;

    /// <summary>Seconds of full aim before the first shot.</summary>
    [Authored]
    public float aimedWaitTime;

    public sealed class AimSetting
    {
        /// <summary>Degrees a second.</summary>
        public float angularSpeed = 120;
        public float shootThreshold = 0.5f;
    }
}
