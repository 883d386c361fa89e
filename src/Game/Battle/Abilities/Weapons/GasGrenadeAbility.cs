/*
 * Prepare turns GasDebuff into poison at the level's strength and gives it to the grenade's gas
 * cloud. If ApplyBuffToTargetOnExplosion is set, OnSpawn also prepares GasTargetDebuff and
 * attaches it to each thrown missile's explosion. The two poisons have separate strengths and
 * durations.
 */
namespace Game;

/// <summary>Throws a grenade that leaves a cloud of poison gas.</summary>
public sealed class GasGrenadeAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Duration = 1;
        public float DamagePerSecond = 100;
        public float Cooldown = 1;
        public float TargetBuffDuration = 1;
        public float TargetBuffDamagePerSecond = 100;

        /// <summary>
        /// The two TargetBuff values have an effect only with the explosion buff. Without it, the
        /// count covers just Duration, DamagePerSecond and Cooldown.
        /// </summary>
        public override int GetNumParameters(AbstractAbility owner) =>
            owner is GasGrenadeAbility { ApplyBuffToTargetOnExplosion: false } ? 3 : 5;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>If set, the grenade's explosion poisons its targets as well, not only the cloud.</summary>
    [Authored]
    public bool ApplyBuffToTargetOnExplosion;

    [Authored]
    public BuffData GasDebuff = new();

    [Authored]
    public BuffData GasTargetDebuff = new();

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool CanUse(Character owner) =>
        CanUseAbstractAbility(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        // Must come before MakePoison, which overwrites the buff's type and amount and reads its
        // period.
        FillFromCatalogue(GasDebuff);
        FillFromCatalogue(GasTargetDebuff);
        if (
            GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
            || !ApplyBuffToTargetOnExplosion
            || _weaponInstance is not MissileWeapon weapon
        )
            return;
        MakePoison(GasTargetDebuff, level.TargetBuffDamagePerSecond);
        GasTargetDebuff.duration = level.TargetBuffDuration;
        List<AbilityGeneratedBuffInfo> buffs = [new() { abilityId = Id, buffData = GasTargetDebuff }];
        // Subscribed once at spawn, so the missiles share one list and one buff object.
        weapon.OnThrow += missile => OverrideBuffs(missile.Explodable, buffs);
    }

    protected override void Prepare(Character owner)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        MakePoison(GasDebuff, level.DamagePerSecond);
        // The last argument is the radius in BrennickGrenadeAbility. This ability has no radius
        // among its upgrades and passes 0.
        GetMissileWeapon("Gas grenade")?.SetOverrideGasCloud(Id, [GasDebuff], level.Duration, 0);
    }

    private static void MakePoison(BuffData buff, float damagePerSecond)
    {
        buff.type = BuffData.Type.Health;
        buff.modificationType = BuffData.ModificationType.PeriodicAbsoluteAdd;
        // Converts damage per second into the amount per period, negative because it is added to
        // health. With 100 per second and a period of 0.5, each tick takes 50 health.
        buff.periodicAbsoluteAdd = -damagePerSecond * buff.period;
    }
}
