using KNet;

namespace Game;

/// <summary>Goes off around its owner after a while, wherever he is then.</summary>
public sealed class HellGatesAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Damage = 1;
        public float Radius = 1;
        public float Delay = 3;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>On the owner until then.</summary>
    [Authored]
    private BuffId _buff;

    [Authored]
    private Explodable _explodable = null!;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override DamageType DamageType => _explodable.DamageType;
    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Delay ?? 0;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            Run(GoOff(owner, level));
    }

    private IEnumerator<Wait> GoOff(Character owner, UpgradeData level)
    {
        syncData.isActive = true;
        syncData.currentCount++;
        if (AbilitiesConfig.Instance.GetBuffForModification(_buff) is { } buff)
            ApplyGeneratedBuffToOwner(owner, buff, 0, level.Delay);
        yield return Wait.Seconds(level.Delay);
        _explodable.Radius = level.Radius;
        _explodable.OverrideDamageParameters(
            (int)level.Damage,
            (int)_explodable.Force,
            _explodable.DamageType
        );
        _explodable.Explode(owner.Object.Position, Quaternion.Identity, owner);
        syncData.isActive = false;
    }
}
