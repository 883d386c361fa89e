using KNet;

namespace Game;

/// <summary>Turns its owner left and right while he shoots all the time.</summary>
public sealed class MadShotAbility : OwnWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float ShotTime = 5;
        public float ShotDelay = 0.05f;
        public float DamageMultipler = 1;
        public float AngleRate = 35;
        public float RotationSpeed = 5;
        public float HorizontalAngle = 9;
        public float VerticalAngle = 9;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _useProbability = 0.3f;

    private bool _isSpraying;
    private float angle;
    private float totalTime;
    private (float Horizontal, float Vertical) _usualCone;
    private DamageType _usualType;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && attackTarget.Exists()
        && BotUtil.IsUnderFire(owner);

    protected override IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            yield break;
        yield return Wait.For(Raise(owner, weapon));
        weapon.syncData.blockAim = weapon.syncData.superShotActive = true;
        if (weapon is ProjectileWeapon gun)
        {
            _usualCone = (gun.FireCone.HorizontalAngle, gun.FireCone.VerticalAngle);
            (gun.FireCone.HorizontalAngle, gun.FireCone.VerticalAngle) = (
                level.HorizontalAngle,
                level.VerticalAngle
            );
        }
        MultiplyDamage(owner, level.DamageMultipler);
        (_usualType, weapon.DamageType) = (weapon.DamageType, DamageType.Ability);
        (angle, totalTime, _isSpraying) = (owner.Object.Angles.Y, 0, true);
        double end = Clock.Now + level.ShotTime;
        for (double next = Clock.Now; next < end; )
        {
            next += level.ShotDelay;
            while (Clock.Now < next)
                yield return Wait.Step;
            weapon.Aim(owner.Object.Position + owner.Object.Forward * 20 + Vector3.UnitY);
            weapon.Attack(owner, NetworkEnviroment.TimeManager.CurrentTime);
        }
    }

    protected override void Undo(Character owner, AbstractWeapon weapon)
    {
        weapon.syncData.blockAim = false;
        if (!_isSpraying)
            return;
        _isSpraying = false;
        weapon.DamageType = _usualType;
        if (weapon is ProjectileWeapon gun)
            (gun.FireCone.HorizontalAngle, gun.FireCone.VerticalAngle) = _usualCone;
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (
            NetworkEnviroment.IsClient
            || !_isSpraying
            || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level
        )
            return;
        totalTime += Clock.Delta;
        owner.weapon.UpdateWeaponTransform(owner.weapon.CurrentFireWeapon);
        float swing = Trig.Sin(totalTime * level.RotationSpeed) * level.AngleRate;
        owner.Object.LocalRotation = Ease.FromAngles(0, angle + swing, 0);
    }
}
