using KNet;

namespace Game;

// Missiles are made once, with ids above the weapon's own, and thrown again and again.
public partial class MissileWeapon
{
    private PriorityMissile[] _missiles = [];
    private int _counter;
    private bool _isEmptyTold;

    public struct PriorityMissile
    {
        public AbstractMissile missile;

        /// <summary>The higher, the later it was thrown.</summary>
        public int priority;
    }

    public int PoolSize => _missiles.Length;
    protected ReadOnlySpan<PriorityMissile> Pool => _missiles;

    /// <summary>Ids that one missile takes, with all that belongs to it.</summary>
    protected virtual int IdsPerMissile => _missileTemplate.NetworkIdentity.reservedIdsCount + 1;

    /// <summary>Missiles in flight or planted.</summary>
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

    /// <summary>Fills the pool with as many missiles as there are ids for.</summary>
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

    /// <summary>The first missile that is out.</summary>
    public AbstractMissile? GetActiveMissile()
    {
        foreach (PriorityMissile slot in _missiles)
            if (slot.missile.Object.IsActive)
                return slot.missile;
        return null;
    }

    /// <summary>Takes the one that has rested longest; when all are out, the oldest vanishes and is thrown again.</summary>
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

    /// <summary>Of several equally old ones the last.</summary>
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
