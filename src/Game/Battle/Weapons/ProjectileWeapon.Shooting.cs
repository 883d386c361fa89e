using KNet;

namespace Game;

// The calculation of a shot. All peers seed the random generator with the same value and use it in the same order, so
// they get the same bullets.
public sealed partial class ProjectileWeapon
{
    /// <summary>How long a client uses the replicated spread of the server's last shot, in milliseconds.</summary>
    private const int ReplayedSpreadMs = 299;

    private static readonly Hit[] Hits = new Hit[100];

    private Character? _owner;
    private int _randomSeed = -1;
    private Emitter? _shellEmitterInstance;

    protected override void OnWake()
    {
        base.OnWake();
        _randomSeed = RandomUtils.Next(int.MaxValue);
        if (NetworkEnviroment.IsServer)
            return;
        PrepareTrails();
        if (_shellEmitterTemplate.Exists())
            _shellEmitterInstance = SceneObjectUtils
                .Instantiate(_shellEmitterTemplate, _shellEmitterRoot ?? Object)
                .GetBelow<Emitter>(true);
        if (!_laserBeamTemplate.Exists())
            return;
        AddEvent(EventType.OnLateUpdate);
        AddEvent(EventType.OnFixedUpdate);
    }

    /// <summary>Points the weapon at a position, or straight ahead if the owner has no target.</summary>
    public override void Aim(Vector3 point)
    {
        Character? owner = GetOwner();
        // What the owner sees over or past his cover, he must also hit.
        if (!_ignoreAim && owner.Exists() && owner.aim.Exists())
            _fireCone.Object.Position = owner.aim.GetPointOfViewPosition();
        if (
            _ignoreAim
            || syncData.blockAim
            || owner.Exists() && owner.aim.Exists() && !owner.aim.sync.aimTarget.Exists()
        )
            ResetFireCone(owner);
        else
            _fireCone.LookAt(point);
    }

    private void ResetFireCone(Character? owner)
    {
        if (owner.Exists() && owner.CurrentControllable == null)
            // Slightly downwards, so that the shots don't pass over crouching enemies.
            _fireCone.LookAt(owner.Object.ToWorld(new(0, 0.9f, 10)));
        else
            _fireCone.Object.Rotation = Object.Rotation;
        // Clients keep the rotation of the server's last shot, whose target may be dead already.
        if (!NetworkEnviroment.IsClient)
            syncData.fireConeRotation = _fireCone.Object.Rotation;
    }

    public override void MakeAttack(Character owner, int time)
    {
        ProjectileWeaponSettings? settings = GetSettings(owner) as ProjectileWeaponSettings;
        if (!NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            MakeShots(settings, owner, time, logical: true, physical: false, visual: false);
        MakeShots(settings, owner, time, logical: false, physical: true, visual: true);
        _shellEmitterInstance.OrNull()?.Emit(1);
        makeAttackAction?.Invoke();
    }

    /// <summary>
    /// The factors by which the owner and his posture change the width, height and range of the cone of fire.
    /// </summary>
    public void GetAccuracyValues(
        Character? owner,
        ProjectileWeaponSettings? settings,
        out float horizontal,
        out float vertical,
        out float range
    )
    {
        float spread = 1;
        range = 1;
        if (owner.Exists())
        {
            spread = owner.modificators.AccuracyMult;
            if (owner.modificators.accuracyMultsByHeroClass.TryGetValue(Class.value, out ModifiedValue? own))
                spread *= own.GetWithInternalBaseValue();
            if (owner.buffLogic.Exists())
                spread *= owner.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.FireConeMultiplier);
            range = owner.modificators.FireRangeMult;
        }
        horizontal = spread * (settings?.fireConeHorizontalAngleMult ?? 1);
        vertical = spread * (settings?.fireConeVerticalAngleMult ?? 1);
        if (NetworkEnviroment.IsServer)
        {
            (syncData.horizontalAccuracy, syncData.verticalAccuracy) = (horizontal, vertical);
            syncData.range = range;
            syncData.fireConeRotation = _fireCone.Object.Rotation;
        }
        else if (
            NetworkEnviroment.IsClient
            && !MathUtils.IsNearlyZero(syncData.range)
            && NetworkEnviroment.TimeManager.CurrentTime - syncData.lastTimeFired <= ReplayedSpreadMs
        )
        {
            (horizontal, vertical) = (syncData.horizontalAccuracy, syncData.verticalAccuracy);
            range = syncData.range;
            // A gun that ignores its owner's aim fires straight ahead, and may have turned since the server sent this.
            if (!_ignoreAim)
                _fireCone.Object.Rotation = syncData.fireConeRotation;
        }
    }

    /// <param name="logical">Whether to apply damage and buffs.</param>
    /// <param name="physical">Whether to push the objects that are hit, and to show the effects of the hits.</param>
    /// <param name="visual">Whether to show the trails.</param>
    public void MakeShots(
        ProjectileWeaponSettings? settings,
        Character? owner,
        int time,
        bool logical,
        bool physical,
        bool visual
    )
    {
        int seed = time + NetworkIdentity.objectId;
        if (NetworkEnviroment.IsOffline)
            seed += _randomSeed;
        else if (NetworkEnviroment.IsServer)
            // Clients get the time of a shot from its packet, which is written in the next step.
            seed += NetworkEnviroment.Settings.MsInFixedUpdate;
        _owner = owner;
        Rng chance = Rng.Shared;
        chance.Seed((uint)seed);
        int count = chance.Range(_minBulletsPerShotCount, _maxBulletsPerShotCount);
        GetAccuracyValues(owner, settings, out float horizontal, out float vertical, out float range);
        if (NetworkEnviroment.IsServer)
            syncData.lastTimeFired = NetworkEnviroment.TimeManager.CurrentTime;

        int mask = GameplayConfig.Instance.projectileWeaponRaycastLayer;
        Vector3 start = _fireCone.Object.Position;
        int hitsShown = 0;
        for (int bullet = 1; bullet <= count; bullet++)
        {
            Vector3 end = _fireCone.GetRandomDirection(
                horizontal,
                vertical,
                range,
                _evenDistribution,
                (float)bullet / (count + 1)
            );
            Vector3 direction = Vector3.Normalize(end - start);
            Vector3 normal = -direction;
            int budget = _densityThreshold;
            int hits = budget < 1 ? 0 : Physics.RayAll(start, direction, _fireCone.Height, mask, true, Hits);
            for (int i = 0; i < hits && budget > 0; i++)
            {
                ref Hit hit = ref Hits[i];
                ColliderMaterial? material = hit.Collider.GetMaterial();
                if (material.Exists())
                {
                    if (owner.Exists() && IsOwn(material, owner))
                        continue;
                    if (logical && !HitTarget(hit, material, settings, owner, count))
                        return;
                    if (physical)
                    {
                        Vector3 force = direction * (_bulletHitForceImpact * budget / _densityThreshold);
                        bool isHeard = hitsShown++ < _maxBulletHitsCount;
                        material.HandleBulletHitForce(hit, this, force, owner, isHeard);
                        material.HandlePlayEffectHit(hit, this, force, owner, isHeard);
                    }
                    material.ModifyDensity(ref budget);
                    if (chance.Range(0f, _densityThreshold) >= budget)
                        budget = 0;
                }
                else if (!hit.Collider.IsTrigger && !hit.Collider.Mover.Exists())
                    budget = 0;
                if (!_ignorePlayer)
                    (end, normal) = (hit.Point, hit.Normal);
            }
            if (visual)
                ShowTrails(owner, end);
            if (logical && _bulletExplodable.Exists())
                _bulletExplodable.Explode(end, normal, owner);
        }
    }

    /// <summary>
    /// Bullets start inside the owner's own colliders, and those fired downwards would hit the mounted gun they come from.
    /// </summary>
    private static bool IsOwn(ColliderMaterial material, Character owner) =>
        material.character == owner
        || owner.CurrentControllable?.Health.OrNull() is { } seat && material.Health == seat;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The static buffer would keep the objects of a finished battle in memory.
        Array.Clear(Hits);
    }

    /// <summary>
    /// Applies damage and buffs to an object. Returns false if it is a teammate, who stops all bullets of the shot.
    /// </summary>
    private bool HitTarget(
        in Hit hit,
        ColliderMaterial material,
        ProjectileWeaponSettings? settings,
        Character? owner,
        int count
    )
    {
        Character? target = material.character.OrNull();
        bool isFriend = target != null && owner.Exists() && target.GetTeamId() == owner.GetTeamId();
        if (
            isFriend
            && !GameplayConfig.Instance.isFriendlyFireEnabled
            && !_forceFriendlyFire
            && DamageType != DamageType.StationaryMachineGun
        )
            return false;
        if (material.Health is { } health)
            material.HandleBulletHitDamage(
                hit,
                GetBulletDamage(health, settings, owner, count),
                new(owner, null, DamageType, armorPiercer)
            );
        if (target == null || isFriend)
            return true;
        if (_dpsDamagePerSecond >= 1)
            AddDps(
                target,
                owner,
                _dpsDamagePerSecond,
                _dpsDamageDurationSeconds,
                _dpsDamageTypeOverride,
                _dpsDamageArmorPiercer
            );
        if (!owner.Exists() || !target.buffLogic.Exists())
            return true;
        ImpactDealer dealer = new(owner, null, _damageType);
        foreach (BuffId buff in _weaponBuffs)
            if (buff.value != 0)
                target.buffLogic.ApplyBuff(buff, NetworkEnviroment.TimeManager.CurrentTime, dealer);
        foreach (AbilityGeneratedBuffInfo buff in weaponGeneratedBuffs)
            target.buffLogic.ApplyAbilityGeneratedBuffFromData(buff, dealer);
        return true;
    }

    /// <summary>The damage of one bullet. The bullets of a shot share its damage.</summary>
    private int GetBulletDamage(
        Health health,
        ProjectileWeaponSettings? settings,
        Character? owner,
        int count
    )
    {
        float factor = settings?.bulletDamageMult ?? 1;
        if (owner.Exists())
        {
            factor *= owner.modificators.BulletDamageMult;
            if (_isMainWeapon)
                factor *= owner.modificators.PrimaryWeaponDamageMult;
        }
        int damage = (int)(_damageSettings.GetDamage(health) / count * factor);
        // This multiplier is rounded down to a whole number.
        if (owner.Exists() && owner.buffLogic.Exists())
            damage *= (int)owner.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.WeaponDamageMultiplier);
        if (Health.DebugDamageAndSkipIt)
            Logger.LogWarning($"ProjectileWeapon damage mult: {factor}");
        return damage;
    }
}
