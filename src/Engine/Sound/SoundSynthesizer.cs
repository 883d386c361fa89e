namespace Engine;

/// <summary>Synthesizes the samples of a sound from its layers. The result is always the same.</summary>
internal static class SoundSynthesizer
{
    private const float Silence = 6.9f; // e^-6.9 is −60 dB
    private const float MaxSeconds = 120;

    private record struct Note(float At, float Hold, float PitchFactor, float Volume);

    public static float Measure(Sound sound)
    {
        if (sound.Circle > 0)
            return MathF.Min(sound.Circle, MaxSeconds);
        float end = 0f;
        foreach (SoundLayer layer in sound.Layers)
        {
            foreach (Note note in Notes(layer, 0))
                end = MathF.Max(end, note.At + Seconds(layer, note));
        }
        return MathF.Min(end + (sound.Room > 0 ? sound.RoomSeconds : 0), MaxSeconds);
    }

    public static float[] Render(Sound sound, int variant = 0)
    {
        float length = Measure(sound);
        float[] samples = new float[Math.Max(1, (int)(length * Mixer.Rate))];
        Chance chance = new(Seed(variant == 0 ? sound.AssetName : $"{sound.AssetName}{variant}"));
        foreach (SoundLayer layer in sound.Layers)
        {
            foreach (Note note in Notes(layer, sound.Circle))
                Play(layer, note, samples, sound.Circle > 0, ref chance);
        }
        if (sound.Room > 0)
            Reverberate(samples, sound.Room, sound.RoomSeconds, sound.Circle > 0);
        Finish(samples, sound);
        return samples;
    }

    private static float Seconds(SoundLayer layer, Note note) => layer.Attack + note.Hold + layer.Decay;

    private static List<Note> Notes(SoundLayer layer, float circle)
    {
        List<Note> notes = [];
        if (string.IsNullOrWhiteSpace(layer.Notes))
        {
            notes.Add(new Note(layer.At, layer.Hold, 1, 1));
            return notes;
        }
        string[] words = Words(layer.Notes);
        string[] sections = circle > 0 ? Words(layer.Sections) : [];
        float beat = MathF.Max(layer.Beat, 0.005f);
        int rounds = circle > 0 ? Math.Max(1, (int)MathF.Round(circle / (words.Length * beat))) : 1;
        for (int i = 0; i < words.Length * rounds; i++)
        {
            string word = words[i % words.Length];
            if (word is "." or "-" or "|")
                continue;
            if (sections.Length > 0 && sections[i * sections.Length / (words.Length * rounds)] == ".")
                continue;
            int held = 0;
            while (i + held + 1 < words.Length * rounds && words[(i + held + 1) % words.Length] == "-")
                held++;
            foreach (string name in word.Split('+'))
            {
                notes.Add(
                    new Note(
                        layer.At + i * beat,
                        layer.Hold + held * beat,
                        name is "x" or "o" ? 1 : Frequency(name) / MathF.Max(layer.Pitch, 1),
                        name == "o" ? 0.5f : 1
                    )
                );
            }
        }
        return notes;
    }

    private static string[] Words(string text) =>
        text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The frequency of a note: "A4" is 440; "C#5" and "Bb3" work too.</summary>
    internal static float Frequency(string name)
    {
        int step = name.Length < 2 ? -1 : "C_D_EF_G_A_B".IndexOf(char.ToUpperInvariant(name[0]));
        bool isBent = name.Length > 2 && name[1] is ('#' or 'b');
        if (step < 0 || name[0] == '_' || !int.TryParse(name.AsSpan(isBent ? 2 : 1), out int octave))
            throw new FormatException($"'{name}' is not a note");
        if (isBent)
            step += name[1] == '#' ? 1 : -1;
        return 440 * MathF.Pow(2, (step - 9) / 12f + octave - 4);
    }

    private static void Play(SoundLayer layer, Note note, float[] into, bool circle, ref Chance chance)
    {
        const float dt = 1f / Mixer.Rate;
        float loose = 1 + layer.Loose * chance.Next();
        float volume = layer.Volume * note.Volume * (1 + layer.Loose * chance.Next());
        float from = layer.Pitch * note.PitchFactor * loose;
        float to = layer.PitchTo > 0 ? layer.PitchTo * note.PitchFactor * loose : from;
        bool isSteady = layer.Steady && circle;
        int seam = into.Length / 4;
        int count = isSteady ? into.Length + seam : (int)(Seconds(layer, note) * Mixer.Rate);
        int start = (int)(note.At * Mixer.Rate);
        (float phase, float second, float ring) = (0f, 0.37f, 0f);
        float decay = MathF.Exp(-Silence * dt / MathF.Max(layer.Decay, 0.001f));
        float glide = MathF.Exp(-dt / MathF.Max(layer.Glide, 0.001f));
        (float loud, float way) = (0f, from - to);
        Filter low = new();
        Filter high = new();
        if (layer.HighPass > 0)
            high.Tune(layer.HighPass, 0);
        for (int i = 0; i < count; i++)
        {
            float t = i * dt;
            if (isSteady)
                // Equal-power cross-fade from the end to the start.
                loud = Trig.Sin(MathF.PI / 2 * MathF.Min(1, MathF.Min(i, count - i) / (float)seam));
            else if (t < layer.Attack)
                loud = t / layer.Attack;
            else if (t <= layer.Attack + note.Hold)
                loud = 1;
            else
                loud *= decay;
            float x;
            if (layer.Wave == Wave.Noise)
            {
                x = chance.Next();
            }
            else
            {
                float pitch = to + way;
                way *= glide;
                if (layer.Ring > 0)
                {
                    ring = Turn(ring + pitch * layer.Ring * dt);
                    pitch += pitch * layer.RingDepth * loud * Trig.Sin(ring * MathF.Tau);
                }
                phase = Turn(phase + pitch * dt);
                x = Shape(layer.Wave, phase, pitch * dt);
                if (layer.Detune > 0)
                {
                    second = Turn(second + pitch * (1 + layer.Detune) * dt);
                    x = 0.5f * (x + Shape(layer.Wave, second, pitch * dt));
                }
            }
            if (layer.LowPass > 0)
            {
                if ((i & 15) == 0)
                {
                    float cut = layer.LowPass;
                    if (layer.LowPassTo > 0)
                        cut =
                            layer.LowPassTo
                            + (cut - layer.LowPassTo) * MathF.Exp(-3 * t / MathF.Max(layer.Decay, 0.001f));
                    low.Tune(cut, layer.Resonance);
                }
                x = low.Low(x);
            }
            if (layer.HighPass > 0)
                x = high.High(x);
            if (layer.Drive > 0)
                x = MathF.Tanh(x * (1 + layer.Drive * 3)) * (1 - 0.05f * MathF.Min(layer.Drive, 4));
            int at = start + i;
            if (at >= into.Length)
            {
                if (!circle)
                    return;
                at %= into.Length;
            }
            into[at] += x * loud * volume;
        }
    }

    private static float Turn(float phase) => phase - MathF.Floor(phase);

    /// <summary>
    /// The edges of square and sawtooth waves are smoothed over one sample, to avoid aliasing at high notes.
    /// </summary>
    private static float Shape(Wave wave, float phase, float step) =>
        wave switch
        {
            Wave.Sine => Trig.Sin(phase * MathF.Tau),
            Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
            Wave.Square => (phase < 0.5f ? 1 : -1) + Edge(phase, step) - Edge(Turn(phase + 0.5f), step),
            _ => 2 * phase - 1 - Edge(phase, step),
        };

    private static float Edge(float phase, float step)
    {
        step = MathF.Min(MathF.Abs(step), 0.5f);
        if (phase < step)
        {
            float x = phase / step;
            return x + x - x * x - 1;
        }
        if (phase > 1 - step)
        {
            float x = (phase - 1) / step;
            return x * x + x + x + 1;
        }
        return 0;
    }

    /// <summary>Reverb from four delay lines with feedback and low-pass filters.</summary>
    private static void Reverberate(float[] samples, float amount, float seconds, bool circle)
    {
        ReadOnlySpan<int> lengths = [1117, 1361, 1613, 1931];
        float[][] lines = new float[4][];
        Span<float> back = stackalloc float[4];
        Span<float> dull = stackalloc float[4];
        Span<float> heard = stackalloc float[4];
        for (int k = 0; k < 4; k++)
        {
            lines[k] = new float[lengths[k]];
            back[k] = MathF.Pow(0.001f, lengths[k] / (MathF.Max(seconds, 0.05f) * Mixer.Rate));
        }
        float[] dry = (float[])samples.Clone();
        // High-pass filter: low frequencies would hum in delay lines this short.
        float floor = 0f;
        // A loop is processed twice, so that its start contains the reverb of its end.
        for (int round = circle ? 0 : 1; round < 2; round++)
        {
            for (int i = 0; i < dry.Length; i++)
            {
                float all = 0f;
                floor += 0.04f * (dry[i] - floor);
                for (int k = 0; k < 4; k++)
                {
                    float x = lines[k][i % lengths[k]];
                    dull[k] += 0.45f * (x - dull[k]);
                    heard[k] = dull[k] * back[k];
                    all += heard[k];
                }
                for (int k = 0; k < 4; k++)
                    lines[k][i % lengths[k]] = dry[i] - floor + heard[k] - 0.5f * all;
                if (round == 1)
                    samples[i] = dry[i] + amount * 0.6f * all;
            }
        }
    }

    /// <summary>Removes the DC offset, normalises the level and fades out the end to avoid a click.</summary>
    private static void Finish(float[] samples, Sound sound)
    {
        float peak = 0f;
        (float last, float flat) = (0f, 0f);
        for (int i = 0; i < samples.Length; i++)
        {
            flat = samples[i] - last + 0.9995f * flat;
            last = samples[i];
            samples[i] = flat;
            peak = MathF.Max(peak, MathF.Abs(flat));
        }
        if (peak <= 0)
            return;
        int fade = sound.Circle > 0 ? 0 : Math.Min(samples.Length, Mixer.Rate / 100);
        float press = MathF.Max(sound.Press, 0.001f);
        float top = MathF.Tanh(press);
        for (int i = 0; i < samples.Length; i++)
        {
            float x = MathF.Tanh(samples[i] / peak * press) / top;
            samples[i] = x * sound.Volume * MathF.Min(1, (samples.Length - i) / MathF.Max(fade, 1));
        }
    }

    private static uint Seed(string name)
    {
        uint seed = 2166136261;
        foreach (char c in name)
            seed = (seed ^ c) * 16777619;
        return seed | 1;
    }

    private struct Chance(uint seed)
    {
        private uint _state = seed;

        /// <summary>A random number from −1 to 1.</summary>
        public float Next()
        {
            _state ^= _state << 13;
            _state ^= _state >> 17;
            _state ^= _state << 5;
            return (int)_state / 2147483648f;
        }
    }

    /// <summary>A two-pole filter whose cut-off frequency can change while it runs.</summary>
    private struct Filter
    {
        private float _a1,
            _a2,
            _a3,
            _damping,
            _band,
            _low;

        public void Tune(float hertz, float resonance)
        {
            float g = Trig.Tan(MathF.PI * Math.Clamp(hertz, 10, Mixer.Rate * 0.45f) / Mixer.Rate);
            _damping = 2 - 1.9f * Math.Clamp(resonance, 0, 1);
            _a1 = 1 / (1 + g * (g + _damping));
            _a2 = g * _a1;
            _a3 = g * _a2;
        }

        public float Low(float x)
        {
            Step(x);
            return _out;
        }

        public float High(float x)
        {
            Step(x);
            return x - _damping * _mid - _out;
        }

        private float _mid,
            _out;

        private void Step(float x)
        {
            float v3 = x - _low;
            _mid = _a1 * _band + _a2 * v3;
            _out = _low + _a2 * _band + _a3 * v3;
            _band = 2 * _mid - _band;
            _low = 2 * _out - _low;
        }
    }
}
