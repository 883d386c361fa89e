using KNet;

namespace Game;

/// <summary>Who caused an impact, and with what.</summary>
public record struct ImpactDealer(
    Character? character,
    Vehicle? vehicle,
    DamageType damageType,
    bool armorPiercer = false,
    WeaponClass weaponClass = default
) : IRecord
{
    /// <summary>For healing and damage that nobody caused.</summary>
    public static readonly ImpactDealer empty = default;

    /// <summary>For pushes and falls that nobody caused.</summary>
    public static ImpactDealer Physics => new(null, null, DamageType.Physics);

    /// <summary>Only the character and the type are sent over the network. Clients don't need the rest.</summary>
    public void List(Fields f)
    {
        (Character? by, Vehicle? from, DamageType type) = (character, vehicle, damageType);
        f.OptionalObject(ref by);
        f.Enum(ref type, 0, (int)DamageType.MainWeaponNew);
        f.Local(ref from);
        (character, vehicle, damageType) = (by, from, type);
        if (f.Writes || f.Reads)
            return;
        (bool pierces, int weapon) = (armorPiercer, weaponClass.value);
        f.Bool(ref pierces);
        f.Int(ref weapon, -1, int.MaxValue);
        (armorPiercer, weaponClass) = (pierces, new(weapon));
    }
}
