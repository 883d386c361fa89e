namespace Game;

/// <summary>A cone of fire that stays where it started and sets enemies on fire.</summary>
public sealed class FireWaveAbility : ConeAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Delay = 1;
        public float Damage = 1;
        public float BuffDuration = 1;
        public float DPS = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId[] _buffs = [];

    public override DamageType DamageType => DamageType.FireWave;
    protected override bool IsFixed => true;
    protected override (float Delay, float Damage) LevelValues =>
        GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level ? (level.Delay, level.Damage) : default;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            Buffs = CopyBuffs(_buffs, buff =>
                (buff.duration, buff.periodicAbsoluteAdd) = (level.BuffDuration, -level.DPS)
            );
    }
}
