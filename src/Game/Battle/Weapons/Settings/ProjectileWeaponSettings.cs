namespace Game;

public sealed class ProjectileWeaponSettings : AbstractWeaponSettings
{
    [Authored]
    public float fireConeHorizontalAngleMult = 1,
        fireConeVerticalAngleMult = 1,
        bulletDamageMult = 1;
}
