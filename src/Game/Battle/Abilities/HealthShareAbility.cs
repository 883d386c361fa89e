namespace Game;

/// <summary>
/// Damages all enemies around by a share of their maximum health. Bots use it when enough enemies are near.
/// </summary>
public abstract class HealthShareAbility : AroundAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Radius = 3;
        public float DamagePercent = 20;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _enemyDetectionRadius = 20;

    [Authored]
    private int _numEnemiesInRadius = 2;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && BotUtil.NumEnemiesInRange(owner, _enemyDetectionRadius) >= _numEnemiesInRadius;
}
