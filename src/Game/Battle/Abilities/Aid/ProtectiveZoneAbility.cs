namespace Game;

/// <summary>Places a zone in which characters take less damage.</summary>
public sealed class ProtectiveZoneAbility : ZoneAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float DamageMult = 1;
        public float Radius = 1;
        public float Duration = 1;
        public float Cooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        ZoneBuff.modificationType = BuffData.ModificationType.MultAdd;
        (ZoneBuff.add, ZoneBuff.mult) = (0, level.DamageMult);
        ZoneBuff.type = BuffData.Type.ReceivedDamageMultiplier;
        PlaceZone(owner, level.Radius, level.Duration, 0);
    }
}
