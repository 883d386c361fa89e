namespace Engine;

/// <summary>A layer of a sound: a waveform with its pitch, envelope and filters.</summary>
public sealed class SoundLayer
{
    public Wave Wave { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Start time in seconds.</summary>
    public float At { get; set; }

    /// <summary>Seconds for attack, hold, and decay to −60 dB.</summary>
    public float Attack { get; set; } = 0.001f;
    public float Hold { get; set; }
    public float Decay { get; set; } = 0.1f;

    /// <summary>Plays through a whole looped sound without a seam.</summary>
    public bool Steady { get; set; }

    /// <summary>
    /// Frequency in Hz at the start, the frequency to glide to (0: constant), and the seconds that this takes.
    /// </summary>
    public float Pitch { get; set; } = 440;
    public float PitchTo { get; set; }
    public float Glide { get; set; } = 0.05f;

    /// <summary>
    /// Adds a second, slightly higher waveform, as a fraction of the pitch: 0.01 sounds rich, 0.5 is a fifth.
    /// </summary>
    public float Detune { get; set; }

    /// <summary>
    /// Frequency modulation by a sine at this multiple of the pitch, for bells and metal. It fades with the sound.
    /// </summary>
    public float Ring { get; set; }
    public float RingDepth { get; set; }

    /// <summary>
    /// Cut-off frequency of the low-pass filter in Hz, and the one to glide to during the decay (0: constant).
    /// </summary>
    public float LowPass { get; set; }
    public float LowPassTo { get; set; }
    public float HighPass { get; set; }

    /// <summary>Resonance of the low-pass filter at its cut-off frequency, 0 to 1.</summary>
    public float Resonance { get; set; }

    /// <summary>Distortion; 0 is clean, 4 is strong.</summary>
    public float Drive { get; set; }

    /// <summary>
    /// The pattern, with one item per beat separated by spaces: <c>A3</c>, <c>C#4+E4</c>, <c>x</c> and <c>o</c> (half
    /// as loud) at the layer's pitch, <c>-</c> holds the note, <c>.</c> is a rest. If empty, it plays once at the
    /// layer's pitch.
    /// </summary>
    public string Notes { get; set; } = "";
    public float Beat { get; set; } = 0.25f;

    /// <summary>
    /// Divides a loop into equal sections and names those in which the pattern plays: <c>x x . x</c> is silent in the
    /// third quarter. If empty, it plays throughout.
    /// </summary>
    public string Sections { get; set; } = "";

    /// <summary>Random variation of pitch and volume per note, as a fraction.</summary>
    public float Loose { get; set; }
}
