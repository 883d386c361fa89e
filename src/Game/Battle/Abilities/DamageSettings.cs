namespace Game;

/// <summary>The damage of one hit, which depends on the type of target.</summary>
public struct DamageSettings
{
    [Authored]
    public Value defaultDamage;

    [Authored]
    public Value carDamage;

    [Authored]
    public Value zombieDamage;

    public struct Value
    {
        [Authored]
        public int value;

        /// <summary>If set, <see cref="value"/> is a percentage of the target's maximum health.</summary>
        [Authored]
        public bool isAbsolute;
    }

    public readonly float GetDamage(Health health)
    {
        Value damage = health.Type switch
        {
            HealthType.Car => carDamage,
            HealthType.Zombie => zombieDamage,
            _ => defaultDamage,
        };
        return damage.isAbsolute ? health.GetMaxValue() * damage.value / 100f : damage.value;
    }

    /// <summary>Replaces the default damage by that of the weapon's upgrade level.</summary>
    internal void ApplyUpgrades(WeaponData? data, int upgradeLevel, bool attached)
    {
        if (data is not { upgrades.Length: > 0 })
            return;
        if (defaultDamage.isAbsolute)
            Logger.LogError("Can't apply damage upgrade to absolute damage value!");
        else
            defaultDamage.value = AbstractWeapon.GetPowerModifierSumFromUpgrades(
                data,
                upgradeLevel,
                attached
            );
    }
}
