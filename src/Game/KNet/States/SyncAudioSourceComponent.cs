/*
 * Capture reads volume and pitch from the SoundSource that OnAwaked finds, and Show writes both
 * back, interpolated between two states.
 */
namespace KNet;

/// <summary>Replicates the volume and pitch of a sound, for example of an engine.</summary>
public sealed class SyncAudioSourceComponent : SyncComponent<SyncAudioSourceComponent.SyncAudioSourceMessage>
{
    private const float Precision = 0.01f;

    private SoundSource _audioSource = null!;

    protected override void OnAwaked() => _audioSource = Object.Get<SoundSource>()!;

    protected override void Capture(SyncAudioSourceMessage live)
    {
        live.volume = _audioSource.Volume;
        live.pitch = _audioSource.Pitch;
    }

    protected override void Show(SyncAudioSourceMessage from, SyncAudioSourceMessage to, float t)
    {
        _audioSource.Volume = Ease.Lerp(from.volume, to.volume, t);
        _audioSource.Pitch = Ease.Lerp(from.pitch, to.pitch, t);
    }

    public sealed class SyncAudioSourceMessage() : AbstractSyncMessage(MessageType.SyncAudioSource)
    {
        public float volume;
        public float pitch;

        /// <summary>
        /// The same calls write and read a state, so their order is the order in the stream. Server
        /// and clients must use the same ranges: 0 to 1 for volume, 0 to 3 for pitch.
        /// </summary>
        public override void List(Fields f)
        {
            f.Float(ref volume, 6, 0, 1, Precision);
            f.Float(ref pitch, 6, 0, 3, Precision);
        }
    }
}
