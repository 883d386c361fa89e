using KNet;

namespace Game;

/// <summary>
/// Places a zone at its owner's feet that gives buffs. <see cref="_auraSettings"/> says who gets them.
/// </summary>
public abstract class ZoneAbility : AbstractAbility
{
    [Authored]
    private float _useProbability = 0.3f;

    /// <summary>Bots use the ability if an enemy who has damaged them is at most this far away, in metres.</summary>
    [Authored]
    private float _maxDistanceToEnemy = 30;

    /// <summary>
    /// The buff that the zone gives. Content sets its id; the values come from the catalogue and the ability's level.
    /// </summary>
    [Authored]
    public BuffData ZoneBuff = new();

    [Authored]
    private AuraBuffSettings _auraSettings;

    [Authored]
    private DynamicObjectSpawner _areaObjectSpawner = null!;

    public override bool CanUse(Character owner) => base.CanUse(owner) && owner.CurrentControllable == null;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        FillFromCatalogue(ZoneBuff);
        _areaObjectSpawner.Init(NetworkIdentity, owner.GetTeamId());
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.CheckChance(_useProbability)
        && BotUtil.GetClosestEnemyWhoDamagedOwner(owner, out float distance) != null
        && distance <= _maxDistanceToEnemy;

    protected void PlaceZone(Character owner, float radius, float duration, int health)
    {
        if (
            NetworkEnviroment.IsClient
            || _areaObjectSpawner.SpawnObject() is not ProtectiveZoneEffectArea zone
        )
            return;
        ZoneBuff.duration = 1;
        _auraSettings.buffsToApply?.Clear();
        _auraSettings.buffsToApplyOverride = [new() { abilityId = Id, buffData = ZoneBuff }];
        _auraSettings.radius = radius;
        _auraSettings.useCasterAsOrigin = false;
        if (health > 0)
            zone.Health?.SetMaxValue(health);
        // It must not hang in the air if its owner is falling or stands on a vehicle.
        zone.Object.Position = GameplayConfig.Instance.FindGround(owner.Object.Position);
        zone.Init(owner, _auraSettings, duration, zone.Object);
        zone.OnSpawned();
    }
}
