using KNet;

namespace Game;

// The pool of missiles. They are created with the weapon, reused for each throw, and have the network ids after its
// own.
public partial class MissileWeapon
{
    private PriorityMissile[] _missiles = [];
    private int _counter;
    private bool _isEmptyPoolLogged;

    public struct PriorityMissile
    {
        public AbstractMissile missile;

        /// <summary>The number of the throw for which this missile was last used.</summary>
        public int priority;
    }

    public int PoolSize => _missiles.Length;
    protected ReadOnlySpan<PriorityMissile> Pool => _missiles;

    /// <summary>The number of network ids for one missile and the objects that belong to it.</summary>
    protected virtual int IdsPerMissile => _missileTemplate.NetworkIdentity.reservedIdsCount + 1;

    /// <summary>The number of missiles that are in flight or planted.</summary>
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

    /// <summary>Creates as many missiles as the weapon has reserved network ids for.</summary>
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

    /// <summary>The first missile that is in flight or planted.</summary>
    public AbstractMissile? GetActiveMissile()
    {
        foreach (PriorityMissile slot in _missiles)
            if (slot.missile.Object.IsActive)
                return slot.missile;
        return null;
    }

    /// <summary>
    /// The missile for the next throw: the inactive one that was thrown first. If all are active, removes the oldest
    /// and returns it.
    /// </summary>
    public AbstractMissile? GetNextMissile()
    {
        if (_missiles.Length == 0)
        {
            if (!_isEmptyPoolLogged)
                Logger.LogError($"{Object.Name} has reserved too few ids for a missile");
            _isEmptyPoolLogged = true;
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

    /// <summary>Index of the active or inactive missile that was thrown first. Among equals, the last one.</summary>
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
