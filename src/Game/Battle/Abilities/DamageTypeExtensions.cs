namespace Game;

public static class DamageTypeExtensions
{
    [Pending("whether it is a weapon")]
    public static bool IsWeapon(this DamageType type) => false;

    [Pending("whether it is a primary weapon")]
    public static bool IsPrimaryWeapon(this DamageType type) => false;

    [Pending("whether it is a secondary weapon")]
    public static bool IsSecondaryWeapon(this DamageType type) => false;

    [Pending("whether it explodes")]
    public static bool IsExplosive(this DamageType type) => false;

    [Pending("whether a pushed body passes it on")]
    public static bool IsTransmitted(this DamageType type) => false;
}
