/*
 * Keeps a range of network ids and the timers between vehicles, without creating any vehicle
 * itself. Outside clients, each fixed step calls Init while the network world is active; Init
 * fills in the range once, and no timer runs before that. The step then counts the first delay
 * and, when activeVehicle is dead, the wait for a successor. This class only clears activeVehicle,
 * so that wait depends on other code assigning it.
 */
using KNet;

namespace Game.VehicleSpawner;

/// <summary>
/// Reserves network ids and timing for vehicles that spawn during a battle. No level uses it: vehicles are placed in
/// the levels.
/// </summary>
public sealed class VehicleSpawner : FastBehaviour
{
    /// <summary>
    /// Marks values that Init has not filled in; Init and the fixed step both test
    /// currentNetworkIdBase against it.
    /// </summary>
    private const int Unset = -1;

    [Authored]
    public VehicleSpawnerAnimation? animationToApplyAfterSpawn;

    [Authored]
    public SceneObject? vehicleTemplate;

    // In seconds.
    [Authored]
    public int firstVehicleSpawnDelaySeconds = 5;

    [Authored]
    public int nextVehicleSpawnDelaySeconds = 20;

    public Vehicle? activeVehicle;
    public bool waitingForNextVehicleToSpawn;
    public float nextVehicleSpawnTimer;

    /// <summary>Limited by the number of reserved ids.</summary>
    [Authored]
    public int maxVehiclesToSpawn = 5;

    public int currentNetworkIdBase = Unset;
    /// <summary>
    /// One past the last reserved id.
    /// </summary>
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
        // Makes repeated calls harmless, and leaves everything unset if the object has no
        // identity.
        if (currentNetworkIdBase != Unset || Object.Get<NetworkIdentity>() is not { } identity)
            return;
        List<NetworkIdentity> below = [];
        vehicleTemplate?.GetAll(below, Search.Below, true);
        // With object id 100 and 20 reserved ids, the range is 101 up to but not including 121. A
        // template with 4 identities then gives a capacity of 5.
        currentNetworkIdBase = identity.objectId + 1;
        maxNetworkId = identity.objectId + identity.reservedIdsCount + 1;
        numNetworkIdsPerObject = below.Count;
        // A missing template, or one without identities, gives a capacity of 0 instead of a
        // division by zero.
        int capacity =
            numNetworkIdsPerObject == 0 ? 0 : (maxNetworkId - currentNetworkIdBase) / numNetworkIdsPerObject;
        if (capacity < maxVehiclesToSpawn)
            Logger.LogError(
                $"VehicleSpawner can spawn max of {capacity} objects, but desired value is {maxVehiclesToSpawn}. Please update data of the template"
            );
        maxVehiclesToSpawn = capacity;
    }

    /// <summary>Does nothing, because no level spawns vehicles during a battle.</summary>
    public void SpawnVehicle() { }

    /// <summary>Passes the spawner's recorded data on to the spawned object.</summary>
    public static void ProcessSpawnedNetworkIdentity(NetworkIdentity spawned, NetworkIdentity spawner)
    {
        if (spawner.recordStatus == RecordStatus.None)
            return;
        // Skips entry 0 and takes one entry more than the spawned object reserves: 3 reserved ids
        // give entries 1 to 4.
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
        // The flag is tested so that a dead vehicle starts the wait once and does not reset the
        // timer in each step.
        if (activeVehicle is { IsDead: true } && !waitingForNextVehicleToSpawn)
            (waitingForNextVehicleToSpawn, nextVehicleSpawnTimer) = (true, 0);
        if (!waitingForNextVehicleToSpawn)
            return;
        nextVehicleSpawnTimer += Clock.Step;
        // The dead vehicle has to be forgotten as well, or the next step would start another wait.
        if (nextVehicleSpawnTimer >= nextVehicleSpawnDelaySeconds)
            (waitingForNextVehicleToSpawn, activeVehicle) = (false, null);
    }
}
