using KNet;

namespace Game;

/// <summary>Fires several shots that also damage their targets over time.</summary>
public sealed class RifleShotAbility : OwnWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Delay = 1;
        public float ShotRate = 1;
        public int ShotCount = 1;
        public float DamageMultiplier = 1;
        public int MinBulletsPerShotCount = 1;
        public int MaxBulletsPerShotCount = 1;
        public float BuffDamagePerSecond = 1;
        public float BuffPeriod = 1;
        public float BuffDuration = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private BuffId _shotBuff;

    [Authored]
    private float _useProbability = 0.3f;

    [Authored]
    private float _activationAngle = 35;

    [Authored]
    private float _minUseRadius = 10;

    [Authored]
    private float _maxUseDistance = 20;

    private AbilityGeneratedBuffInfo? _shotBuffInstance;
    private (int Min, int Max)? _usualBullets;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.WantsToShoot(owner, _useProbability, _minUseRadius, _maxUseDistance, _activationAngle);

    protected override IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            yield break;
        _shotBuffInstance ??= CopyBuffs([_shotBuff], buff =>
                (buff.period, buff.duration, buff.periodicAbsoluteAdd) = (
                    level.BuffPeriod,
                    level.BuffDuration,
                    -level.BuffDamagePerSecond
                )
            )
            .FirstOrDefault();
        if (weapon is ProjectileWeapon gun)
        {
            _usualBullets = (gun.MinBulletsPerShotCount, gun.MaxBulletsPerShotCount);
            (gun.MinBulletsPerShotCount, gun.MaxBulletsPerShotCount) = (
                level.MinBulletsPerShotCount,
                level.MaxBulletsPerShotCount
            );
        }
        MultiplyDamage(owner, level.DamageMultiplier);
        weapon.AddGeneratedBuff(_shotBuffInstance);
        weapon.syncData.superShotActive = true;
        yield return Wait.For(Raise(owner, weapon));
        double next = Clock.Now + level.Delay;
        while (Clock.Now < next)
            yield return Wait.Step;
        for (int i = 0; i < level.ShotCount; i++)
        {
            owner.weapon.UpdateWeaponTransform(weapon);
            owner.aim.Aim(weapon);
            weapon.Attack(owner, NetworkEnviroment.TimeManager.CurrentTime);
            next += level.ShotRate;
            while (Clock.Now < next)
                yield return Wait.Step;
        }
    }

    protected override void Undo(Character owner, AbstractWeapon weapon)
    {
        if (_shotBuffInstance != null)
            weapon.RemoveGeneratedBuff(_shotBuffInstance);
        if (weapon is ProjectileWeapon gun && _usualBullets is { } usual)
            (gun.MinBulletsPerShotCount, gun.MaxBulletsPerShotCount) = usual;
        _usualBullets = null;
    }
}
