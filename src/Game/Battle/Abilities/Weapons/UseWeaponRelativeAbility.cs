namespace Game;

/// <summary>Throws several grenades at once, spread to both sides.</summary>
public sealed class UseWeaponRelativeAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Damage = 100;
        public int GreandeCount = 1;
        public float Cooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    protected override int Shots => GetCurrentAbilityUpgrade(AbilityUpgrades)?.GreandeCount ?? 1;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    protected override void Prepare(Character owner)
    {
        if (
            GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
            || GetMissileWeapon("Impact grenade") is not { } weapon
        )
            return;
        MissileWeapon.MissileDamageSettings settings = weapon.GetDefaultDamageSettings();
        settings.Damage = level.Damage;
        weapon.OverrideDamageSettings(settings);
        weapon.maxShotCount = level.GreandeCount;
    }
}
