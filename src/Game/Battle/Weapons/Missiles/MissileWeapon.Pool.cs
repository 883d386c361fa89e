using KNet;

namespace Game;

// The missile pool. Missiles are instantiated once, with network ids following the weapon's own, and reused.
public partial class MissileWeapon
{
    private PriorityMissile[] _missiles = [];
    private int _counter;
    private bool _isEmptyTold;

    public struct PriorityMissile
    {
        public AbstractMissile missile;

        /// <summary>Increases with each throw, so the lowest value is the oldest.</summary>
        public int priority;
    }

    public int PoolSize => _missiles.Length;
    protected ReadOnlySpan<PriorityMissile> Pool => _missiles;

    /// <summary>Network ids reserved per missile, including its child objects.</summary>
    protected virtual int IdsPerMissile => _missileTemplate.NetworkIdentity.reservedIdsCount + 1;

    /// <summary>Number of missiles in flight or planted.</summary>
    public int ActiveMissilesLength
    {
        get
        {
            int count = 0;
            foreach (PriorityMissile slot in _missiles)
                count += slot.missile.Object.IsActive ? 1 : 0;
            return count;
        }
    }

    /// <summary>Fills the pool with as many missiles as the reserved network ids allow.</summary>
    public void SetupMissileWeapon(Character? owner, AbstractAbility? abilityOwner)
    {
        bool isRecorded = owner is { NetworkIdentity.recordStatus: not RecordStatus.None };
        SceneObject holder = new(
            $"{_missileTemplate.Object.Name}Pool({Object.Name})",
            isRecorded ? owner!.Object.Parent : null
        );
        int step = _missileTemplate.NetworkIdentity.reservedIdsCount + 1;
        int id = FirstReservedId;
        _missiles = new PriorityMissile[NetworkIdentity.reservedIdsCount / IdsPerMissile];
        for (int i = 0; i < _missiles.Length; i++, id += step)
        {
            AbstractMissile missile = SceneObjectUtils.Instantiate(_missileTemplate, holder, false);
            if (NetworkIdentity.recordStatus != RecordStatus.None)
                missile.NetworkIdentity.TakeRecords(NetworkIdentity, id);
            missile.NetworkIdentity.objectId = id;
            missile.OnSpawn(abilityOwner, owner!);
            NetworkEnviroment.World.RegisterObject(missile.Object);
            _missiles[i].missile = missile;
        }
    }

    /// <summary>The first active missile.</summary>
    public AbstractMissile? GetActiveMissile()
    {
        foreach (PriorityMissile slot in _missiles)
            if (slot.missile.Object.IsActive)
                return slot.missile;
        return null;
    }

    /// <summary>
    /// Returns the missile that was inactive for the longest time. If all are active, removes and reuses the oldest.
    /// </summary>
    public AbstractMissile? GetNextMissile()
    {
        if (_missiles.Length == 0)
        {
            if (!_isEmptyTold)
                Logger.LogError($"{Object.Name} has reserved too few ids for a missile");
            _isEmptyTold = true;
            return null;
        }
        int best = FindOldest(false);
        if (best < 0)
        {
            best = FindOldest(true);
            _missiles[best].missile.Destroy();
        }
        _missiles[best].priority = ++_counter;
        return _missiles[best].missile;
    }

    /// <summary>Of several with the same priority, the last one.</summary>
    private int FindOldest(bool isActive)
    {
        int best = -1;
        for (int i = 0; i < _missiles.Length; i++)
            if (
                _missiles[i].missile.Object.IsActive == isActive
                && (best < 0 || _missiles[i].priority <= _missiles[best].priority)
            )
                best = i;
        return best;
    }
}
