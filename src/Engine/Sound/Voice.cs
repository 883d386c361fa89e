namespace Engine;

/// <summary>A playing source, as copied for the audio thread.</summary>
internal readonly record struct Voice(
    long Take,
    float[] Samples,
    double Time,
    float Pitch,
    float Left,
    float Right,
    bool Loops
);
