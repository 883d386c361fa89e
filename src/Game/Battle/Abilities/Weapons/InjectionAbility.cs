/*
 * Using the weapon doesn't give the buff by itself. Prepare stores the owner, and
 * OnExternalUsageCall, which gets no owner of its own, later applies the buff to him with the
 * level's strength and duration.
 */
namespace Game;

/// <summary>Injects its owner with a drug that gives him one buff.</summary>
public sealed class InjectionAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Mult = 1;
        public float Cooldown = 1;
        public float Duration = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    public BuffId Buff;

    private Character? _owner;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool CanUse(Character owner) =>
        CanUseAbstractAbility(owner) && owner.CurrentControllable == null;

    protected override void Prepare(Character owner) => _owner = owner;

    public override void OnExternalUsageCall()
    {
        // Does nothing if there is no level, the buff isn't found, or the owner is unset or gone.
        if (
            GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
            || !_owner.Exists()
            || AbilitiesConfig.Instance.GetBuffForModification(Buff) is not { } buff
        )
            return;
        buff.mult = level.Mult;
        ApplyGeneratedBuffToOwner(_owner, buff, 0, level.Duration);
    }
}
