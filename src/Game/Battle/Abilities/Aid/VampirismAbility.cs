using KNet;

namespace Game;

/// <summary>Takes a share of the health of every enemy around, for its owner.</summary>
public sealed class VampirismAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Radius = 3;
        public float DamagePercent = 20;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>On whom it hits.</summary>
    [Authored]
    private FxId _targetEffect;

    [Authored]
    private int _targetEffectTime = 1;

    [Authored]
    private float _enemyDetectionRadius = 20;

    [Authored]
    private int _numEnemiesInRadius = 2;

    [Authored]
    private float _useProbability = 0.3f;

    private readonly List<Character> _around = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) { }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && BotUtil.NumEnemiesInRange(owner, _enemyDetectionRadius) >= _numEnemiesInRadius;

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
            PlayOn(enemy, _targetEffect, _targetEffectTime);
            taken += amount;
        }
        if (taken > 0)
            owner.Health.SetValue(owner.Health.GetValue() + (int)taken, ImpactDealer.empty);
    }
}
