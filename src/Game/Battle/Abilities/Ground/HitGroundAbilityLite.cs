using KNet;

namespace Game;

/// <summary>Takes a share of the health of every enemy around, but never the last of it.</summary>
public sealed class HitGroundAbilityLite : AbstractAbility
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

    public override DamageType DamageType => DamageType.HitGroundLite;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) { }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && BotUtil.NumEnemiesInRange(owner, _enemyDetectionRadius) >= _numEnemiesInRadius;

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
            PlayOn(enemy, _targetEffect, _targetEffectTime);
        }
    }
}
