namespace Engine;

/// <summary>One wave of a sound: its pitch, its loudness over time and what filters leave of it.</summary>
public sealed class SoundLayer
{
    public Wave Wave { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Seconds from the sound's start.</summary>
    public float At { get; set; }

    /// <summary>Seconds to full loudness, at full loudness, and from there down to silence (−60 dB).</summary>
    public float Attack { get; set; } = 0.001f;
    public float Hold { get; set; }
    public float Decay { get; set; } = 0.1f;

    /// <summary>Goes all the way round a sound that runs in a circle, without a seam.</summary>
    public bool Steady { get; set; }

    /// <summary>Hertz at the start, and where the pitch goes (0: it stays) within some seconds.</summary>
    public float Pitch { get; set; } = 440;
    public float PitchTo { get; set; }
    public float Glide { get; set; } = 0.05f;

    /// <summary>A second wave a little higher, as a part of the pitch: 0.01 is rich, 0.5 a fifth.</summary>
    public float Detune { get; set; }

    /// <summary>A sine of this multiple of the pitch bends it, for bells and metal. The bend fades with the sound.</summary>
    public float Ring { get; set; }
    public float RingDepth { get; set; }

    /// <summary>Hertz above which the sound is cut, and where that goes over its decay (0: it stays).</summary>
    public float LowPass { get; set; }
    public float LowPassTo { get; set; }
    public float HighPass { get; set; }

    /// <summary>0 to 1: how much the low pass stresses the pitch where it cuts.</summary>
    public float Resonance { get; set; }

    /// <summary>Overdrive; 0 is clean, 4 a roar.</summary>
    public float Drive { get; set; }

    /// <summary>
    /// When and how high it plays, a word a beat: <c>A3</c>, <c>C#4+E4</c>, <c>x</c> and <c>o</c> (half as loud) at the
    /// layer's pitch, <c>-</c> holds the note, <c>.</c> rests. None: once, at the layer's pitch.
    /// </summary>
    public string Notes { get; set; } = "";
    public float Beat { get; set; } = 0.25f;

    /// <summary>How far, as a part, pitch and loudness differ by chance from note to note.</summary>
    public float Loose { get; set; }
}
