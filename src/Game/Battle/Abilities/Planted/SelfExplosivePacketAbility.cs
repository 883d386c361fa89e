using KNet;

namespace Game;

/// <summary>
/// An explosive with a timer. It is planted or, if <see cref="_canAttach"/> is off, stays with its owner, who is hurt
/// when it explodes.
/// </summary>
public sealed class SelfExplosivePacketAbility : PlantingAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Radius = 1;
        public float Damage = 100;
        public float Cooldown = 1;
        public float OwnerDamagePercent = 30;
    }

    private const int DetonatorState = 1;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private bool _canAttach;

    [Authored]
    private float _delayAfterPlanting = 3;

    [Authored]
    private bool _explodeOnDeath;

    [Authored]
    private float _delayAfterDeath = 5;

    private AbstractMissile? _activePacket;

    protected override bool CanAttach => _canAttach;
    public override float AfterDeathExplosionDelay => _delayAfterDeath;
    public override float Duration => _delayAfterPlanting;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) =>
        base.CanUse(owner) && !_planting && !_activePacket.Exists();

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        owner.Health.onDeath += _ =>
        {
            if (_explodeOnDeath && _activePacket.OrNull() is { } packet && !NetworkEnviroment.IsClient)
                BattleManager.Instance.Run(ExplodeLater(owner, packet));
            _planting = false;
        };
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        _activePacket = null;
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient)
            return;
        if (_frontMissileWeaponId.value != 0)
            SetupWeapon(_frontMissileWeapon);
        SetupWeapon(_downMissileWeapon);
        syncData.abilityState = DetonatorState;
        syncData.hasStackCooldown = true;
        syncData.stackCooldownStartTime = syncData.cooldownStartTime;
        syncData.stackCooldownEndTime = After(syncData.cooldownStartTime, _stackCooldown);
        Run(PlantExplosive(owner));
    }

    private void SetupWeapon(MissileWeapon? weapon)
    {
        if (GetCurrentAbilityUpgrade(AbilityUpgrades) is not { } level)
            return;
        if (!weapon.Exists())
        {
            Logger.LogError("Self explosive packet ability - weapon instance is null!");
            return;
        }
        MissileWeapon.MissileDamageSettings settings = weapon.GetDefaultDamageSettings();
        (settings.Damage, settings.CastRadius) = (level.Damage, level.Radius);
        weapon.OverrideDamageSettings(settings);
    }

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        base.HandleOnThrow(missile);
        _activePacket = missile;
        if (!_canAttach)
            missile.Object.IsActive = false;
    }

    private IEnumerator<Wait> PlantExplosive(Character owner)
    {
        yield return Wait.For(Plant(owner));
        while (_planting)
            yield return Wait.Frame;
        yield return Wait.Seconds(_delayAfterPlanting);
        if (!_activePacket.Exists())
            yield break;
        AbstractMissile packet = _activePacket;
        if (!_canAttach && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
        {
            Health health = owner.Health;
            int price = (int)(level.OwnerDamagePercent * health.GetMaxValue() / 100);
            health.SetValue(health.GetValue() - price, ImpactDealer.empty);
        }
        Explode(owner, packet);
    }

    /// <summary>
    /// Explodes some time after the owner's death. An explosive that he carried explodes where he died.
    /// </summary>
    private IEnumerator<Wait> ExplodeLater(Character owner, AbstractMissile packet)
    {
        Vector3 place = owner.Object.Position;
        yield return Wait.Seconds(_delayAfterDeath);
        if (packet.Exists() && _activePacket == packet)
            Explode(owner, packet, place);
    }

    private void Explode(Character owner, AbstractMissile packet, Vector3? place = null)
    {
        _activePacket = null;
        if (_canAttach && !packet.Object.IsActive)
            return;
        packet.Object.IsActive = true;
        packet.Explode(_canAttach ? packet.Object.Position : place ?? owner.Object.Position);
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        if (!_explodeOnDeath)
            _activePacket = null;
    }
}
