/*
 * Drops the pooled missiles as bombs, with one ground marker for each. PlaceTargetEffect shows the
 * markers one after another, and LaunchAirStrike activates the bombs in the same index order and
 * hides each marker one delay after its bomb. Neither routine positions a marker. Both index their
 * arrays directly, so count must not exceed the pool size.
 */
using KNet;

namespace Game;

/// <summary>An air strike: marks positions on the ground, and then drops a bomb on each of them.</summary>
public abstract class StrikeWeapon : MissileWeapon
{
    [Authored]
    protected SceneObject _targetEffectTemplate = null!;

    /// <summary>The markers on the ground, one for each missile.</summary>
    protected SceneObject[] _targetsEffects = [];

    /// <summary>
    /// Adds the marker's ids to the missile's. If a missile reserves 2 ids and a marker 1, this is
    /// 3 + 2 = 5, so a weapon with 20 reserved ids gets 4 missiles.
    /// </summary>
    protected override int IdsPerMissile =>
        base.IdsPerMissile + 1 + (_targetEffectTemplate.Get<NetworkIdentity>()?.reservedIdsCount ?? 0);

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
        // The missiles' ids come first without gaps, then those of the markers: with 4 missiles of
        // 3 ids each, the markers start at FirstReservedId + 12. The base call must come before,
        // because it fills the pool.
        int id = FirstReservedId + Pool.Length * base.IdsPerMissile;
        _targetsEffects = new SceneObject[Pool.Length];
        for (int i = 0; i < _targetsEffects.Length; i++)
        {
            SceneObject marker = SceneObjectUtils.Instantiate(_targetEffectTemplate, null, false);
            if (marker.Get<NetworkIdentity>() is { } identity)
            {
                identity.objectId = id;
                id += identity.reservedIdsCount + 1;
                NetworkEnviroment.World.RegisterObject(marker);
            }
            _targetsEffects[i] = marker;
        }
    }

    protected IEnumerator<Wait> PlaceTargetEffect(int count, float delay)
    {
        for (int i = 0; i < count && this.Exists(); i++)
        {
            _targetsEffects[i].IsActive = true;
            yield return Wait.Seconds(delay);
        }
    }

    /// <summary>Drops the bombs. Continues even if the owner dies.</summary>
    protected IEnumerator<Wait> LaunchAirStrike(Character owner, int count, float lockTime, float delay)
    {
        if (lockTime > 0)
            yield return Wait.Seconds(lockTime);
        for (int i = 0; i < count && this.Exists(); i++)
        {
            AbstractMissile bomb = Pool[i].missile;
            bomb.SetOwner(owner);
            bomb.Object.IsActive = true;
            Prepare(bomb, owner);
            yield return Wait.Seconds(delay);
            // The weapon may have been destroyed during the wait.
            if (this.Exists())
                _targetsEffects[i].IsActive = false;
        }
    }
}
