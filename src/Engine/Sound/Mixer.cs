using System.Numerics;

namespace Engine;

/// <summary>
/// Advances all playing sources by real time and mixes the audible ones. Once per frame the game thread copies the
/// list of voices for the audio thread; they share nothing else.
/// </summary>
public static class Mixer
{
    public const int Rate = 44100;
    public const int MaxVoices = 100;

    /// <summary>Volume in decibels at which a group is muted.</summary>
    public const float Silence = -80;

    private static readonly string[] Names = ["gameplay", "ambient", "ui", "voice", "music"];
    private static readonly float[] Decibels = new float[Names.Length];
    private static readonly float[] Gains = new float[Names.Length];
    private static readonly List<SoundSource> Playing = [];
    private static readonly List<(float Rank, Voice Voice)> Heard = [];
    private static readonly Voice[] Shared = new Voice[MaxVoices];
    private static readonly Lock Handover = new();
    private static readonly VoiceMixer Device = new();
    private static int _sharedCount;
    private static int _version;
    private static long _takes;

    // The volumes of sound effects and music, 0 to 1, and the start and target of a running fade.
    private static Vector2 _open = Vector2.One;
    private static Vector2 _from = Vector2.One;
    private static Vector2 _to = Vector2.One;
    private static float _blend = 1;
    private static float _blendSeconds;

    /// <summary>Whether there is an audio device; without one nothing is mixed.</summary>
    internal static bool IsHeard { get; set; }

    /// <summary>The volume of a group in decibels: "ambient", "gameplay", "ui", "voice" or "music".</summary>
    public static float Get(string parameter) => Find(parameter) is >= 0 and var i ? Decibels[i] : 0;

    public static void Set(string parameter, float decibels)
    {
        if (Find(parameter) is not (>= 0 and var i) || float.IsNaN(decibels))
            return;
        Decibels[i] = decibels;
        Gains[i] = decibels <= Silence ? 0 : MathF.Pow(10, MathF.Min(decibels, 20) / 20);
    }

    /// <summary>Fades to the snapshot "allEnabled", "musicDisabled", "soundDisabled" or "allDisabled".</summary>
    public static void Blend(string snapshot, float seconds)
    {
        Vector2? to = snapshot switch
        {
            "allEnabled" => Vector2.One,
            "musicDisabled" => Vector2.UnitX,
            "soundDisabled" => Vector2.UnitY,
            "allDisabled" => Vector2.Zero,
            _ => null,
        };
        if (to == null)
        {
            Log.Error($"The mixer has no snapshot '{snapshot}'");
            return;
        }
        (_from, _to, _blend, _blendSeconds) = (_open, to.Value, 0, seconds);
        if (seconds <= 0)
            (_open, _blend) = (_to, 1);
    }

    /// <summary>Fills the audio device's buffer with interleaved stereo samples. Called on the audio thread.</summary>
    public static void Render(Span<float> stereo)
    {
        IsHeard = true;
        lock (Handover)
            Device.Take(Shared.AsSpan(0, _sharedCount), _version);
        Device.Mix(stereo);
    }

    internal static long NextTake() => ++_takes;

    internal static void Add(SoundSource source)
    {
        if (source.IsPlaying)
            return;
        source.IsPlaying = true;
        Playing.Add(source);
    }

    internal static void Remove(SoundSource source)
    {
        if (!source.IsPlaying)
            return;
        source.IsPlaying = false;
        Playing.Remove(source);
    }

    internal static void Reset()
    {
        foreach (SoundSource source in Playing)
            source.IsPlaying = false;
        Playing.Clear();
        Listener.Reset();
        Array.Clear(Decibels);
        Array.Fill(Gains, 1);
        _open = _from = _to = Vector2.One;
        _blend = 1;
        Share();
    }

    internal static void Advance(float realSeconds)
    {
        if (_blend < 1)
        {
            _blend = MathF.Min(1, _blend + realSeconds / _blendSeconds);
            _open = Vector2.Lerp(_from, _to, _blend);
        }
        for (int i = Playing.Count - 1; i >= 0; i--)
        {
            SoundSource source = Playing[i];
            if (!source.Advance(realSeconds))
                source.Stop();
        }
        if (IsHeard)
            Share();
    }

    private static void Share()
    {
        Heard.Clear();
        if (IsHeard)
        {
            foreach (SoundSource source in Playing)
            {
                if (source.Sound.OrNull()?.GetSamples(source.Variant) is not { } samples)
                    continue;
                // A paused game gets no more frames that could end a sound.
                (float left, float right) = App.IsPaused ? default : Loudness(source);
                Voice voice = new(
                    source.Take,
                    samples,
                    source.Time,
                    MathF.Max(source.Pitch, 0.01f),
                    left,
                    right,
                    source.Loops
                );
                Heard.Add((source.Priority - MathF.Min(left + right, 1), voice));
            }
            if (Heard.Count > MaxVoices)
                Heard.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        }
        lock (Handover)
        {
            _sharedCount = Math.Min(Heard.Count, MaxVoices);
            for (int i = 0; i < _sharedCount; i++)
                Shared[i] = Heard[i].Voice;
            _version++;
        }
    }

    /// <summary>The volume of a source in the left and the right channel.</summary>
    internal static (float Left, float Right) Loudness(SoundSource source)
    {
        if (source.IsMuted)
            return default;
        float volume = Math.Clamp(source.Volume, 0, 1) * Gains[(int)source.Group];
        volume *= source.Group == MixerGroup.Music ? _open.Y : _open.X;
        float pan = source.Pan;
        float blend = Math.Clamp(source.SpatialBlend, 0, 1);
        if (blend > 0 && Listener.Current is { } ear)
        {
            Vector3 way = source.Object.Position - ear.Object.Position;
            float distance = way.Length();
            volume *= 1 + blend * (Fade(source, distance) - 1);
            // Close sources are heard in both channels.
            float side =
                Vector3.Dot(way, ear.Object.Right) / MathF.Max(distance, MathF.Max(source.MinDistance, 1));
            pan += blend * (0.8f * side - pan);
        }
        pan = Math.Clamp(pan, -1, 1);
        return (volume * MathF.Min(1, 1 - pan), volume * MathF.Min(1, 1 + pan));
    }

    private static float Fade(SoundSource source, float distance)
    {
        float far = MathF.Max(source.MaxDistance, 0.01f);
        if (source.Rolloff is { Keys.Count: > 0 } curve)
            return Math.Clamp(curve.Evaluate(distance / far), 0, 1);
        float near = MathF.Max(source.MinDistance, 0.01f);
        // Fades out over the last fifth of the distance, so that nothing stops abruptly at the limit.
        return near / MathF.Max(distance, near) * Math.Clamp((far - distance) / (0.2f * far), 0, 1);
    }

    private static int Find(string parameter)
    {
        int i = Array.IndexOf(Names, parameter);
        if (i < 0)
            Log.Error($"The mixer has no parameter '{parameter}'");
        return i;
    }
}
