namespace Game;

/// <summary>A packet that grows with its owner's level.</summary>
public sealed class ExplosivePacketAbilityNew : ExplosivePacketAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Damage = 1;
        public float Radius = 1;
        public float Cooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level && _downMissileWeapon.Exists())
        {
            MissileWeapon.MissileDamageSettings figures = _downMissileWeapon.GetDefaultDamageSettings();
            (figures.Damage, figures.CastRadius) = (level.Damage, level.Radius);
            missile.Explodable.OverrideDamageByMissileWeaponSettings(figures);
        }
        base.HandleOnThrow(missile);
    }
}
