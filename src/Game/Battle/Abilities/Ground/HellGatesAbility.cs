using KNet;

namespace Game;

/// <summary>Explodes after a delay, at its owner's position at that time.</summary>
public sealed class HellGatesAbility : BlastAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Damage = 1;
        public float Radius = 1;
        public float Delay = 3;

        internal override float CooldownSeconds => Cooldown;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>Applied to the owner until the explosion.</summary>
    [Authored]
    private BuffId _buff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    protected override float GetRadius(AbilityUpgradeData row) => ((UpgradeData)row).Radius;

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Delay ?? 0;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            Run(GoOffLater(owner, level));
    }

    private IEnumerator<Wait> GoOffLater(Character owner, UpgradeData level)
    {
        syncData.isActive = true;
        syncData.currentCount++;
        if (AbilitiesConfig.Instance.GetBuffForModification(_buff) is { } buff)
            ApplyGeneratedBuffToOwner(owner, buff, 0, level.Delay);
        yield return Wait.Seconds(level.Delay);
        GoOff(owner, level.Damage);
        syncData.isActive = false;
    }
}
