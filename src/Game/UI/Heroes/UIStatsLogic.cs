using Game;
using Stats = System.Collections.Generic.Dictionary<UIStat, float>;

/// <summary>
/// Calculates the displayed stats from catalogue data and levels. The battle has its own calculation.
/// </summary>
public static class UIStatsLogic
{
    /// <summary>Whether a change is good or bad for the player.</summary>
    public enum UIStatEffect
    {
        Neutral,
        Positive,
        Negative,
    }

    public const float REGENERATION_TIME = 6;
    public const float DASH_COOLDOWN = 12;
    public const float DEFAULT_VIEWCONE_HEIGHT = 10;

    public static float GetValue<T>(T key, Dictionary<T, float> values, float or)
        where T : struct, Enum => values.GetValueOrDefault(key, or);

    public static Stats GetHeroStats(HeroData hero, IEnumerable<EquipItemData?> items, int level)
    {
        Dictionary<EquipItemParameter, float> effects = GetItemsEffects(items);
        Stats stats = [];
        if (GameDataConfig.Instance.GetWeapon(hero.firstWeapon) is { } first)
        {
            AddDps(first, UIStat.DPSPrimary, UIStat.DPSPrimaryMelee, effects);
            stats[UIStat.Speed] =
                (first.asset?.RunSettings.OrNull()?.runSpeedMult ?? 1)
                * GetValue(EquipItemParameter.MovementSpeed, effects, 1)
                * UIConfig.Instance.speedStatMultiplier;
        }
        if (GameDataConfig.Instance.GetWeapon(hero.secondWeapon) is { } second)
            AddDps(second, UIStat.DPSSecondary, UIStat.DPSSecondaryMelee, null);
        float health =
            GetValue(EquipItemParameter.MaxHealth, effects, 1)
            * (hero.upgrades.ElementAtOrDefault(Row(level, hero.upgrades.Length))?.healthUiValue ?? 0);
        stats[UIStat.Health] = MathF.Floor(health);
        stats[UIStat.Regeneration] =
            health
            / (GetRegenerationTime() / GetValue(EquipItemParameter.HealthRegenerationSpeed, effects, 1));
        stats[UIStat.Respawn] = hero.GetHeroRespawnCooldown(level);
        stats[UIStat.DashCooldown] =
            GetDashCooldown() * GetValue(EquipItemParameter.DodgeCooldown, effects, 1);
        return stats;

        void AddDps(
            WeaponData weapon,
            UIStat ranged,
            UIStat melee,
            Dictionary<EquipItemParameter, float>? worn
        )
        {
            Stats values = GetWeaponStats(weapon, Account.Instance.GetWeaponLevel(weapon.id));
            bool isPrimary = GameConfig.Instance.GetPrimaryWeapon(weapon.id) != null;
            stats[values.ContainsKey(UIStat.Damage) ? ranged : melee] = GetWeaponDps(values, worn, isPrimary);
        }
    }

    /// <summary>Index of a level's data; levels above the maximum use the last entry.</summary>
    private static int Row(int level, int count) => Math.Clamp(level - 1, 0, Math.Max(count - 1, 0));

    public static Stats GetWeaponStats(WeaponData weapon, int level)
    {
        float damage = 0,
            accuracy = 0;
        foreach (WeaponData.UpgradeData upgrade in weapon.upgrades.Take(level))
        {
            damage += upgrade.powerModifier;
            accuracy += upgrade.fakeAccuracy;
        }
        if (weapon.asset is not { } template)
            return new() { [UIStat.Damage] = damage };
        UIConfig config = UIConfig.Instance;
        float rate = template.FireRate * config.fireRateStatMultiplier;
        if (template.GetType() == typeof(MeleeWeapon))
            return new() { [UIStat.DamageMelee] = damage, [UIStat.FireRate] = rate };
        return new()
        {
            [UIStat.Damage] = damage,
            [UIStat.FireRate] = rate,
            [UIStat.Capacity] = template.ClipCapacity,
            [UIStat.ReloadTime] = template.ReloadTime * config.reloadStatMultiplier,
            [UIStat.Range] = GetWeaponViewConeHeight(weapon) * config.rangeStatMultiplier,
            [UIStat.Accuracy] = accuracy,
        };
    }

    /// <summary>The modifiers of an item, in percent. A shorter dash cooldown is negative.</summary>
    public static Stats GetItemStats(EquipItemData item, HeroData hero, IEnumerable<EquipItemData?> items)
    {
        Stats stats = [];
        foreach (EquipItemModifier change in item.modificators)
        {
            UIStat stat = ConvertEquipModifierToUIStat(EquipItemModifier.GetParameter(change.Modifier));
            stats[stat] = GetValue(stat, stats, 0) + change.Value;
        }
        if (stats.TryGetValue(UIStat.DashCooldown, out float cooldown))
            stats[UIStat.DashCooldown] = -cooldown;
        return stats;
    }

    /// <summary>Multipliers; 1 for parameters that don't change.</summary>
    public static Dictionary<EquipItemParameter, float> GetItemsEffects(IEnumerable<EquipItemData?> items)
    {
        EquipItemValuesModifier sum = new();
        foreach (EquipItemData? item in items)
        foreach (EquipItemModifier change in item?.modificators ?? [])
            sum.AddModifier(change);
        return sum.GetModifiedParameters().ToDictionary(p => p, p => sum.ApplyModificators(p, 1));
    }

    /// <summary>Damage per second, including the reload time.</summary>
    public static float GetWeaponDps(
        Stats weapon,
        Dictionary<EquipItemParameter, float>? effects,
        bool isPrimary
    )
    {
        UIConfig config = UIConfig.Instance;
        float rate =
            GetValue(UIStat.FireRate, weapon, 0)
            / config.fireRateStatMultiplier
            * Factor(EquipItemParameter.RateOfFire);
        if (!weapon.TryGetValue(UIStat.Damage, out float damage))
            return GetValue(UIStat.DamageMelee, weapon, 0) * rate;
        float clip = OrOne(GetValue(UIStat.Capacity, weapon, 1)) * OrOne(Factor(EquipItemParameter.ClipSize)),
            reload =
                GetValue(UIStat.ReloadTime, weapon, 0)
                / config.reloadStatMultiplier
                * Factor(EquipItemParameter.ReloadTime);
        if (isPrimary)
            damage *= Factor(EquipItemParameter.PrimaryWeaponDamage);
        return rate <= 0 ? 0 : clip * damage / (reload + clip / rate);

        float Factor(EquipItemParameter parameter) => effects == null ? 1 : GetValue(parameter, effects, 1);

        static float OrOne(float value) => value > 0 ? value : 1;
    }

    public static UIStatEffect GetStatEffect(UIStat stat, float now, float then)
    {
        if (now == then)
            return UIStatEffect.Neutral;
        bool isLessBetter = stat is UIStat.Respawn or UIStat.DashCooldown;
        return then > now != isLessBetter ? UIStatEffect.Positive : UIStatEffect.Negative;
    }

    public static UIStat ConvertEquipModifierToUIStat(EquipItemParameter parameter) =>
        parameter switch
        {
            EquipItemParameter.HealthRegenerationSpeed => UIStat.RegenerationSpeed,
            EquipItemParameter.RateOfFire => UIStat.FireRate,
            EquipItemParameter.ReloadTime => UIStat.ReloadTime,
            EquipItemParameter.ClipSize => UIStat.Capacity,
            EquipItemParameter.MovementSpeed => UIStat.Speed,
            EquipItemParameter.DodgeCooldown => UIStat.DashCooldown,
            EquipItemParameter.PrimaryWeaponDamage => UIStat.DPSPrimary,
            _ => UIStat.Health,
        };

    public static float GetRegenerationTime() =>
        UIConfig.Instance.GetHealthLogic()?.RegenerationTime ?? REGENERATION_TIME;

    public static float GetDashCooldown() => UIConfig.Instance.GetDashAbility()?.Cooldown ?? DASH_COOLDOWN;

    public static float GetWeaponViewConeHeight(WeaponData weapon) =>
        weapon.asset?.CrouchSettings.OrNull()?.aimSettings.OrNull()?.viewCone.OrNull()?.Height
        ?? DEFAULT_VIEWCONE_HEIGHT;
}
