using KNet;

namespace Game.VehicleSpawner;

/// <summary>Keeps ids and time for vehicles that come into a battle. Levels place theirs themselves.</summary>
public sealed class VehicleSpawner : FastBehaviour
{
    private const int Unset = -1;

    [Authored]
    public VehicleSpawnerAnimation? animationToApplyAfterSpawn;

    [Authored]
    public SceneObject? vehicleTemplate;

    // Seconds.
    [Authored]
    public int firstVehicleSpawnDelaySeconds = 5;

    [Authored]
    public int nextVehicleSpawnDelaySeconds = 20;

    public Vehicle? activeVehicle;
    public bool waitingForNextVehicleToSpawn;
    public float nextVehicleSpawnTimer;

    /// <summary>As many as there are ids for.</summary>
    [Authored]
    public int maxVehiclesToSpawn = 5;

    public int currentNetworkIdBase = Unset;
    public int maxNetworkId = Unset;
    public int numNetworkIdsPerObject = Unset;
    public bool firstVehicleSpawned;
    public float firstVehicleSpawnTimer;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
    }

    public void Init()
    {
        if (currentNetworkIdBase != Unset || Object.Get<NetworkIdentity>() is not { } identity)
            return;
        List<NetworkIdentity> below = [];
        vehicleTemplate?.GetAll(below, Search.Below, true);
        currentNetworkIdBase = identity.objectId + 1;
        maxNetworkId = identity.objectId + identity.reservedIdsCount + 1;
        numNetworkIdsPerObject = below.Count;
        int capacity =
            numNetworkIdsPerObject == 0 ? 0 : (maxNetworkId - currentNetworkIdBase) / numNetworkIdsPerObject;
        if (capacity < maxVehiclesToSpawn)
            Logger.LogError(
                $"VehicleSpawner can spawn max of {capacity} objects, but desired value is {maxVehiclesToSpawn}. Please update data of the template"
            );
        maxVehiclesToSpawn = capacity;
    }

    /// <summary>Nothing comes: see above.</summary>
    public void SpawnVehicle() { }

    /// <summary>Hands the spawner's records on to what it spawned.</summary>
    public static void ProcessSpawnedNetworkIdentity(NetworkIdentity spawned, NetworkIdentity spawner)
    {
        if (spawner.recordStatus == RecordStatus.None)
            return;
        spawned.recordStorage = spawner.recordStorage[1..(spawned.reservedIdsCount + 2)];
        spawned.recordStatus = spawner.recordStatus;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (NetworkEnviroment.World.IsActive)
            Init();
        if (currentNetworkIdBase == Unset)
            return;
        if (!firstVehicleSpawned)
        {
            firstVehicleSpawnTimer += Clock.Step;
            firstVehicleSpawned = firstVehicleSpawnTimer >= firstVehicleSpawnDelaySeconds;
        }
        if (activeVehicle is { IsDead: true } && !waitingForNextVehicleToSpawn)
            (waitingForNextVehicleToSpawn, nextVehicleSpawnTimer) = (true, 0);
        if (!waitingForNextVehicleToSpawn)
            return;
        nextVehicleSpawnTimer += Clock.Step;
        if (nextVehicleSpawnTimer >= nextVehicleSpawnDelaySeconds)
            (waitingForNextVehicleToSpawn, activeVehicle) = (false, null);
    }
}
