using KNet;

namespace Game;

/// <summary>Damages every enemy around by a share of his maximum health, but never kills.</summary>
public sealed class HitGroundAbilityLite : HealthShareAbility
{
    public override DamageType DamageType => DamageType.HitGroundLite;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        ImpactDealer dealer = new(owner, null, DamageType.HitGroundLite, armorPiercer: true);
        CharactersAround.Find(owner.Object.Position, level.Radius, _around);
        foreach (Character enemy in _around)
        {
            if (enemy.IsDead || enemy.IsFriend(owner))
                continue;
            Health health = enemy.Health;
            float left = health.GetValue() - health.GetMaxValue() / 100f * level.DamagePercent;
            health.SetValue(Math.Max(1, (int)MathF.Round(left)), dealer);
            ShowOn(enemy);
        }
    }
}
