namespace Engine;

/// <summary>
/// Mixes the voices on the audio thread. Each voice keeps its own playback position, so that it runs evenly
/// regardless of the frame rate; volume changes are interpolated over a buffer.
/// </summary>
internal sealed class VoiceMixer
{
    // A voice that disappears this close to its end is played to the end; one that was stopped earlier fades out.
    private const float NearEnd = 0.2f;
    private const int FadeSamples = Mixer.Rate / 150;

    private readonly Channel[] _channels = new Channel[Mixer.MaxVoices * 2];
    private readonly Voice[] _voices = new Voice[Mixer.MaxVoices];
    private readonly Limiter _limiter = new();
    private int _count;
    private int _version = -1;
    private bool _isNew;

    private struct Channel
    {
        public Voice Voice;
        public double At;
        public float Left;
        public float Right;
        public bool IsWanted;
        public int Fade; // samples left of a fade-out; −1: none

        /// <summary>
        /// Played to its end. The game may lag behind and still list the voice, which must not restart.
        /// </summary>
        public bool IsOver;
    }

    public void Take(ReadOnlySpan<Voice> voices, int version)
    {
        _isNew = version != _version;
        if (!_isNew)
            return;
        _version = version;
        _count = voices.Length;
        voices.CopyTo(_voices);
    }

    public void Mix(Span<float> stereo)
    {
        if (_isNew)
            Assign();
        stereo.Clear();
        for (int c = 0; c < _channels.Length; c++)
        {
            ref Channel channel = ref _channels[c];
            if (channel.Voice.Samples == null || channel.IsOver || Add(ref channel, stereo))
                continue;
            if (channel.IsWanted && channel.Fade < 0)
                channel.IsOver = true;
            else
                channel = default;
        }
        _limiter.Process(stereo);
    }

    private void Assign()
    {
        _isNew = false;
        foreach (ref Channel channel in _channels.AsSpan())
            channel.IsWanted = false;
        for (int v = 0; v < _count; v++)
        {
            Voice voice = _voices[v];
            int free = -1;
            bool found = false;
            for (int c = 0; c < _channels.Length && !found; c++)
            {
                ref Channel channel = ref _channels[c];
                if (channel.Voice.Samples == null)
                {
                    if (free < 0)
                        free = c;
                }
                else if (channel.Voice.Take == voice.Take)
                {
                    found = channel.IsWanted = true;
                    channel.Voice = voice;
                }
            }
            if (found || free < 0)
                continue;
            _channels[free] = new Channel
            {
                Voice = voice,
                At = voice.Time * Mixer.Rate,
                Left = voice.Left,
                Right = voice.Right,
                IsWanted = true,
                Fade = -1,
            };
        }
        foreach (ref Channel channel in _channels.AsSpan())
        {
            if (channel.IsOver && !channel.IsWanted)
                channel = default;
            if (channel.IsWanted || channel.Voice.Samples == null || channel.Fade >= 0)
                continue;
            double left = channel.Voice.Samples.Length - channel.At;
            if (channel.Voice.Loops || left > NearEnd * Mixer.Rate)
                channel.Fade = FadeSamples;
        }
    }

    private static bool Add(ref Channel channel, Span<float> stereo)
    {
        float[] samples = channel.Voice.Samples;
        int frames = stereo.Length / 2;
        (float left, float right) = (channel.Left, channel.Right);
        float stepLeft = (channel.Voice.Left - left) / Math.Max(frames, 1);
        float stepRight = (channel.Voice.Right - right) / Math.Max(frames, 1);
        for (int i = 0; i < frames; i++)
        {
            if (channel.At >= samples.Length)
            {
                if (!channel.Voice.Loops)
                    return false;
                channel.At %= samples.Length;
            }
            int at = (int)channel.At;
            float next =
                at + 1 < samples.Length ? samples[at + 1]
                : channel.Voice.Loops ? samples[0]
                : 0;
            float x = samples[at] + (next - samples[at]) * (float)(channel.At - at);
            if (channel.Fade >= 0)
            {
                if (channel.Fade == 0)
                    return false;
                x *= channel.Fade-- / (float)FadeSamples;
            }
            left += stepLeft;
            right += stepRight;
            stereo[2 * i] += x * left;
            stereo[2 * i + 1] += x * right;
            channel.At += channel.Voice.Pitch;
        }
        (channel.Left, channel.Right) = (channel.Voice.Left, channel.Voice.Right);
        return true;
    }
}
