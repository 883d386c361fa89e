using System.Numerics;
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

    /// <summary>A zombie can die, return and be replaced within one step.</summary>
    [Fact]
    public void A_body_that_teleports_twice_within_one_state_does_not_slide()
    {
        CharacterRagdoll template = Assets.Get<SceneObject>("characters/ragdoll").Get<CharacterRagdoll>()!,
            sent = template.Clone(),
            shown = template.Clone();
        Send(30);
        sent.hips.Position = new(9, 0, 0);
        sent.spine2.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 1);
        sent.Teleport();
        sent.Teleport();
        Send(60);

        Assert.Equal((0, 1), At(45));
        Assert.Equal((9, 0.88f), At(60));

        void Send(int time)
        {
            foreach ((AbstractSyncComponent from, AbstractSyncComponent to) in Parts(sent).Zip(Parts(shown)))
                StateTests.Send(from, to, time);
        }

        (float, float) At(int time)
        {
            foreach (AbstractSyncComponent part in Parts(shown))
                part.ClientUpdate(time);
            return (MathF.Round(shown.hips.Position.X, 2), MathF.Round(shown.spine2.LocalRotation.W, 2));
        }

        static AbstractSyncComponent[] Parts(CharacterRagdoll body) =>
            [body.hips.Get<SyncTransformComponent>()!, body.Object.Get<SyncCharacterRagdollComponent>()!];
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
        Send(sender, receiver, 30);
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

    private static void Send(AbstractSyncComponent sender, AbstractSyncComponent receiver, int time)
    {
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
        receiver.Deserialize(stream, time, 0);
    }
}
