using KNet;

namespace Game;

/// <summary>Immediately heals its owner and the teammates around him.</summary>
public sealed class HitHealthAbility : AroundAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Radius = 3;
        public float HealPercent = 20;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>Bots use the ability after losing enough health within this time, in seconds.</summary>
    [Authored]
    private float _healthDropIntervalSec = 3;

    /// <summary>The loss of health after which bots use the ability, in percent of the maximum.</summary>
    [Authored]
    private float _healthDropPercentMax100 = 20;

    private HealthDiffTracker? HealthDiffSensor;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        HealthDiffSensor ??= new(_healthDropIntervalSec);
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && BotUtil.IsHealthDroppedByPercent(owner, HealthDiffSensor, _healthDropPercentMax100);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        CharactersAround.Find(owner.Object.Position, level.Radius, _around);
        foreach (Character friend in _around)
        {
            if (friend.IsDead || !friend.IsFriend(owner))
                continue;
            Health health = friend.Health;
            float healed = health.GetMaxValue() / 100f * level.HealPercent + health.GetValue();
            health.SetValue(Math.Min((int)MathF.Round(healed), health.GetMaxValue()), ImpactDealer.empty);
            ShowOn(friend);
        }
    }
}
