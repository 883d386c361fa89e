using KNet;

namespace Game;

/// <summary>Shoots a fireball, which explodes at the latest after a certain distance.</summary>
public sealed class FireBallAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Damage = 100;
        public float DPS = 1;
        public float BuffDuration = 1;
        public float Distance = 35;
    }

    [Authored]
    private WeaponId _weaponId;

    [Authored]
    private BuffId _buff;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _useProbability = 0.3f;

    [Authored]
    private float _activationAngle = 75;

    [Authored]
    private float _minUseRadius = 5;

    [Authored]
    private float _maxUseDistance = 30;

    private MissileWeapon? _weaponInstance;
    private List<AbilityGeneratedBuffInfo> _buffData = [];

    public override DamageType DamageType => WeaponTemplate?.DamageType ?? DamageType.None;
    public override AbstractWeapon? WeaponTemplate => GameDataConfig.Instance.GetWeapon(_weaponId)?.asset;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _weaponInstance = SpawnWeapon<MissileWeapon>(owner, _weaponId, ref freeNetworkId, skins);
        if (_weaponInstance == null || GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        MissileWeapon.MissileDamageSettings settings = _weaponInstance.GetDefaultDamageSettings();
        settings.Damage = level.Damage;
        _weaponInstance.OverrideDamageSettings(settings);
        _buffData = CopyBuffs([_buff], buff =>
            (buff.duration, buff.periodicAbsoluteAdd) = (level.BuffDuration, -level.DPS)
        );
        _weaponInstance.OnThrow += missile =>
        {
            OverrideBuffs(missile.Explodable, _buffData);
            Run(ExplodeDistance(missile, missile.Object.Position, level.Distance));
        };
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.WantsToShoot(owner, _useProbability, _minUseRadius, _maxUseDistance, _activationAngle);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            _weaponInstance.OrNull()?.MakeAttack(owner, NetworkEnviroment.TimeManager.CurrentTime);
    }

    private static IEnumerator<Wait> ExplodeDistance(AbstractMissile missile, Vector3 from, float distance)
    {
        while (missile.Exists() && Vector3.Distance(missile.Object.Position, from) < distance)
        {
            if (!missile.Object.IsActive)
                yield break;
            yield return Wait.Frame;
        }
        if (missile.Exists() && missile.Object.IsActive && missile is Rocket rocket)
            rocket.ExplodeToGround(rocket.Object.Position);
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _weaponInstance.OrNull()?.ResetAmmo(owner);
    }
}
