/*
 * Builds the pool from a template, either on waking or through Init, and gives its instances
 * consecutive blocks of the ids reserved by the spawner's identity. SpawnObject then hands out an
 * inactive instance, or recycles the one activated longest ago when none is free. The priority of
 * an entry comes from a shared counter, which is how the oldest is found. Building again destroys
 * the previous pool first.
 */
using KNet;

namespace Game;

/// <summary>
/// A pool of preloaded objects that an ability activates one at a time. They use the network ids reserved by its
/// identity, so that nothing is instantiated during play.
/// </summary>
public sealed class DynamicObjectSpawner : FastBehaviour
{
    [Authored]
    private bool _initOnCreation = true;

    /// <summary>Used for SWAT and any other team.</summary>
    [Authored]
    private SpawnableObject? _effectObjectGUNG;

    /// <summary>Used for GANG.</summary>
    [Authored]
    private SpawnableObject? _effectObjectENEMY;

    private PriorityObjects[] _objs = [];
    private SceneObject? _pool;
    private int _counter;

    public struct PriorityObjects
    {
        public SpawnableObject obj;

        /// <summary>Increases with each activation, so the lowest value is the oldest.</summary>
        public int priority;
    }

    public int ActiveObjsLength
    {
        get
        {
            int count = 0;
            foreach (PriorityObjects entry in _objs)
                count += entry.obj.Object.IsActive ? 1 : 0;
            return count;
        }
    }

    /// <summary>
    /// No team is known at this point, so the GANG template is used. A later Init replaces this
    /// pool.
    /// </summary>
    protected override void OnWake()
    {
        base.OnWake();
        if (_initOnCreation && Object.Get<NetworkIdentity>() is { } identity)
            RunEffect(_effectObjectENEMY, identity);
    }

    public void Init(NetworkIdentity identity, TeamId team) =>
        RunEffect(GetTemplateAreaToSide(team), identity);

    public SpawnableObject? GetTemplateAreaToSide(TeamId team) =>
        team == TeamId.GANG ? _effectObjectENEMY : _effectObjectGUNG;

    private void RunEffect(SpawnableObject? template, NetworkIdentity identity)
    {
        // Checked before the old pool is dropped, so an unusable template leaves the existing pool
        // in place.
        if (!template.Exists() || template.GetNetworkIdentity() is not { } own)
            return;
        DropPool();
        _pool = new($"{template.Object.Name}Pool({Object.Name})");
        // An instance takes its own id plus those its template reserves. If the spawner has id 100
        // and reserves 7, and the template reserves 2, then step is 3 and 7 / 3 gives two
        // instances with ids 101 and 104; id 107 stays unused.
        int step = own.reservedIdsCount + 1,
            nextId = identity.objectId + 1;
        _objs = new PriorityObjects[identity.reservedIdsCount / step];
        // Limits the error below to one per pool, since the instances share a template.
        bool isTold = false;
        for (int i = 0; i < _objs.Length; i++, nextId += step)
        {
            SpawnableObject instance = SceneObjectUtils.Instantiate(template, _pool, false);
            if (!isTold && instance.Object.Get<SyncEnabledComponent>() == null)
            {
                isTold = true;
                Logger.LogError(
                    $"DynamicObjectSpawner error: object {instance.Object.Name} has no SyncEnabledComponent! Client-side objects will not be visible/enabled!"
                );
            }
            NetworkIdentity its = instance.GetNetworkIdentity()!;
            if (identity.recordStatus != RecordStatus.None)
            {
                // Index 0 of the storage is the spawner's own, so an instance's part starts at its
                // distance from the spawner's id. In the example above, the second instance gets
                // entries 4 to 6. If the storage is too short, the instance keeps its own but
                // still takes over the status.
                int first = nextId - identity.objectId;
                if (first + step <= identity.recordStorage.Length)
                    its.recordStorage = identity.recordStorage[first..(first + step)];
                its.recordStatus = identity.recordStatus;
            }
            // Set before registration, so that the world registers the object under its final id.
            its.objectId = nextId;
            NetworkEnviroment.World.RegisterObject(instance.Object);
            _objs[i].obj = instance;
        }
    }

    /// <summary>Destroys the old pool, because its network ids will be reused.</summary>
    private void DropPool()
    {
        if (_pool.Exists())
            _pool.DestroyNow();
        _objs = [];
    }

    protected override void OnDestroyed()
    {
        // The pool was created as a separate object, so it is removed explicitly.
        if (_pool.Exists())
            _pool.Destroy();
        base.OnDestroyed();
    }

    /// <summary>Activates the next object, on the server or offline. The caller sets its position.</summary>
    public SpawnableObject? SpawnObject()
    {
        // A null result means a client or an empty pool. GetNextObj relies on this check, because
        // it needs at least one entry.
        if (NetworkEnviroment.IsClient || _objs.Length == 0)
            return null;
        SpawnableObject next = GetNextObj();
        next.Object.IsActive = true;
        next.Object.Get<SyncTransformComponent>()?.Teleport();
        next.OnSpawned();
        return next;
    }

    /// <summary>
    /// Returns the first active entry in pool order, which need not be the oldest or newest.
    /// </summary>
    public SpawnableObject? GetActiveObj()
    {
        foreach (PriorityObjects entry in _objs)
            if (entry.obj.Object.IsActive)
                return entry.obj;
        return null;
    }

    private SpawnableObject GetNextObj()
    {
        int best = FindOldest(false);
        if (best < 0)
        {
            // With no inactive entry left, all are active, so this search finds one as long as the
            // pool is not empty. The object is hidden first and then activated again by
            // SpawnObject, so it goes through a full restart.
            best = FindOldest(true);
            _objs[best].obj.Hide();
        }
        _objs[best].priority = ++_counter;
        return _objs[best].obj;
    }

    /// <summary>If several are equally old, the last one is returned.</summary>
    private int FindOldest(bool isActive)
    {
        // Entries that were never used share priority 0, so a fresh pool of three is handed out in
        // the order 2, 1, 0. After that, index 2 is the oldest active one and is recycled first.
        int best = -1;
        for (int i = 0; i < _objs.Length; i++)
            if (
                _objs[i].obj.Object.IsActive == isActive
                && (best < 0 || _objs[i].priority <= _objs[best].priority)
            )
                best = i;
        return best;
    }
}
