using KNet;

namespace Game;

/// <summary>Strikes the ground, which damages and slows down the enemies around.</summary>
public sealed class HitGroundAbility : BlastAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Damage = 1;
        public float Radius = 1;
        public float SlowDown = 1;
        public float SlowDownTime = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _buff;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        UpgradeData? level = GetCurrentAbilityUpgrade(AbilityUpgrades);
        EffectScale = (level?.Radius ?? 3) / 3;
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || level == null)
            return;
        // The ability doesn't use up charges: only the cooldown limits it.
        syncData.currentCount++;
        if (_buff.value != 0)
        {
            // Content decides whether the buff sets the speed or multiplies it, so both values are filled in.
            OverrideBuffs(Blast, CopyBuffs([_buff], buff =>
                {
                    buff.duration = level.SlowDownTime;
                    buff.set = buff.mult = level.SlowDown;
                }));
            Blast.BuffsToApply.radius = level.Radius;
        }
        Blast.CastRadius = level.Radius;
        Explode(owner, level.Damage);
    }
}
