namespace Game;

/// <summary>Places a zone that heals its owner and his team.</summary>
public sealed class HealBoxAbility : ZoneAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Duration = 1;
        public float Radius = 1;
        public float HealAmountSec = 1;
        public float HealBoxHp = 1;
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
        ZoneBuff.modificationType = BuffData.ModificationType.PeriodicAbsoluteAdd;
        ZoneBuff.periodicAbsoluteAdd = level.HealAmountSec;
        ZoneBuff.type = BuffData.Type.Health;
        PlaceZone(owner, level.Radius, level.Duration, (int)level.HealBoxHp);
    }
}
