/*
 * Checks how the world numbers networked objects and their components, and how an offline event
 * travels. The constructor sets up the offline network before each test. Objects are made first
 * and World.Init comes after them, so that it finds them in the scene.
 */
using Engine;
using KNet;

namespace Game.Tests.KNet;

public class WorldStateTests : GameTest
{
    public WorldStateTests() => NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());

    private static SyncTransformComponent Make(int id, int reserved = 0)
    {
        SceneObject o = new("thing");
        NetworkIdentity identity = o.Add<NetworkIdentity>();
        identity.objectId = id;
        identity.reservedIdsCount = reserved;
        return o.Add<SyncTransformComponent>();
    }

    [Fact]
    public void Components_are_numbered_by_the_ids_of_their_objects()
    {
        SyncTransformComponent seven = Make(7),
            two = Make(2),
            five = Make(5, 3),
            unnumbered = Make(NetworkIdentity.NoId);
        WorldState world = NetworkEnviroment.World;
        world.Init(false);
        bool isPrepared = false;
        world.onPreparation += () => isPrepared = true;
        // Preparation waits for the counter to come back to zero: 0 to 1 raises nothing, 1 to 0
        // raises the event.
        world.CountdownUntilPreparation++;
        Assert.False(isPrepared);
        world.CountdownUntilPreparation--;
        Assert.True(isPrepared);

        // Indices follow the object ids 2, 5, 7, with the object without an id last. That one gets
        // id 9, because 5 with three reserved ids occupies everything up to 8.
        Assert.Equal(
            (2, 0, 1, 3),
            (seven.syncObjectId, two.syncObjectId, five.syncObjectId, unnumbered.syncObjectId)
        );
        Assert.Equal(9, unnumbered.NetworkIdentity.objectId);
        Assert.Equal(4, world.GetSyncMappingLength(MessageType.SyncTransform));
        Assert.Same(two, world.GetSyncComponent(MessageType.SyncTransform, 0));
        Assert.Null(world.GetSyncComponent(MessageType.SyncTransform, 4));
        Assert.Null(world.GetSyncComponent(500, 0));

        SyncTransformComponent spawned = Make(0);
        world.SpawnObject(spawned.Object, spawned.Object, null);
        Assert.Equal(10, spawned.NetworkIdentity.objectId);

        world.PrepareComponents<SyncTransformComponent>();
        Assert.Equal([two, five, seven, unnumbered, spawned], world.GetComponents<SyncTransformComponent>()!);
        five.Object.DestroyNow();
        Assert.Null(world.GetObject(5));
        Assert.Null(world.GetComponents<TimeManagerTests>());
        ExpectError("Can't get components of type");
    }

    [Fact]
    public void Offline_an_event_is_heard_inside_the_call_and_its_message_returns()
    {
        TriggerBoolComponent trigger = Make(1).Object.Add<TriggerBoolComponent>();
        NetworkEnviroment.World.Init(false);
        List<bool> heard = [];
        // Keeps the value, not the message, which has gone back to its pool when Trigger returns.
        trigger.OnTrigger += msg => heard.Add(((TriggerBoolComponent.TriggerBoolMessage)msg).value);
        trigger.Trigger();
        trigger.value = true;
        trigger.Trigger();
        Assert.Equal([false, true], heard);
        Assert.Equal(0, AbstractMessage.Count(MessageType.TriggerBool).InUse);
    }

    /// <summary>
    /// Inside this class the name hides the test class of the same name; it serves as a type that
    /// the world has no components of.
    /// </summary>
    private sealed class TimeManagerTests;
}
