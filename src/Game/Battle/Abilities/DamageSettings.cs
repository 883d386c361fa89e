namespace Game;

/// <summary>What one hit takes, by the kind of target.</summary>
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

        /// <summary>The value is a percentage of the target's full health.</summary>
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

    /// <summary>A weapon's levels replace its plain damage.</summary>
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
