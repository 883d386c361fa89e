/*
 * Starts the cooldown as soon as it is used, then plants through the base class's coroutine.
 * HandleOnThrow keeps the planted mines in order of age and makes room for each new one.
 */
using KNet;

namespace Game;

/// <summary>Plants mines. If there are too many, the oldest is removed.</summary>
public class MineAbility : PlantingAbility
{
    [Authored]
    private float _plantPropability = 0.2f;

    /// <summary>Bots plant a mine if the nearest enemy is farther away than this, in metres.</summary>
    [Authored]
    private float _plantDistance = 12;

    private readonly List<AbstractMissile> _plantedMissiles = [];

    public int MaxMissilesCount { get; private set; }
    /// <summary>
    /// With a limit of 3, two active mines on the ground and none on walls, 1 is left.
    /// </summary>
    public int UnplantedMissilesCount =>
        MaxMissilesCount
        - (_downMissileWeapon?.ActiveMissilesLength ?? 0)
        - (_frontMissileWeapon?.ActiveMissilesLength ?? 0);
    public bool IsNotTrapMine => this is not SlowingMineAbility;

    /// <summary>
    /// The ground weapon is required, so null fails; the wall weapon is optional, so null passes.
    /// </summary>
    public override bool CanUse(Character owner) =>
        base.CanUse(owner)
        && _downMissileWeapon.OrNull()?.CanAttack(owner) == true
        && _frontMissileWeapon.OrNull()?.CanAttack(owner) != false;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        // The limit is the pool size of the ground weapon, or 0 without one.
        MaxMissilesCount = _downMissileWeapon?.PoolSize ?? 0;
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        BotUtil.CheckChance(_plantPropability)
        && CanUse(owner)
        && BotUtil.GetClosestEnemy(owner, 0, out float distance) != null
        && distance > _plantDistance;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            Run(Plant(owner));
    }

    protected override void HandleOnThrow(AbstractMissile missile)
    {
        // Taking the missile out first avoids a duplicate and makes it the newest when it is added
        // again.
        _plantedMissiles.Remove(missile);
        _plantedMissiles.RemoveAll(m => !m.Exists() || !m.Object.IsActive);
        // With a limit of 3 and three active mines, the first is destroyed and the new one becomes
        // the third. The second condition protects the index if the limit is 0 and the list empty.
        if (_plantedMissiles.Count >= MaxMissilesCount && _plantedMissiles.Count > 0)
        {
            _plantedMissiles[0].Destroy();
            _plantedMissiles.RemoveAt(0);
        }
        _plantedMissiles.Add(missile);
        base.HandleOnThrow(missile);
    }
}
