namespace Game;

/// <summary>Throws a grenade that creates a cloud of fog.</summary>
public sealed class YorraGrenadeAbility : UseWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Radius = 3;
        public float Duration = 20;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override void OnSpawnGasCloud(Character owner, GasCloud cloud)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            cloud.OverrideDurationAndRadius(level.Duration, level.Radius);
    }
}
