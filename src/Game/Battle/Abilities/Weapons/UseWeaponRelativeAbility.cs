namespace Game;

/// <summary>Throws several grenades at once, in a fan.</summary>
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
        MissileWeapon.MissileDamageSettings figures = weapon.GetDefaultDamageSettings();
        figures.Damage = level.Damage;
        weapon.OverrideDamageSettings(figures);
        weapon.maxShotCount = level.GreandeCount;
    }
}
