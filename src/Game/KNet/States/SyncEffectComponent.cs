using System.Runtime.InteropServices;

namespace KNet;

/// <summary>Replicates the effects on a character or vehicle.</summary>
public sealed class SyncEffectComponent : SyncComponent<SyncEffectComponent.SyncEffectMessage>
{
    private const int MaxEffects = 255;

    private EffectLogic? _shown;

    /// <summary>The running effects. Set by the game on the server, and by received states on clients.</summary>
    public readonly List<SyncData> EffectData = [];

    public struct SyncData : IRecord
    {
        public int Effect;

        /// <summary>The battle time at which it ends.</summary>
        public int Duration;

        /// <summary>Zero stands for the character's position.</summary>
        public Vector3 Position;

        /// <summary>The identity stands for the character's rotation.</summary>
        public Quaternion Rotation;
        public float Scale;

        public void List(Fields f)
        {
            f.Int(ref Effect, 0, MaxEffects);
            f.Time(ref Duration);
            f.Location(ref Position, 0.00001f);
            f.Rotation(ref Rotation, 8, 0.16f);
            f.Float(ref Scale, 6, 0, 32);
        }
    }

    protected override void OnAwaked() => _shown = Object.Get<EffectLogic>();

    protected override void Capture(SyncEffectMessage live)
    {
        live.Data.Clear();
        live.Data.AddRange(EffectData);
    }

    protected override void Show(SyncEffectMessage from, SyncEffectMessage to, float t)
    {
        EffectData.Clear();
        // The code that shows an effect removes it from the list.
        foreach (SyncData effect in CollectionsMarshal.AsSpan(to.Data))
        {
            EffectData.Add(effect);
            _shown.OrNull()?.ApplyEffect(effect);
        }
    }

    public sealed class SyncEffectMessage() : AbstractSyncMessage(MessageType.SyncEffect)
    {
        public readonly List<SyncData> Data = [];

        public override void List(Fields f)
        {
            // Effects that have ended aren't sent. They still count as a change until the game removes them.
            int now = f.Writes ? NetworkEnviroment.TimeManager.CurrentTime : int.MinValue;
            int count = 0;
            foreach (ref SyncData effect in CollectionsMarshal.AsSpan(Data))
                count += effect.Duration >= now ? 1 : 0;
            f.Int(ref count, 0, MaxEffects);
            if (f.Fills)
                CollectionsMarshal.SetCount(Data, count);
            foreach (ref SyncData effect in CollectionsMarshal.AsSpan(Data))
                if (effect.Duration >= now || f.Fills)
                    effect.List(f);
        }
    }
}
