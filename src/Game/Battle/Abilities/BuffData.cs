namespace Game;

/// <summary>A temporary change of one of a character's values, such as speed or damage.</summary>
public sealed class BuffData
{
    public enum Type
    {
        Movement,
        Health,
        FireRate,
        ClipReload,
        ReceivedDamageMultiplier,
        ReceivedDamageMultiplierForCaster,
        HealthRegenMultiplier,
        AimTimeMultiplier,
        FireConeMultiplier,
        MeleeDamageMultiplier,
        WeaponDamageMultiplier,
        DashCooldownMultiplier,
    }

    /// <summary>
    /// Groups of buffs that don't add up: in each family, only the buff with the highest priority has an effect.
    /// </summary>
    public enum Family
    {
        Adrenaline,
        Slowdown,
        Gas,
        Radiation,
        StimulatorInjectionBuff1,
        StimulatorInjectionBuff2,
        StimulatorInjectionBuff3,
        ProtectiveZoneBuffs,
        HealthRegen,
        StimulatorInjectionBuff4,
        StimulatorInjectionBuff5,
        EquipItemsBuff,
        MeleeDamageBuff,
        WeaponDamageBuff,
        DashCooldownBuff,
        Count,
    }

    public enum ModificationType
    {
        MultAdd,
        Set,
        PeriodicAbsoluteAdd,
        PeriodicPercentAdd,
        WeaponPercentAdd,
    }

    public enum BuffSymbol
    {
        Buff,
        Debuff,
    }

    public record struct Visuals(BuffSymbol symbol, Color color);

    public BuffId id;
    public FxId EffectType;
    public DamageType DamageType;
    public Family family;
    public Type type;
    public float duration;
    public int priority;
    public string description = "";
    public Visuals visuals;
    public bool applyOnlyOnEnemies;
    public ModificationType modificationType;
    public float mult = 1;
    public float add;
    public float set;
    public float percent;
    public float maxHit;
    public float period = 1;
    public float periodicAbsoluteAdd;
    public float periodicPercentAdd;

    public void CopyTo(BuffData target)
    {
        target.id = id;
        target.EffectType = EffectType;
        target.DamageType = DamageType;
        target.family = family;
        target.type = type;
        target.duration = duration;
        target.priority = priority;
        target.description = description;
        target.visuals = visuals;
        target.applyOnlyOnEnemies = applyOnlyOnEnemies;
        target.modificationType = modificationType;
        target.mult = mult;
        target.add = add;
        target.set = set;
        target.percent = percent;
        target.maxHit = maxHit;
        target.period = period;
        target.periodicAbsoluteAdd = periodicAbsoluteAdd;
        target.periodicPercentAdd = periodicPercentAdd;
    }
}
