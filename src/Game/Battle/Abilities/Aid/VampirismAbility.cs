using KNet;

namespace Game;

/// <summary>
/// Damages every enemy around by a share of his maximum health, and heals its owner by the same amount.
/// </summary>
public sealed class VampirismAbility : HealthShareAbility
{
    public override void Use(Character owner, float cooldownMultiplier)
    {
        UpgradeData? level = GetCurrentAbilityUpgrade(AbilityUpgrades);
        if (level != null)
            EffectScale = level.Radius / 5;
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || level == null || MathUtils.IsNearlyZero(level.DamagePercent))
            return;
        ImpactDealer dealer = new(owner, null, DamageType.Ability, armorPiercer: true);
        float taken = 0;
        CharactersAround.Find(owner.Object.Position, level.Radius, _around);
        foreach (Character enemy in _around)
        {
            if (enemy == owner || enemy.IsDead || enemy.IsFriend(owner))
                continue;
            float amount = enemy.Health.GetMaxValue() / 100f * level.DamagePercent;
            enemy.Health.SetValue((int)MathF.Round(enemy.Health.GetValue() - amount), dealer);
            ShowOn(enemy);
            taken += amount;
        }
        if (taken > 0)
            owner.Health.SetValue(owner.Health.GetValue() + (int)taken, ImpactDealer.empty);
    }
}
