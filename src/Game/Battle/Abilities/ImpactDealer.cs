namespace Game;

/// <summary>Who caused an impact, and by what.</summary>
public record struct ImpactDealer(
    Character? character,
    Vehicle? vehicle,
    DamageType damageType,
    bool armorPiercer = false,
    WeaponClass weaponClass = default
)
{
    /// <summary>Nobody.</summary>
    public static readonly ImpactDealer empty = default;

    /// <summary>A push or fall that nobody caused.</summary>
    public static ImpactDealer Physics => new(null, null, DamageType.Physics);
}
