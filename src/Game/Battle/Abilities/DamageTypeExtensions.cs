namespace Game;

public static class DamageTypeExtensions
{
    private static readonly bool[] Transmitted = new bool[(int)DamageType.Count];
    private static bool _isInited;

    public static bool IsWeapon(this DamageType type) =>
        type is > DamageType.WeaponStart and < DamageType.WeaponFinish;

    public static bool IsSecondaryWeapon(this DamageType type) =>
        type is > DamageType.SecondaryWeaponStart and < DamageType.SecondaryWeaponFinish;

    public static bool IsPrimaryWeapon(this DamageType type) =>
        type
            is > DamageType.PrimaryWeaponStart
                and < DamageType.PrimaryWeaponFinish
                or DamageType.PlatformsRocket
                or DamageType.Carbine
                or DamageType.IlvaneSmashGround
                or DamageType.MainWeaponNew;

    public static bool IsMelee(this DamageType type) =>
        type
            is DamageType.Knife
                or DamageType.WeaponButt
                or DamageType.MeleeFist1
                or DamageType.MeleeFist2
                or DamageType.MeleeRod;

    public static bool IsExplosive(this DamageType type) =>
        type
            is > DamageType.ExplosiveStart
                and < DamageType.ExplosiveFinish
                and not DamageType.GasGrenade
                or DamageType.PlatformsRocket
                or DamageType.Ability
                or DamageType.MainWeaponNew;

    /// <summary>
    /// Whether a character who is pushed by this type of damage also damages those he is thrown against.
    /// </summary>
    public static bool IsTransmitted(this DamageType type)
    {
        InitTransmittedDamageTypes();
        return (uint)type < (uint)Transmitted.Length && Transmitted[(int)type];
    }

    /// <summary>
    /// The list is read once per process: if the server changes it, that takes effect at the next start.
    /// </summary>
    public static void InitTransmittedDamageTypes()
    {
        if (_isInited)
            return;
        _isInited = true;
        foreach (DamageType type in GameplayConfig.Instance.TransmittedDamageTypes)
            Transmitted[(int)type] = true;
    }
}
