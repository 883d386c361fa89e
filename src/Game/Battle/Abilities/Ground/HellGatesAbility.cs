using KNet;

namespace Game;

/// <summary>Explodes around its owner after a delay.</summary>
public sealed class HellGatesAbility : BlastAbility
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

    /// <summary>Buff that the owner has until the explosion.</summary>
    [Authored]
    private BuffId _buff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Delay ?? 0;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            Run(ExplodeLater(owner, level));
    }

    private IEnumerator<Wait> ExplodeLater(Character owner, UpgradeData level)
    {
        syncData.isActive = true;
        syncData.currentCount++;
        if (AbilitiesConfig.Instance.GetBuffForModification(_buff) is { } buff)
            ApplyGeneratedBuffToOwner(owner, buff, 0, level.Delay);
        yield return Wait.Seconds(level.Delay);
        Explode(owner, level.Damage);
        syncData.isActive = false;
    }
}
