using KNet;

namespace Game;

/// <summary>Gives its owner a buff for some seconds.</summary>
public sealed class ImmuneAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Duration = 5;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _buff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (
            !NetworkEnviroment.IsClient
            && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level
            && AbilitiesConfig.Instance.GetBuffForModification(_buff) is { } buff
        )
            ApplyGeneratedBuffToOwner(owner, buff, 0, level.Duration);
    }
}
