/*
 * Overrides the missile's damage settings at the moment it is thrown, then lets the base class
 * record it. Without an upgrade level or a ground weapon the missile keeps its own settings.
 */
namespace Game;

/// <summary>An <see cref="ExplosivePacketAbility"/> whose damage and radius depend on the hero's level.</summary>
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
            // Starts from the ground weapon's defaults, even for a missile on a wall, so that
            // settings other than damage and radius keep their values.
            MissileWeapon.MissileDamageSettings settings = _downMissileWeapon.GetDefaultDamageSettings();
            (settings.Damage, settings.CastRadius) = (level.Damage, level.Radius);
            missile.Explodable.OverrideDamageByMissileWeaponSettings(settings);
        }
        base.HandleOnThrow(missile);
    }
}
