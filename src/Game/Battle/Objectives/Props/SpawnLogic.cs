using KNet;

namespace Game.BattleArena;

/// <summary>
/// Activates objects when something enters a volume, or after some time. Clients see objects with a <see
/// cref="SyncEnabledComponent"/>.
/// </summary>
public sealed class SpawnLogic : Component
{
    [Authored]
    private bool _triggerByTimer;

    /// <summary>In seconds.</summary>
    [Authored]
    private int _time;

    [Authored]
    private OnTriggerEnterEvent? _trigger;

    [Authored]
    private List<Collider> _objectsToTrigger = [];

    [Authored]
    private List<SpawnablePoint> _objectsToSpawn = [];

    private readonly List<SceneObject> _spawnedObjectsPool = [];

    public sealed class SpawnablePoint
    {
        public SceneObject? Object;
        public SceneObject? SpawnPoint;
    }

    protected override void OnWake()
    {
        foreach (SpawnablePoint point in _objectsToSpawn)
        {
            if (point.Object == null || !point.SpawnPoint.Exists())
                continue;
            // Instantiated as a child and on clients too, so that server and clients assign the same network ids.
            SceneObject instance = SceneObjectUtils.Instantiate(point.Object, Object, false);
            instance.Position = point.SpawnPoint.Position;
            _spawnedObjectsPool.Add(instance);
        }
        if (NetworkEnviroment.IsClient)
            return;
        foreach (Collider collider in _objectsToTrigger)
            collider.IsTrigger = true;
        if (_triggerByTimer)
            Run(SpawnByTimer());
        else if (_trigger.Exists())
            _trigger.callback += OnEnter;
    }

    private void OnEnter(Collider other)
    {
        if (_objectsToTrigger.Contains(other))
            Spawn();
    }

    private IEnumerator<Wait> SpawnByTimer()
    {
        yield return Wait.Seconds(_time);
        Spawn();
    }

    private void Spawn()
    {
        foreach (SceneObject instance in _spawnedObjectsPool)
            if (instance.Exists())
                instance.IsActive = true;
        // What was destroyed since then doesn't come back.
        _spawnedObjectsPool.Clear();
    }
}
