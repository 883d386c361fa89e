/*
 * OnSpawn copies the authored buffs with the level's duration and attaches them to each missile
 * when it is thrown. Prepare gives the weapon the level's damage, radius and fuse time. Both leave
 * the weapon's own values if there is no level.
 */
namespace Game;

/// <summary>Throws a grenade whose explosion gives buffs to those it hits.</summary>
public sealed class ImpactGrenadeAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Damage = 100;
        public float Delay = 3.5f;
        public float Radius = 1;
        public float Duration = 1;
        public int StackAmount = 1;
        public float StackCooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId[] _buffs = [];

    private List<AbilityGeneratedBuffInfo> _buffDatas = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) =>
        CanUseAbstractAbility(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        if (_weaponInstance is MissileWeapon weapon)
            weapon.OnThrow += missile => OverrideBuffs(missile.Explodable, _buffDatas);
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            _buffDatas = CopyBuffs(_buffs, buff => buff.duration = level.Duration);
    }

    protected override void Prepare(Character owner)
    {
        if (
            GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
            || GetMissileWeapon("Impact grenade") is not { } weapon
        )
            return;
        // Starts from the defaults, so settings other than damage and radius stay as the weapon
        // defines them.
        MissileWeapon.MissileDamageSettings settings = weapon.GetDefaultDamageSettings();
        settings.Damage = level.Damage;
        settings.CastRadius = level.Radius;
        weapon.OverrideDamageSettings(settings);
        weapon.SetOverrideGrenadeActivationTime(level.Delay);
    }
}
