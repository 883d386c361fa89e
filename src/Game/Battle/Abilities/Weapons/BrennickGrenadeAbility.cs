/*
 * OnSpawn prepares the puddle's buffs from the current level, and Prepare hands them to the
 * grenade weapon with the level's duration and radius. The base class handles the weapon itself.
 */
namespace Game;

/// <summary>Throws a grenade that leaves a burning puddle, which also slows down those inside.</summary>
public sealed class BrennickGrenadeAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Duration = 1;
        public float Radius = 1;
        public float SpeedMult = 1;
        public float DPS = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId[] _buffs = [];

    private BuffData[] _buffDatas = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    /// <summary>
    /// Calls CanUseAbstractAbility instead of base.CanUse, and refuses while the owner is in a
    /// controllable.
    /// </summary>
    public override bool CanUse(Character owner) =>
        CanUseAbstractAbility(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        // The damage is negated because the buff adds to health: a DPS of 30 becomes -30. Without
        // a level the array stays empty, and Prepare skips the override too.
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            _buffDatas =
            [
                .. CopyBuffs(_buffs, buff =>
                        (buff.mult, buff.periodicAbsoluteAdd) = (level.SpeedMult, -level.DPS)
                    )
                    .Select(info => info.buffData),
            ];
    }

    protected override void Prepare(Character owner)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            GetMissileWeapon("Gas grenade")
                ?.SetOverrideGasCloud(Id, _buffDatas, level.Duration, level.Radius);
    }
}
