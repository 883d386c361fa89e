namespace Game;

/// <summary>
/// A cone of insects that turns with its owner. They damage enemies over time, make their aim worse and increase the
/// damage they take.
/// </summary>
public sealed class EllipticConeAbility : ConeAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Delay = 1;
        public float Damage = 1;
        public float RandomFireConeMult = 1;
        public float ReceivedDamageMult = 1;
        public float DPS = 1;
        public float Duration = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _aimBuff,
        _damageBuff,
        _receivedDamageBuff;

    public override DamageType DamageType => DamageType.MottleBugs;
    protected override bool IsFixed => false;
    protected override (float Delay, float Damage) LevelValues =>
        GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level ? (level.Delay, level.Damage) : default;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        Buffs =
        [
            .. CopyBuffs([_aimBuff], buff =>
                (buff.mult, buff.duration) = (level.RandomFireConeMult, level.Duration)
            ),
            .. CopyBuffs([_damageBuff], buff =>
                (buff.periodicAbsoluteAdd, buff.duration) = (-level.DPS, level.Duration)
            ),
            .. CopyBuffs([_receivedDamageBuff], buff =>
                (buff.mult, buff.duration) = (level.ReceivedDamageMult, level.Duration)
            ),
        ];
    }
}
