namespace Game;

/// <summary>For some seconds, the owner's weapon deals more damage and uses no ammunition.</summary>
public sealed class WeaponDamageAbility : OwnWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float DamageMult = 1;
        public float Duration = 1;
        public float Cooldown = 1;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _activationAngle = 75;

    [Authored]
    private float _maxUseDistance = 30;

    [Authored]
    private float _minUseRadius = 5;

    [Authored]
    private float _useProbability = 0.3f;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.WantsToShoot(owner, _useProbability, _minUseRadius, _maxUseDistance, _activationAngle);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        _effectTime = Duration;
        base.Use(owner, cooldownMultiplier);
    }

    protected override IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon)
    {
        UpgradeData? level = GetCurrentAbilityUpgrade(AbilityUpgrades);
        MultiplyDamage(owner, level?.DamageMult ?? 2);

        owner.reload.OrNull()?.FinishReload();
        weapon.syncData.superShotActive = true;
        yield return Wait.Seconds(level?.Duration ?? 3.5f);
    }
}
