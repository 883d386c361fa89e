/*
 * Gives its owner up to three timed buffs, for speed, damage and dashes, with the strength and
 * length of the current upgrade. Use runs the base part on every peer, but only a peer that isn't
 * a client applies the buffs.
 */
using KNet;

namespace Game;

/// <summary>For some seconds, its owner runs faster, deals more damage and can dash more often.</summary>
public sealed class AccelerationAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Duration = 5;
        public float DashMult = 1;
        public float DamageMult = 1;
        public float SpeedMult = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _speedBuff,
        _damageBuff,
        _dashBuff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    /// <summary>
    /// Without a current upgrade this is 0, and Use applies no buffs either.
    /// </summary>
    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        Apply(_speedBuff, 0, level.SpeedMult);
        Apply(_damageBuff, 1, level.DamageMult);
        Apply(_dashBuff, 2, level.DashMult);

        // Writes the upgrade's multiplier into the buff before applying it. An id without a buff
        // is skipped, and the others still apply. Each of the three has its own index.
        void Apply(BuffId id, int index, float mult)
        {
            if (AbilitiesConfig.Instance.GetBuffForModification(id) is not { } buff)
                return;
            buff.mult = mult;
            ApplyGeneratedBuffToOwner(owner, buff, index, level.Duration);
        }
    }
}
