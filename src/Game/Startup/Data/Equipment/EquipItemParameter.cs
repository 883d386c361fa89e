namespace Game;

/// <summary>Statistics that equipment can change.</summary>
public enum EquipItemParameter
{
    MaxHealth,
    HealthRegenerationSpeed,
    RateOfFire,
    ReloadTime,
    ClipSize,
    MovementSpeed,
    DodgeCooldown,
    PrimaryWeaponDamage,
    Count,
}
