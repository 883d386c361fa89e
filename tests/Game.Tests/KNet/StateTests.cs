using Engine;
using KNet;

namespace Game.Tests.KNet;

/// <summary>States serialized from one object are applied to another.</summary>
public sealed class StateTests : GameTest
{
    public StateTests()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.World.Init(false);
    }

    [Fact]
    public void Places_sounds_and_clips_arrive()
    {
        Check<SyncLocalPositionComponent>(
            _ => { },
            thing => thing.LocalPosition = new(1.5f, -2, 3),
            thing => thing.LocalPosition.X + 10 * thing.LocalPosition.Y + 100 * thing.LocalPosition.Z,
            281.5f
        );
        Check<SyncAudioSourceComponent>(
            thing => thing.Add<SoundSource>(),
            thing => (thing.Get<SoundSource>()!.Volume, thing.Get<SoundSource>()!.Pitch) = (0.25f, 2),
            thing => thing.Get<SoundSource>()!.Volume + 10 * thing.Get<SoundSource>()!.Pitch,
            20.25f
        );
        ClipSet clips = Assets.Get<ClipSet>("props");
        Check<SyncAnimationComponent>(
            thing => (thing.Add<ClipPlayer>().Clips, thing.Get<ClipPlayer>()!.Clip) = (clips, "bob"),
            thing => thing.Get<ClipPlayer>()!.Time = 0.3f,
            thing => thing.Get<ClipPlayer>()!.Time,
            0.3f
        );
    }

    private static void Check<T>(
        Action<SceneObject> prepare,
        Action<SceneObject> change,
        Func<SceneObject, float> read,
        float expected
    )
        where T : AbstractSyncComponent, new()
    {
        T sender = Make(),
            receiver = Make();
        change(sender.Object);
        AbstractSyncMessage state = sender.GetEmptyMessage();
        state.owner = sender;
        state.connectionId = -1;
        bool[] changed = new bool[sender.GetSyncPartsCount()];
        sender.ApplyCurrentState(state, false, changed);
        Assert.Contains(true, changed);
        BinaryStream stream = new(new byte[64]);
        Assert.True(sender.Serialize(state, stream));
        state.Release();
        stream.Reset();
        receiver.Deserialize(stream, 30, 0);
        receiver.ClientUpdate(30);
        Assert.Equal(expected, read(receiver.Object), 0.1f);

        T Make()
        {
            SceneObject thing = new(typeof(T).Name) { IsActive = false };
            thing.Add<NetworkIdentity>();
            prepare(thing);
            T component = thing.Add<T>();
            component.Init();
            return component;
        }
    }
}
