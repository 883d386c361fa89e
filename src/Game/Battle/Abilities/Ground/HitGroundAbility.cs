using KNet;

namespace Game;

/// <summary>Strikes the ground: a blast around its owner that can slow.</summary>
public sealed class HitGroundAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Damage = 1;
        public float Radius = 1;
        public float SlowDown = 1;
        public float SlowDownTime = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private Explodable _explodable = null!;

    [Authored]
    private BuffId _buff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override DamageType DamageType => _explodable.DamageType;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        UpgradeData? level = GetCurrentAbilityUpgrade(AbilityUpgrades);
        EffectScale = (level?.Radius ?? 3) / 3;
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || level == null)
            return;
        // Only the cooldown limits it.
        syncData.currentCount++;
        if (_buff.value != 0)
        {
            LendBuffs(
                _explodable,
                CopyBuffs([_buff], buff => (buff.duration, buff.set) = (level.SlowDownTime, level.SlowDown))
            );
            _explodable.BuffsToApply.radius = level.Radius;
        }
        _explodable.CastRadius = _explodable.Radius = level.Radius;
        _explodable.OverrideDamageParameters(
            (int)level.Damage,
            (int)_explodable.Force,
            _explodable.DamageType
        );
        _explodable.Explode(owner.Object.Position, Quaternion.Identity, owner);
    }
}
