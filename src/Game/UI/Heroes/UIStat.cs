/// <summary>The stats that the hero, weapon and equipment screens display.</summary>
public enum UIStat
{
    DPSPrimary,
    DPSPrimaryMelee,
    DPSSecondary,
    DPSSecondaryMelee,
    Speed,
    Health,
    Regeneration,
    Respawn,
    DashCooldown,
    RegenerationSpeed,
    Damage,
    DamageMelee,
    Capacity,
    Accuracy,
    FireRate,
    ReloadTime,
    Range,
}
