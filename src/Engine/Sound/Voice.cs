namespace Engine;

/// <summary>What the sound device's thread needs to know of one playing source.</summary>
readonly record struct Voice(
    long Take,
    float[] Samples,
    double Time,
    float Pitch,
    float Left,
    float Right,
    bool Loops
);
